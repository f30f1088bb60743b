using Names = BV.Gameplay.GPAttributeFactory;

namespace BV.UI;

/// <summary>The active hero's main figures, and below them what his equipment adds besides.</summary>
public sealed class HeroStatistics : Column
{
    const float EffectHeight = 80;

    /// <summary>Under these charms the hero's own critical values are listed.</summary>
    const int CriticalChanceCharm = 3979, CriticalDamageCharm = 3980;

    readonly MainStats mainStats = new();
    readonly Grid effects = Kit.Columns(2, EffectHeight, Gap.Tight);
    readonly ScrollView effectsView;
    readonly RectNode effectsPlace = new();
    EquipmentInstance? compared;

    public HeroStatistics() : base(Gap.Tight)
    {
        effectsView = effectsPlace.Add(new ScrollView(Axis.Vertical, effects) { RestsWhileAllFits = true });
        this.With(mainStats, effectsPlace);
        var events = SingletonBVAPI.Events;
        this.Follow(RefreshEquipmentEffects,
            events.characterLoaded, events.careerChanged, events.playerGlobalLevelChanged, events.equipmentInstanceWorn,
            events.equipmentStateChanged);
    }

    public int RowsOfEffects
    {
        set => effectsPlace.Sized(0, value * (EffectHeight + Gap.Tight) - Gap.Tight);
    }

    /// <param name="piece">Null, or worn already: there is nothing to compare.</param>
    public void CompareEquipmentWithWornEquipment(EquipmentInstance? piece)
    {
        compared = piece?.IsWorn() == false ? piece : null;
        mainStats.CompareEquipmentWithWornEquipmentStatValues(compared);
        RefreshEquipmentEffects();
    }

    void RefreshEquipmentEffects()
    {
        var worn = BVCharacterController.Instance.EquipmentController.GetWornEquipmentInstances(BVCharacterController.CurrentCareerType);
        var now = EffectsOf(worn);
        var then = compared is null ? now
            : EffectsOf([.. worn.Where(piece => piece.GetEquipmentType() != compared.GetEquipmentType()), compared]);
        effects.DestroyChildren();
        // What the piece brings comes first, then what it takes: the rest has to be scrolled to.
        var ids = now.Keys.Union(then.Keys).ToLookup(id => Math.Sign(Value(then, id) - Value(now, id)));
        foreach (var id in (int[])[.. ids[1], .. ids[-1], .. ids[0]])
        {
            var (won, lost) = (!now.ContainsKey(id), !then.ContainsKey(id));
            var (before, after) = (Value(now, id), Value(then, id));
            var charm = SingletonBVAPI.API.objectMapper.Require<CharmData>(id);
            var change = won || lost ? 0 : after - before;
            var row = effects.Add(new UI_EquipmentEffect().Explained(charm));
            row.SetFullStatInfo(
                charm.GetSprite(), charm.CharmName,
                BVViewExtensions.FormatAttributeValue(charm.AttributeName, won ? after : before, addMinValues: true),
                UI_Stat.Difference(charm.AttributeName, change), Math.Sign(change));
            row.SetOverlayStatus(won ? 1 : lost ? -1 : 0);
        }
        effectsView.Offset = 0;

        static int Value(OrderedDictionary<int, Rational> totals, int id) => totals.GetValueOrDefault(id, Rational.zero).Floor();
    }

    /// <summary>By charm, in the order in which they are met.</summary>
    static OrderedDictionary<int, Rational> EffectsOf(List<EquipmentInstance> worn)
    {
        var own = StaticStatsController.GetBaseCharacterStats();
        var level = BVCharacterController.Hero.GlobalLevel;
        OrderedDictionary<int, Rational> totals = new()
        {
            [CriticalChanceCharm] = own.GetStatValueAtLevel(Names.CriticalChance, level),
            [CriticalDamageCharm] = own.GetStatValueAtLevel(Names.CriticalDamage, level),
        };
        foreach (var (charm, value) in worn.SelectMany(piece => piece.GetAllCharmInstancesForCurrentLevel()))
            if (!MainStats.Tell(charm.AttributeName))
                totals[charm.CharmDataID] = totals.GetValueOrDefault(charm.CharmDataID, Rational.zero) + value;
        return totals;
    }
}
