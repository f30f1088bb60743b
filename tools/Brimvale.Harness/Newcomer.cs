using Brimvale.Client.Onboarding;
using Brimvale.Engine.Ui;
using Brimvale.Online;

namespace Brimvale.Harness;

/// <summary>Somebody who has never played. He reads for a while, then clicks what the tutorial shows him, and nothing else.</summary>
public sealed class Newcomer : Component
{
    const string Name = "Rowan";

    float waitedFor;
    Button? seen;

    /// <summary>In seconds.</summary>
    public float Reads { get; set; } = 1;

    /// <summary>What he would click now; null: he only watches.</summary>
    public static Button? Wanted => Find.First<UIOverlay>() is { Touchable: true } overlay
        ? overlay.GetBelow<Button>()
        : Find.First<Popup_Instruction>()?.AnswerButton
            ?? Find.All<SlideImage>().LastOrDefault()?.GetBelow<Button>()
            ?? Find.First<ProfileCreation>()?.WhatComesNext;

    /// <summary>A control is lit already, but the words that go with it are still to come.</summary>
    public static bool IsStillToBeTold => Find.First<UIOverlay>() is { Touchable: true } && Find.First<Popup_Instruction>() is null;

    /// <summary>Starts the game for a player who has come that far.</summary>
    public static Newcomer Start(string phase)
    {
        GameLoader.gdprSigned = true;
        OnBoardingPhases.SetPlayerOnBoardingPhase(phase);
        Install.Launch(Install.NewHome(), server: null);
        while (!OnBoardingManager.Exists) Stepping.Skip();
        var node = new Node(nameof(Newcomer));
        node.MakePersistent();
        return node.Attach<Newcomer>();
    }

    /// <summary>Quickly, until the game announces that step. Then he does nothing more.</summary>
    public void ObeyUntil(string step)
    {
        Reads = 0.1f;
        this.Listen(SingletonBVAPI.Events.onFTUEStep, heard => Enabled &= heard != step);
        while (Enabled) Stepping.Skip();
    }

    protected override void Step()
    {
        var wanted = Wanted;
        waitedFor = wanted == seen ? waitedFor + Time.Delta : 0;
        seen = wanted;
        if (waitedFor < Reads) return;
        if (Find.First<ProfileCreation>()?.GetBelow<TextField>() is { Text: not Name } field) field.Text = Name;
        waitedFor = 0;
        wanted?.Click();
    }
}
