namespace BV.Gameplay;

public interface ITravelInWorldPhase : IRaidNodeReader
{
    /// <summary>In milliseconds.</summary>
    int GetPhaseDuration();
}

public sealed class TravelInWorldRaidNodeParams : IRaidNodeParams
{
    public int phaseDuration;

    public string GetRaidNodeTypeName() => nameof(TravelInWorldRaidNode);
}

/// <summary>The way from the camp into the combat area. The simulation only waits; the views do the walking.</summary>
public sealed class TravelInWorldRaidNode : RaidNode<TravelInWorldRaidNodeParams>, ITravelInWorldPhase
{
    public int GetPhaseDuration() => myParams.phaseDuration;

    public override void Tick()
    {
        if (HasLasted(myParams.phaseDuration)) End();
    }

    protected override void OnStart() => api.Events.travelInWorldPhaseStarted.Invoke(this);
    protected override void OnEnding() => api.Events.travelInWorldPhaseEnded.Invoke(this);
}
