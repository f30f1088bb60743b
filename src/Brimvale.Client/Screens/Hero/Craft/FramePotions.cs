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
        this.Follow(Refresh, SingletonBVAPI.Events.characterLoaded);
    }

    public void Refresh()
    {
        foreach (var (career, panel) in Career.AllTypes.Zip(panels))
            panel.Show(BVCharacterController.Hero.GetCareer(career)?.ItemsDeck ?? [], MinimumPotionButtons,
                static (button, potion) => button.Initialize(potion), asMystery: static _ => { });
    }
}
