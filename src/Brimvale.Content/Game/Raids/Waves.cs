namespace Brimvale.Content.Game;

static class Waves
{
    const int Tenths = 10;

    /// <summary>Lines the monsters up and spreads <paramref name="edge"/> tenths of a level evenly over them.</summary>
    public static MonstersPatternScriptable[] Of(string raid, Foe[][] waves, int edge = 0, [CallerFilePath] string file = "")
    {
        var whole = (int)Math.Floor((double)edge / Tenths);
        var tenths = (edge % Tenths + Tenths) % Tenths;
        var placed = 0;
        return [.. waves.Select((wave, index) => new MonstersPatternScriptable($"{raid} wave {index + 1}", file)
        {
            combatCharacters = [.. wave.Zip(GroundPlan.Formation(wave),
                (foe, place) => new EditorCharacterInfos(foe.Parameters, NextOffset(), place))],
        })];

        // Stepping by 3 visits all ten remainders, so each further tenth raises one more monster in ten and never lowers another.
        int NextOffset() => whole + (placed++ * 3 % Tenths < tenths ? 1 : 0);
    }
}
