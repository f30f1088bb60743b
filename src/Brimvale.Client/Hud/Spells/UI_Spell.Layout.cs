/*
 * Builds the look of a spell button and holds the two switches for cooling down and affordability.
 * A Button takes the presses and passes them to OnPointerDown and OnPointerUp, while the visible
 * face hangs from movingParent beside it. The overlays, glows and texts are kept in fields, so
 * that their state can change without rebuilding the tree.
 */
using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;
using KYR.Core;

namespace HUD;

public sealed partial class UI_Spell
{
    public const float Side = 184;
    const float IconSide = 124, FaceInset = 19;

    static readonly TextStyle Countdown = Texts.Hit.Sized(76), Cost = Texts.Number.Sized(38);

    readonly RectNode movingParent = new RectNode("Moving part").Sized(Side, Side);
    readonly RectNode face = new("Face");
    readonly Image readyGlow = new(HudPictures.Halo) { Additive = true, Tint = Theme.Sun, Opacity = 0 };
    readonly Image glowImage = new(HudPictures.Halo) { Additive = true, Opacity = 0 };
    readonly Image medallion = new();
    readonly Image spellImage = new Image().Centered(Point.Center, 0, 5, IconSide, IconSide);
    /// <summary>
    /// Lies inside spellImage and so follows its position and scale.
    /// </summary>
    readonly Image additiveSpellImage = new() { Additive = true, FillMode = FillMode.Vertical, Opacity = 0 };
    /// <summary>
    /// Begins with a fill of 0 and so covers nothing.
    /// </summary>
    readonly Image fillOverlayImage = new Image(Mounts.Disc) { FillMode = FillMode.RadialBack, FillAmount = 0, Tint = Theme.Ink.WithAlpha(.6f) }.Fill(FaceInset);
    readonly Image unavailableOverlayImage = new Image(Mounts.Disc) { Tint = Theme.Ink, Opacity = 0 }.Fill(2);
    readonly RectNode coolDownGroup = new RectNode("Cool-down").Hidden();
    readonly Image coolDownImage = new Image(Mounts.Disc) { FillMode = FillMode.RadialBack, Tint = Theme.Ink.WithAlpha(.72f) }.Fill(2);
    readonly Counter coolDownText = new(Countdown);
    readonly Counter manaCostText = new Counter(Cost).Fill(0, 18, 0, 0);
    readonly Image targetTypeImage = new Image().Fill(11);
    readonly Image spellEffectImage = new Image().Centered(Point.TopRight, -22, -22, 56, 56);

    protected override void OnCreate()
    {
        // The button moves a face that isn't its child, so the picture can sink under a finger, or
        // travel with movingParent, while the area that takes the press stays where it is.
        var button = rectTransform.With(new Image(HudPictures.Socket)).Add(new Button { Moving = face, PressedScale = .9f });
        button.Pressed += OnPointerDown;
        button.Released += OnPointerUp;
        rectTransform.Add(movingParent).Add(face).With(
            readyGlow, glowImage, medallion, spellImage.With(additiveSpellImage), fillOverlayImage, unavailableOverlayImage,
            coolDownGroup.With(coolDownImage, coolDownText),
            new Image(Icons.Get("drop")).Centered(Point.BottomLeft, 26, 26, 72, 72).With(manaCostText),
            new Image(HudPictures.Token(Theme.Night)).Centered(Point.BottomRight, -24, 20, 48, 48).With(targetTypeImage),
            spellEffectImage);
    }

    void ShowCoolingLook(bool cooling)
    {
        // One flag sets all three, so the overlay and the grey pictures can't disagree.
        coolDownGroup.Active = spellImage.Grey = medallion.Grey = cooling;
        // The end of the cool-down sets both tints to white, which overwrites any other tint given
        // to them meanwhile.
        spellImage.Tint = medallion.Tint = cooling ? Theme.Off.Base : Color.White;
    }

    /// <summary>
    /// Touches only the number; the dark overlay is separate.
    /// </summary>
    void ShowAffordable(bool affordable) => manaCostText.Tint = affordable ? Color.White : Theme.Bad;
}
