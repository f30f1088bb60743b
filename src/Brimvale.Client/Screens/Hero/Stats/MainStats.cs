using static BV.Gameplay.SpellEffect;

namespace BV.UI;

/// <summary>
/// The active hero's main figures, as he takes them into a raid. Beside them stands what wearing another piece would change: it is worked
/// out by dressing him in it, so it is what he gets.
/// </summary>
public sealed class MainStats : Grid
{
    static readonly Stat[] Stats =
    [
        new("Health", StatisticList.Health, sheet => sheet.Health),
        new("Power", StatisticList.Power, sheet => sheet.Power),
        new("Armor", StatisticList.Armor, sheet => sheet.Armor),
        new("Max Mana", StatisticList.MaxMana, sheet => sheet.MaxMana),
        new("Mana Regen", StatisticList.ManaRegen, sheet => sheet.ManaRegen),
        new("Move Speed", StatisticList.MoveSpeed, sheet => sheet.MoveSpeed),
    ];

    readonly UI_MainStat[] rows = Array.ConvertAll(Stats, _ => new UI_MainStat());
    EquipmentInstance? compared;

    public MainStats() : base(new(0, Widgets.TouchSize), new(Gap.Tight))
    {
        Columns = 3;
        this.With(rows);
        var events = SingletonBVAPI.Events;
        this.Follow(RefreshCharacterStats,
            events.characterLoaded, events.careerChanged, events.playerGlobalLevelChanged, events.equipmentInstanceWorn,
            events.equipmentStateChanged);
    }

    /// <param name="piece">Null: the figures stand alone.</param>
    public void CompareEquipmentWithWornEquipmentStatValues(EquipmentInstance? piece)
    {
        compared = piece;
        RefreshCharacterStats();
    }

    /// <summary>Whether all that such a charm does can be read from these figures.</summary>
    public static bool Tell(string attribute) =>
        Statistic.Of(attribute) is not { } raised || raised.Raises.All(statistic => Stats.Any(stat => stat.Shown == statistic));

    void RefreshCharacterStats()
    {
        var owned = BVCharacterController.Instance.EquipmentController;
        var now = BVCharacterController.Instance.StaticStats.GetAttributes();
        var then = compared is null ? now : StaticStatsController.GetAttributesWith(
            owned.Wardrobe.Wearing(compared.GetEquipmentData()).WornGPEquipments(BVCharacterController.CurrentCareerType));
        foreach (var stat in Stats)
        {
            var value = stat.ReadFrom(now);
            var change = stat.ReadFrom(then) - value;
            SetStatInfo(stat, new(
                stat.Name, BVViewExtensions.FormatAttributeValue(stat.Row.Attribute, value, addMinValues: true),
                UI_Stat.Difference(stat.Row.Attribute, change), Math.Sign(change), Icons.Get(stat.Row.Icon)));
        }
    }

    void SetStatInfo(Stat stat, UI_Stat.StatData statData) => rows[Array.IndexOf(Stats, stat)].SetFullStatInfo(statData);

    sealed record Stat(string Name, StatisticList Shown, Func<StaticAttributesValues, int> ReadFrom)
    {
        public Statistic Row { get; } = Statistic.Of(Shown)!;
    }
}
