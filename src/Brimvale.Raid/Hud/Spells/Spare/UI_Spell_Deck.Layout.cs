/*
 * Holds the pictures and movements of a card that can be used. SetSpell either shows a spell at
 * once or fades the former one out first; both ways end in FadeInNewSpell, which also lowers the
 * card and checks its button.
 */
namespace HUD;

// A used card stands out of its row until it is dealt again.
public abstract partial class UI_Spell_Deck
{
    const float MoveDuration = 0.12f;
    const int FadeOutDuration = 70;

    static readonly Color DisabledColor = new(0.5f, 0.5f, 0.5f, 1);

    public Button spellButton { get; } = new();
    readonly Image spellIconUse = new() { FillMode = FillMode.Vertical, FillAmount = 0 };
    readonly Image spellIconGlow = new() { Additive = true, Opacity = 0 };
    Routine? exchange;

    protected virtual float Raised => 34;

    /// <summary>The first spell is there at once; another one takes the place of that which fades out.</summary>
    public override void SetSpell(Spell? spell)
    {
        if (spell is null) return;
        // The property keeps the former spell until the 70 ms of fading are over, and a further
        // call in that time replaces the waiting one.
        if (this.spell is null) FadeInNewSpell(spell);
        else this.StopAndStartCoroutine(ref exchange, CoSetSpell(spell));
    }

    public void FadeInNewSpell(Spell spell)
    {
        Show(spell);
        spellFrame.FadeTo(1, MoveDuration);
        PlayDown();
        CheckSpellButtonEnabled(true);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        spellIcon.With(spellIconUse, spellIconGlow);
        // The base has put the frame straight into the card. Here it moves into the button, and
        // can then slide while the button stays where it is.
        rectTransform.Add(spellButton).Add(spellFrame);
        spellButton.Pressed += SetTouch;
        spellButton.Released += ResetTime;
        // ResetTime sets explained on release, so a hold that opened the info panel does not also
        // use the spell.
        spellButton.Clicked += () => { if (!explained) UseSpell(); };
    }

    protected override void Show(Spell spell)
    {
        base.Show(spell);
        spellIconUse.Picture = spellIconGlow.Picture = spellIcon.Picture;
    }

    IEnumerator CoSetSpell(Spell spell)
    {
        spellFrame.FadeTo(0, FadeOutDuration / 1000f);
        yield return new WaitForMilliseconds(FadeOutDuration);
        FadeInNewSpell(spell);
    }

    void PlayUp() => spellFrame.SlideTo(new(0, Raised), MoveDuration).Eased(Ease.OutBack);
    void PlayDown() => spellFrame.SlideTo(default, MoveDuration);

    void PlayBump()
    {
        spellFrame.PunchScale(0.08f, 0.25f, elasticity: 0);
        spellIconGlow.Opacity = 0;
        spellIconGlow.FadeTo(0.5f, 0.1f).Looped(LoopKind.YoYo, 2);
    }
}
