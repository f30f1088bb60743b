namespace BV.UI;

/// <summary>The potions that each career takes along, on a shelf of its own.</summary>
public sealed class FramePotions : Column
{
    const int MinimumPotionButtons = 4;

    readonly Shelves<PotionButton>[] panels =
        [.. Career.AllTypes.Select(_ => new Shelves<PotionButton>(int.MaxValue, () => new()))];

    public FramePotions() : base(Gap.Usual)
    {
        foreach (var (career, panel) in Career.AllTypes.Zip(panels)) this.With(Kit.Section($"{career}", career.Ramp), panel);
        var events = SingletonBVAPI.Events;
        this.Follow(Refresh, events.characterLoaded, events.careerLevelChanged);
    }

    public void Refresh()
    {
        foreach (var (career, panel) in Career.AllTypes.Zip(panels))
            panel.Show(DeckOf(career), MinimumPotionButtons,
                static (button, potion) => button.Initialize(potion), asMystery: static _ => { });
    }

    /// <summary>A raid makes potions as strong as the career is by then.</summary>
    static List<GPSpellData> DeckOf(CareerType career) => BVCharacterController.Hero.GetCareer(career) is { } own
        ? own.ItemsDeck.ConvertAll(potion => potion with { spellRank = own.Rank })
        : [];
}
