/*
 * Holds two kinds of drop-chance table, written as fractions, and hands their values to the game
 * data unchanged: one is a plain list, the other sets chances around a base level. Neither
 * generated record is given the asset's identifier here.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

public sealed class DropChanceTableScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int dropChanceTableID { get => Identifier; init => Identifier = value; }
    /// <summary>
    /// The defaults add up to 1: 35 + 30 + 25 + 9 + 1 hundredths.
    /// </summary>
    public Rational[] dropChances { get; init; } = [new(35, 100), new(30, 100), new(25, 100), new(9, 100), new(1, 100)];

    public override object GenerateDataObject() => GenerateDropChanceTable();

    public DropChanceTable GenerateDropChanceTable() => new() { dropChances = dropChances };
}

public sealed class LevelDropChanceTableScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int levelDropChanceTableID { get => Identifier; init => Identifier = value; }
    /// <summary>
    /// Together with baseLevelChance and belowLevelChances, the defaults add up to 1: 3 + 4 + 3
    /// tenths.
    /// </summary>
    public Rational[] aboveLevelChances { get; init; } = [new(1, 10), new(2, 10)];
    public Rational baseLevelChance { get; init; } = new(4, 10);
    public Rational[] belowLevelChances { get; init; } = [new(2, 10), new(1, 10)];

    public override object GenerateDataObject() =>
        new LevelDropChanceTable
        {
            baseLevelChance = baseLevelChance, aboveLevelChances = aboveLevelChances, belowLevelChances = belowLevelChances,
        };
}
