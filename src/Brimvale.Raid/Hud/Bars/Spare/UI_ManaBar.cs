namespace HUD;

/// <summary>The mana bar of the spells panel, whose cards mark their cost on it. A notch stands for a point, or for ten of many.</summary>
public sealed class UI_ManaBar(UI_SpellsPanel spellsPanel) : ManaGauges
{
    const int MostSeparators = 60, PointsOfMany = 10;
    const float SeparatorWidth = 3;

    readonly Row separatorsLayoutGroup = new() { Alignment = Point.Left };

    public static UI_ManaBar? Instance => Find.First<UI_ManaBar>();

    public void SetupManaBar()
    {
        int points = Hero!.maxMana, step = points > MostSeparators ? PointsOfMany : 1;
        float each = grayFrame.Size.X * step / points;
        separatorsLayoutGroup.DestroyChildren();
        separatorsLayoutGroup.Padding = new((int)(each - SeparatorWidth / 2), 0, 0, 0);
        separatorsLayoutGroup.Spacing = each - SeparatorWidth;
        for (int point = step; point < points; point += step)
            separatorsLayoutGroup.Add(new Image(Picture.Solid) { Tint = Theme.Ink.WithAlpha(0.45f) }.Sized(SeparatorWidth, 0));
    }

    public override void ManaUp()
    {
        spellsPanel.CheckSpellsState(-1);
        base.ManaUp();
    }

    protected override void OnGameInitialization()
    {
        SetupManaBar();
        base.OnGameInitialization();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        grayFrame.Add(separatorsLayoutGroup.Fill(0, 5, 0, 24));
    }
}
