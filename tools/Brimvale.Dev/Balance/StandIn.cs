namespace Brimvale.Dev.Balance;

/// <summary>Plays a hero in a player's place, this one idly. Like a player, it only says what it wants.</summary>
public class StandIn(BVAPI api, CareerType career)
{
    const int SecondsAtCamp = 3;

    int readyTick = -1;

    protected BVAPI Api => api;
    protected Character Me => api.gameScheduler.Heroes[(int)career];
    protected int Now => api.gameScheduler.CurrentTick;

    public virtual void TakeOver()
    {
        api.Events.tickUpdate.AddListener(OnTick, this);
        api.Events.preparationPhaseStarted.AddListener(_ => readyTick = Now + SecondsAtCamp * api.gameParameters.ticksPerSecond, this);
    }

    /// <summary>In each tick of a fight, while the hero stands.</summary>
    protected virtual void Fight() { }

    protected void CastCombatSpell(int slot, Character target) =>
        api.Events.characterAIWantsToCastSpell.Invoke(new(Me.combatDeck, target, target.localGamePosition, slot, Now));

    void OnTick(int tick)
    {
        if (tick == readyTick) api.Events.characterAIWantsToBeReadyInPreparation.Invoke(Me);
        if (api.gameScheduler.phase == GameScheduler.Phase.Combat && !Me.isDead) Fight();
    }
}
