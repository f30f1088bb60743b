/*
 * Converts an authored tip into a Tip with its ID and text; a tip that sets no text gets the
 * reminder about the free chest.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

public sealed class TipScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int tipID { get => Identifier; init => Identifier = value; }
    public string tipText { get; init; } = "Don't forget to take your <color=#00ffffff>free chest</color> every day!";

    public override object GenerateDataObject() => GenerateTip();

    public Tip GenerateTip() => new() { tipID = tipID, tipText = tipText };
}
