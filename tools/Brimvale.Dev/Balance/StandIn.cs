namespace Brimvale.Dev.Balance;

/// <summary>Plays a hero in a player's place, this one idly. Like a player, it only says what it wants.</summary>
public class StandIn(BVAPI api, CareerType career)
{
    const int SecondsAtCamp = 3;

    /// <summary>How often it looks up.</summary>
    const int ThinkingTicks = 10;

    int readyTick = -1;

    protected BVAPI Api => api;
    protected Character Me => api.gameScheduler.Heroes[(int)career];
    protected int Now => api.gameScheduler.CurrentTick;

    public virtual void TakeOver()
    {
        api.Events.tickUpdate.AddListener(OnTick, this);
        api.Events.preparationPhaseStarted.AddListener(_ => readyTick = Now + SecondsAtCamp * api.gameParameters.ticksPerSecond, this);
    }

    /// <summary>Twice a second, in a fight and while the hero stands.</summary>
    protected virtual void Fight() { }

    protected void CastCombatSpell(int slot, Character target) =>
        api.Events.characterAIWantsToCastSpell.Invoke(new(Me.combatDeck, target, target.localGamePosition, slot, Now));

    void OnTick(int tick)
    {
        if (tick == readyTick) api.Events.characterAIWantsToBeReadyInPreparation.Invoke(Me);
        if (tick % ThinkingTicks == 0 && api.gameScheduler.phase == GameScheduler.Phase.Combat && !Me.isDead) Fight();
    }
}
