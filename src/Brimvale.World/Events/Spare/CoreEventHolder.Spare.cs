using BV;

namespace KYR.Core;

// Events of which the game neither tells nor hears.
public partial class CoreEventHolder
{
    public readonly CatalogModificationEvent resourceSold = new(coreEventSystem);
    public readonly CoreEvent ftueMatchmakingStarted = new(coreEventSystem);
    public readonly CoreEvent chestFinishedOpening = new(coreEventSystem);
    public readonly CoreEvent keysInitializedFromServer = new(coreEventSystem);
    public readonly CoreEvent keysChangedOnServer = new(coreEventSystem);
    public readonly StringEvent loadingStarted = new(coreEventSystem);
    public readonly StringEvent loadingFinished = new(coreEventSystem);
    public readonly EquipmentInstanceEvent equipmentInstanceSellRequest = new(coreEventSystem);
    public readonly AreaMonstersPatternListEvent arenaMonsterPatternsDecided = new(coreEventSystem);
    public readonly SpellEffectCastEvent castingSpellEffect = new(coreEventSystem);

    /// <param name="extraActions">Run in order, once all events exist.</param>
    public CoreEventHolder(CoreEventSystem coreEventSystem, List<Action<CoreEventSystem>> extraActions) : this(coreEventSystem) =>
        extraActions.ForEach(action => action(coreEventSystem));
}
