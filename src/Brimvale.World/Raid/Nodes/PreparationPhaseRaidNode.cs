/*
 * Holds the raid in a phase that ends by whichever comes first: enough ready announcements, or the
 * time limit if there is one. OnStart resets the count and listens for announcements, and each of
 * them may end the node from within the event. Tick looks only at the clock. Both ways lead to
 * End, which does nothing on a node already ended.
 */
namespace BV.Gameplay;

public interface IPreparationPhase : IRaidNodeReader
{
    bool HasTimeLimit();

    /// <summary>In milliseconds; -1 without a limit.</summary>
    int GetMaximumPhaseDuration();

    List<Character> GetAllCharactersThatShouldReadyUp();
    MyVector3 GetHeroWorldPosition(int heroIndex);
    MyVector3 GetHeroWorldOrientation(int heroIndex);
}

/// <summary>Places are by role, in engine units: only the views read them.</summary>
public sealed class PreparationPhaseRaidNodeParams : IRaidNodeParams
{
    public bool hasTimeLimit;
    public int phaseMaximumDurationInMS;
    public MyVector3[] heroesWorldPositions = [], heroesWorldOrientations = [];

    public string GetRaidNodeTypeName() => nameof(PreparationPhaseRaidNode);
}

/// <summary>The heroes drink their potions, until all are ready or the time is up.</summary>
public sealed class PreparationPhaseRaidNode : RaidNode<PreparationPhaseRaidNodeParams>, IPreparationPhase
{
    // Announcements are counted, not attributed.
    int readyCount;

    public bool HasTimeLimit() => myParams.hasTimeLimit;
    public int GetMaximumPhaseDuration() => HasTimeLimit() ? myParams.phaseMaximumDurationInMS : -1;
    public List<Character> GetAllCharactersThatShouldReadyUp() => [.. api.gameScheduler.Heroes];
    public MyVector3 GetHeroWorldPosition(int heroIndex) => myParams.heroesWorldPositions[heroIndex];
    public MyVector3 GetHeroWorldOrientation(int heroIndex) => myParams.heroesWorldOrientations[heroIndex];

    public override void Tick()
    {
        // Without a limit the clock never ends the phase, and the node waits for the announcements
        // or a skip.
        if (HasTimeLimit() && HasLasted(myParams.phaseMaximumDurationInMS)) End();
    }

    protected override void OnStart()
    {
        readyCount = 0;
        // Nothing here removes the listener: the base class's OnEnded drops it with the phase.
        api.Events.characterReadyInPreparation.AddListener(OnCharacterReadyInPreparation, this);
        api.Events.preparationPhaseStarted.Invoke(this);
    }

    protected override void OnEnding() => api.Events.preparationPhaseEnded.Invoke(this);

    void OnCharacterReadyInPreparation(Character character)
    {
        DebugLog($"Character '{character.characterName}' is now ready!");
        // With three heroes, the third announcement makes 3 >= 3 and ends the phase in that same
        // call, without waiting for the next Tick.
        if (++readyCount >= api.gameScheduler.Heroes.Length) End();
    }
}
