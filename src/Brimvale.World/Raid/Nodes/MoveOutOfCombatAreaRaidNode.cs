/*
 * Announces the phase at its start and its end, and between the two only compares the elapsed
 * ticks with a set duration, while speed and destinations are passed on to readers of the
 * interface and change nothing here.
 */
namespace BV.Gameplay;

public interface IMoveOutOfCombatPhase : IRaidNodeReader
{
    /// <summary>In milliseconds.</summary>
    int GetMaximumPhaseDuration();

    /// <summary>In game units a second.</summary>
    int GetCharactersSpeed();

    MyVector3 GetHeroDestinationWorldPosition(int heroIndex);
}

public sealed class MoveOutOfCombatAreaRaidNodeParams : IRaidNodeParams
{
    public int phaseMaximumDurationInMS;
    public int charactersSpeed;
    public MyVector3[] heroesWorldPositions = [];

    public string GetRaidNodeTypeName() => nameof(MoveOutOfCombatAreaRaidNode);
}

/// <summary>The way out of a cleared arena. The simulation only waits; the views do the walking.</summary>
public sealed class MoveOutOfCombatAreaRaidNode : RaidNode<MoveOutOfCombatAreaRaidNodeParams>, IMoveOutOfCombatPhase
{
    public int GetMaximumPhaseDuration() => myParams.phaseMaximumDurationInMS;
    public int GetCharactersSpeed() => myParams.charactersSpeed;
    /// <summary>
    /// The array is indexed directly, so it needs an entry for each hero asked about; left at its
    /// empty default, it throws for any index.
    /// </summary>
    public MyVector3 GetHeroDestinationWorldPosition(int heroIndex) => myParams.heroesWorldPositions[heroIndex];

    public override void Tick()
    {
        // The duration counts from the tick of Start. Only a skip ends the node sooner.
        if (HasLasted(myParams.phaseMaximumDurationInMS)) End();
    }

    protected override void OnStart() => api.Events.moveOutOfCombatPhaseStarted.Invoke(this);
    protected override void OnEnding() => api.Events.moveOutOfCombatPhaseEnded.Invoke(this);
}
