using KYR.Online;
using KYR.Online.SyncTime;

namespace BV;

/// <summary>
/// An online raid that this game has entered and not seen the end of. It is noted on disk, so that a player whose game was closed there,
/// or lost the server, learns at his return what became of it and of his keys.
/// </summary>
public static class UnfinishedRaid
{
    static readonly SavedJson<Note> Noted = new("UnfinishedRaidNote");

    static RaidTrouble? trouble;

    static UnfinishedRaid() => FrameLoop.Resetting += () => trouble = null;

    /// <summary>In the running online raid, or in the last one.</summary>
    public static bool HasCompany => GameSessionProxy.Instance.teamMateList.Count > 1;

    public static bool HasCostKeys => Noted.Value?.Toll > 0;

    /// <summary>It has no chest, but the waves so far count.</summary>
    public static bool IsDaily => Noted.Value is { IsDaily: true };

    static GeneratorInstance Keys =>
        OnlineServicesInterface.Instance.Generators.GetGeneratorInstance(TokenGeneratorType.BossRaidKey, out _);

    static int Chests => BVCharacterController.SafeGetCurrentChests().Count(chest => chest is not null);

    /// <param name="toll">The keys that it has cost him.</param>
    public static void Begin(int toll, bool isDaily = false) => Noted.Value = new(HasCompany, toll, Keys.state, Chests, isDaily);

    public static void End()
    {
        if (Noted.Value is not null) Noted.Value = null;
    }

    /// <param name="why">Null: he has seen for himself why he is out of it.</param>
    public static void Leave(RaidTrouble? why)
    {
        trouble = why;
        if (why is null) End();
    }

    /// <summary>In the next menu, where the keys are as the server has them.</summary>
    public static void Tell()
    {
        var note = Noted.Value;
        var why = trouble;
        Leave(why: null);
        if (note is null && why is null) return;
        var text = why?.Text ?? "Your game was closed, or lost the server, before the raid was over. " + (Chests > note!.Chests
            ? "It was won all the same, and its chest is yours."
            : "Nobody can go back into one" + (note.IsDaily ? ". Any new treats wait on the map!" : ", and there is no chest for it.")
                + (note.HadCompany ? " If the others fight on, the AI plays your hero." : ""));
        StartupNotices.Add(why?.Title ?? "That raid is over for you", text + FateOfKeys(note));
    }

    static string FateOfKeys(Note? note)
    {
        if (note is not { Toll: > 0, Unpaid: { } unpaid }) return "";
        // What he would hold by now, had he never paid.
        GeneratorUpdater.StateUpdate(Keys with { state = unpaid }, ServerTime.Now());
        var isOne = note.Toll == 1;
        return Keys.state.Accumulator < unpaid.Accumulator
            ? $"\n{(isOne ? "Your key is" : "Your keys are")} spent."
            : $"\nYou have your {(isOne ? "key" : "keys")} back.";
    }

    /// <param name="Unpaid">His keys as they were before.</param>
    /// <param name="Chests">As many as he had before. An older game noted none.</param>
    sealed record Note(bool HadCompany, int Toll, GeneratorStateDTO? Unpaid, int? Chests, bool IsDaily);
}
