using Brimvale.Art.Sounds;
using static BV.Gameplay.CharacterBaseStats.TargetType;

namespace HUD;

// A golden rim says that the spell can be had; it shines when it can be had now. Every hindrance has a look of its own.
public sealed partial class UI_Spell
{
    public const float Side = 196;
    const float IconSide = 140, FaceInset = 21, LookChange = 0.2f;

    static readonly TextStyle Countdown = Texts.Hit, Cost = Texts.LargeNumber;

    /// <summary>What the empty slot is for, while its spell is away.</summary>
    readonly Image socketImage = new Image { Grey = true, Opacity = 0.28f }.Centered(Point.Center, 0, 6, IconSide, IconSide);
    readonly RectNode movingParent = new RectNode("Moving part").Sized(Side, Side);
    readonly RectNode face = new("Face");
    readonly Image readyGlow = new(HudPictures.Halo) { Additive = true, Tint = Theme.Sun, Opacity = 0 };
    readonly Image glowImage = new(HudPictures.Halo) { Additive = true, Opacity = 0 };
    readonly Image medallion = new();
    readonly Image backLight = new Image(Mounts.Glow) { Additive = true, Tint = Theme.Cream, Opacity = 0 }.Fill(FaceInset / 2);
    readonly Image dullRim = new Image(HudPictures.IronRim) { Opacity = 0 };
    readonly Image spellImage = new Image().Centered(Point.Center, 0, 6, IconSide, IconSide);
    readonly Image additiveSpellImage = new() { Additive = true, FillMode = FillMode.Vertical, Opacity = 0 };
    readonly Image fillOverlayImage = Cover(FillMode.RadialBack, Theme.Ink.WithAlpha(0.45f), amount: 0);
    readonly Image unavailableOverlayImage = new Image(Mounts.Disc) { Tint = Theme.Ink, Opacity = 0 }.Fill(FaceInset);
    readonly Image manaLevel = Cover(FillMode.Vertical, Theme.Mana.Base.WithAlpha(0.4f), amount: 0);
    readonly RectNode coolDownGroup = new RectNode("Cool-down").Hidden();
    readonly Image coolDownImage = Cover(FillMode.RadialBack, Theme.Ink.WithAlpha(0.62f), amount: 1);
    /// <summary>No line of the icon may touch the digits, or it reads as a sign.</summary>
    readonly Image coolDownBacking = new Image(HudPictures.Blot).Centered(Point.Center, 0, 0, 150, 120);
    readonly Counter coolDownText = new(Countdown);
    readonly Image manaDrop = new Image(Icons.Get("drop")).Centered(Point.Bottom, 0, 12, 84, 84);
    readonly Counter manaCostText = new Counter(Cost).Fill(0, 22, 0, 0);
    readonly Image targetTypeToken = new Image(HudPictures.Token(Theme.Night)).Centered(Point.BottomRight, -26, 30, 52, 52);
    readonly Image targetTypeImage = new Image().Fill(8);
    readonly Image spellEffectImage = new Image().Centered(Point.TopRight, -26, -26, 60, 60);

    public enum Look
    {
        Ready,

        /// <summary>Only the moment between two targets, or the last of its cool-down, stands in its way.</summary>
        Waiting,

        /// <summary>One spell at a time: its gold is gone until the other is cast.</summary>
        Busy,
        Casting,
        CoolingDown,

        /// <summary>Grey, and fills up like a glass as the mana returns.</summary>
        ShortOfMana,

        /// <summary>The target is too far away or on the wrong side, or the hero cannot act.</summary>
        Hindered,
    }

    public Look CurrentLook { get; private set; } = Look.Waiting;

    protected override void OnCreate()
    {
        rectTransform.Add(new Image(HudPictures.Socket)).Add(socketImage);
        var button = rectTransform.Add(new Button { Moving = face, PressedScale = 0.9f, KeepsPointer = true });
        button.Pressed += OnPointerDown;
        button.Released += () => button.Sound = SpellCanBeUsed() ? MenuSounds.SpellPress : MenuSounds.Error;
        button.Released += press.End;
        button.Clicked += OnClicked;
        rectTransform.Add(movingParent).Add(face).With(
            readyGlow, glowImage, medallion, dullRim, backLight, spellImage.With(additiveSpellImage),
            fillOverlayImage, unavailableOverlayImage, manaLevel, coolDownGroup.With(coolDownImage, coolDownBacking, coolDownText),
            targetTypeToken.With(targetTypeImage), spellEffectImage, manaDrop.With(manaCostText));
        readyGlow.ScaleTo(1.06f, 0.7f).Eased(Ease.InOutSine).Looped(LoopKind.YoYo);
    }

    static Image Cover(FillMode mode, Color tint, float amount) =>
        new Image(Mounts.Disc) { FillMode = mode, Tint = tint, FillAmount = amount }.Fill(FaceInset);

    void Show(Look look)
    {
        if (look == CurrentLook) return;
        if (look == Look.Ready && CurrentLook is not (Look.Waiting or Look.Busy)) spellImage.PunchScale(0.18f, 0.3f, elasticity: 0);
        CurrentLook = look;

        bool lit = look == Look.Ready, golden = look is Look.Ready or Look.Waiting or Look.Casting;
        float dimming = InOnBoarding
            ? 0
            : look switch { Look.Waiting => 0.2f, Look.Busy => 0.4f, Look.ShortOfMana or Look.Hindered => 0.5f, _ => 0 };
        readyGlow.FadeTo(lit ? 0.85f : 0, LookChange);
        backLight.FadeTo(lit ? 0.55f : 0, LookChange);
        dullRim.FadeTo(golden ? 0 : look == Look.Busy ? 0.65f : 1, LookChange);
        unavailableOverlayImage.FadeTo(dimming, LookChange);
        spellImage.Grey = medallion.Grey = look == Look.ShortOfMana;
        targetTypeToken.Picture = HudPictures.Token(look == Look.Hindered ? Theme.Danger : Theme.Night);
    }

    /// <param name="share">The hero's mana over the spell's cost.</param>
    void ShowMana(float share)
    {
        manaLevel.FillAmount = CurrentLook == Look.ShortOfMana ? share : 0;
        manaDrop.Grey = share < 1 && !castingSpell;
        manaCostText.Tint = manaDrop.Grey ? Theme.Bad : Color.White;
    }

    /// <summary>Answers a press in vain by pointing at the reason.</summary>
    void Refuse()
    {
        face.Punch(new(10, 0), 0.25f, vibrato: 20);
        RectNode? reason = CurrentLook switch
        {
            Look.CoolingDown => coolDownText,
            Look.ShortOfMana => manaDrop,
            Look.Hindered => targetTypeToken,
            _ => null,
        };
        reason?.PunchScale(0.5f, 0.35f, elasticity: 0);
        if (CurrentLook == Look.Hindered && Hero is { isDead: false } hero
            && Player.Instance?.currentTarget is { isDead: false } target && !Suits(spell!, hero, target))
            press.Balloon?.Open(spell!.targetType == Allies ? "Click a friend first." : "Click a foe first.");
    }
}
