/*
 * Builds a slot's pictures and switches them between ready, in use and cooling down. A coloured
 * copy of the spell's picture lies over a grey one, so lowering its FillAmount uncovers the grey.
 * Each of these states starts from Show, which resets fill, text, colour and tapping; the
 * coroutines then change only tint, fill and text.
 */
namespace HUD;

public sealed partial class CoolDownSpellUI
{
    public const float Side = 188;
    const float Raised = 40, MoveDuration = 0.15f;

    static readonly Color RefillColorEnabled = Color.White, RefillColorDisabled = new(0.6f, 0.6f, 0.6f, 0.6f);

    public Button spellEventTrigger { get; } = new();
    readonly Image medallion = new(), spellImage = new Image { Grey = true, Opacity = 0.6f }.Centered(Point.Center, 0, 6, 132, 132);
    readonly Image spellRefillImage = new Image().Centered(Point.Center, 0, 6, 132, 132);
    readonly Image manaIconImage = new(Icons.Get("drop"));
    readonly Counter manaIconText = new Counter(Texts.LargeNumber).Fill(0, 22, 0, 0);
    readonly Image targetIcon = new Image().Fill(8);
    readonly Counter spellText = new(Texts.Hit);
    bool up;

    protected override void OnCreate()
    {
        spellEventTrigger.Clicked += UseSpell;
        var targetToken = new Image(HudPictures.Token(Theme.Night)).Centered(Point.BottomRight, -28, 32, 52, 52);
        var emptyDrop = new Image(manaIconImage.Picture) { Grey = true }.Centered(Point.Bottom, 0, 28, 80, 80);
        // The pictures are children of the button, so they move along when SetUp slides it.
        rectTransform.Add(spellEventTrigger).With(
            medallion, spellImage, spellRefillImage, spellText, targetToken.With(targetIcon), emptyDrop.With(manaIconImage, manaIconText));
    }

    void ShowSpell(Spell spell)
    {
        medallion.Picture = Mounts.Medallion(HudTheme.ColorOf(Hero));
        spellRefillImage.Picture = spellImage.Picture = spell.GetSpriteForMetaGame();
        targetIcon.Picture = spell.GetCastTypeSprite();
        manaIconText.Set(spell.GetManaCostAtRank(GetSpellRank()));
    }

    void SetSpellReady(bool ready) => Show(ready ? RefillColorEnabled : RefillColorDisabled, tappable: ready);

    void SetSpellIsBeingUsed()
    {
        Show(RefillColorEnabled, tappable: false);
        SetUp(true);
    }

    void SetSpellCoolDown()
    {
        Show(RefillColorDisabled, tappable: false);
        // Has to follow Show, which clears the text.
        spellText.Set(coolDownDeck!.SpellCoolDownTimeRemaining(spellIndex) / 1000 + 1);
        SetUp(false);
    }

    void Show(Color color, bool tappable)
    {
        Tint(color);
        spellEventTrigger.Interactable = tappable;
        spellRefillImage.FillAmount = 1;
        spellText.Set("");
    }

    /// <summary>
    /// Leaves the fill alone, unlike Show, so a running coroutine can recolour the slot in each
    /// frame.
    /// </summary>
    void Tint(Color color) =>
        manaIconText.Tint = manaIconImage.Tint = targetIcon.Tint = spellRefillImage.Tint = color;

    void SetUp(bool up)
    {
        // Step lowers a usable slot in every frame through ResetSpell; without this test a call
        // could start the slide again before it ends.
        if (up == this.up) return;
        this.up = up;
        spellEventTrigger.SlideTo(new(0, up ? Raised : 0), MoveDuration).Eased(Ease.OutCubic);
    }
}
