namespace BV.UI;

public sealed partial class Screen_ChestOpening
{
    const float ChestHeight = -380, LootHeight = 420, FinishSeconds = 0.5f;

    readonly RewardRoom room;
    readonly RectNode chestImage = new(), sparkles = new() { Opacity = 0 }, waiting = Kit.Marchers(Side.Small);
    readonly Image glow = Light(Mounts.Glow), backBeam = Light(Fittings.Shafts), frontBeam = Light(Fittings.Shafts);
    readonly CustomGridLayoutGroup lootLayout = new(9, 1);
    readonly PulsingHint tapToOpen = new("Click to open"), tapToGetLoot = new("Click to get the loot");
    readonly Label title = new("All yours!", Texts.Headline);
    readonly Button buttonBack;

    void Build()
    {
        foreach (var (x, y, side) in ((float, float, float)[])
            [(-410, 530, 110), (420, 560, 140), (-460, 330, 70), (430, 130, 80), (-380, -70, 90), (400, -130, 60), (450, 800, 56)])
            sparkles.Add(new Image(Icons.Get("sparkle")) { Additive = true }.Centered(Point.Center, x, y, side, side))
                .Bob(14, 1.4f + side / 90);
        myCanvas.With(
            room,
            glow.Centered(Point.Center, 0, -250, 1200, 900),
            backBeam.Centered(Point.Center, 0, -30, 1300, 800),
            chestImage.Centered(Point.Center, 0, ChestHeight, 1080, 900),
            frontBeam.Centered(Point.Center, 0, -110, 900, 620),
            sparkles,
            lootLayout.Strip(Point.Bottom, 150, 120, Gap.Margin),
            waiting.Strip(Point.Bottom, Side.Small, 70).Hidden(),
            tapToOpen.Strip(Point.Bottom, 70, 70).Hidden(),
            tapToGetLoot.Strip(Point.Bottom, 70, 40).Hidden(),
            title.Strip(Point.Top, 140, -190).Hidden(),
            buttonBack.Centered(Point.Bottom, 0, 190, 520, (int)ButtonSize.Large).Hidden());
    }

    /// <summary>Light falls out of every gap of the chest. Its colour gives the best piece away.</summary>
    void ShowLight()
    {
        var open = chest?.Light ?? 0;
        var light = open * Splendour;
        glow.Tint = backBeam.Tint = frontBeam.Tint = opened ? Theme.Play.Base : Theme.Rarity[Best].Base;
        glow.Opacity = light;
        backBeam.Opacity = light;
        frontBeam.Opacity = 0.45f * light;
        backBeam.Scale = frontBeam.Scale = new(1 + 0.03f * MathF.Sin(Time.Now * 3), 0.6f + 0.4f * open);
    }

    /// <summary>The chest makes room, and all that was in it comes to the middle.</summary>
    void GatherLoot()
    {
        const float Width = 980, MostHeight = 1230;
        var count = lootLayout.Children.Count;
        var columns = count <= 9 ? 3 : count <= 16 ? 4 : 5;
        var rows = Math.Max(1, (count + columns - 1) / columns);
        var middle = new CustomGridLayoutGroup(columns, rows) { sortingLerpRate = 10 }
            .Centered(Point.Center, 0, 0, Width, MathF.Min(rows * Width / columns * 1.1f, MostHeight));
        myCanvas.Add(middle);
        foreach (var loot in lootLayout.Children.OfType<Loot_ChestOpening>().ToList()) loot.Join(middle);
        foreach (var part in (RectNode[])[chestImage, glow, backBeam, frontBeam, sparkles])
            part.FadeTo(0, FinishSeconds).Then(part.Destroy);
        title.Active = true;
        title.Scale = default;
        buttonBack.Active = true;
        buttonBack.Opacity = 0;
        title.ScaleTo(1, FinishSeconds).Eased(Ease.OutBack);
        buttonBack.SiblingIndex = int.MaxValue;
        buttonBack.Interactable = false;
        buttonBack.FadeTo(1, FinishSeconds / 2).After(FinishSeconds / 2).Then(() => buttonBack.Interactable = true);
    }

    static Image Light(Picture shape) => new(shape) { Additive = true };
}
