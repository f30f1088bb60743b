using Names = BV.Gameplay.GPAttributeFactory;

namespace BV.UI;

/// <summary>
/// The active hero's main figures, as he takes them into a raid. Beside them stands what wearing another piece would change: it is worked
/// out by dressing him in it, so it is what he gets.
/// </summary>
public sealed class MainStats : Grid
{
    static readonly Stat[] Stats =
    [
        new("Health", "charm-health", Names.Health, sheet => sheet.Health),
        new("Power", "charm-power", Names.Power, sheet => sheet.Power),
        new("Armor", "charm-armor", Names.Armor, sheet => sheet.Armor),
        new("Max Mana", "charm-mana", Names.Mana, sheet => sheet.MaxMana),
        new("Mana Regen", "charm-mana-regen", Names.ManaRegeneration, sheet => sheet.ManaRegen),
        new("Move Speed", "charm-move-speed", Names.MoveSpeed, sheet => sheet.MoveSpeed),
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
                stat.Name, BVViewExtensions.FormatAttributeValue(stat.Attribute, value, addMinValues: true),
                UI_Stat.Difference(stat.Attribute, change), Math.Sign(change), Icons.Get(stat.Icon)));
        }
    }

    void SetStatInfo(Stat stat, UI_Stat.StatData statData) => rows[Array.IndexOf(Stats, stat)].SetFullStatInfo(statData);

    sealed record Stat(string Name, string Icon, string Attribute, Func<StaticAttributesValues, int> ReadFrom);
}
