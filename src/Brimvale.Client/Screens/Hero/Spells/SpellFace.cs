namespace BV.UI;

/// <summary>What a spell looks like between raids: mana above left, how it is aimed above right, its level below.</summary>
sealed class SpellFace : Button
{
    public static readonly Vector2 UsualSize = new(Side.Usual, Kit.SpellHeight);

    readonly Image upgradeArrow = new Image(Icons.Get("upgrade")).Centered(Point.BottomRight, -6, 46, 58, 58).Bob(6).Hidden();
    readonly Image spellImage = new Image().Centered(Point.Center, 0, 14, 132, 132);
    readonly Image targetIcon = new Image().Centered(Point.TopRight, -20, -20, 48, 48);
    readonly Label manaCost = new("", Texts.Label), level = new("", Texts.Label);
    Tween? swaying;

    public SpellFace()
    {
        this.Sized(UsualSize.X, UsualSize.Y).With(
            spellImage,
            new Image(Fittings.Chip) { Tint = Theme.Ink.WithAlpha(0.72f) }.At(Point.Bottom, 0, 12, 144, 42).With(level.Fill(8, 0, 8, 0)),
            new Image(Icons.Get("drop")).Centered(Point.TopLeft, 18, -14, 76, 76).With(manaCost.Fill(0, 20, 0, 0)),
            targetIcon,
            upgradeArrow);
    }

    public string Level
    {
        get => level.Text;
        set => level.Text = value;
    }

    public Color LevelTint
    {
        set => level.Tint = value;
    }

    public bool Upgradable
    {
        get => upgradeArrow.Active;
        set => upgradeArrow.Active = value;
    }

    public void Show(CareerType career, Picture? image, int mana, Picture? aim)
    {
        Picture = Fittings.Card(career.Ramp);
        spellImage.Picture = image;
        targetIcon.Picture = aim;
        manaCost.Text = $"{mana}";
    }

    /// <summary>For a spell that is still to be learnt.</summary>
    public void Darken(bool dark) =>
        Tint = spellImage.Tint = targetIcon.Tint = dark ? new Color(0.5f, 0.5f, 0.5f, 1) : Color.White;

    /// <summary>Asks for a tap, from one side to the other.</summary>
    public void Sway(float degrees, float seconds) =>
        swaying = Tween.Run(this, nameof(Sway), seconds, t => Rotation = degrees * (1 - 2 * t)).Eased(Ease.InOutSine).Looped(LoopKind.YoYo);

    public void Rest()
    {
        swaying?.Kill();
        Rotation = 0;
    }
}
