/*
 * Shows one potion slot, and turns a short press into a request to the panel and a long one into
 * an info balloon. Init loads picture, count and drinking time from the deck. After that the panel
 * drives the look: Emphasis for the chosen potion, DisablePotionButton for the others, Use when
 * drinking begins and ResetPotion when no potion is in use.
 */
using Brimvale.Art.Sounds;

namespace HUD;

/// <summary>One kind of potion. Chosen, it rises; while it is drunk its bottle tips and empties.</summary>
public sealed class UI_PreparationPhasePanel_PotionButton(UI_PreparationPhasePanel preparationPhasePanel, int index) : HudWidget
{
    public const float Side = 160;
    const float InfoBalloonHoldingTime = 0.5f, DisabledOpacity = 0.25f, Duration = 0.2f, Tilt = -28;

    readonly LongPress press = new(InfoBalloonHoldingTime);
    readonly Button button = new(Mounts.Tile(Theme.Plain)) { PressedScale = 0.95f };
    readonly Image potionImage = new Image { Grey = true }.Fill(18), potionImageFill = new() { FillMode = FillMode.Vertical };
    readonly Counter quantity = new Counter(Texts.LargeNumber, Align.Right).At(Point.BottomRight, -4, -8, 120, 52);
    /// <summary>
    /// A local copy of the deck's quantity: Use lowers it, and only Init reads the deck again.
    /// </summary>
    int currentCount;
    float drinkingTime;

    /// <summary>
    /// The deck must hold a potion at this index; the panel checks that before it calls.
    /// </summary>
    public void Init(ItemsDeck deck)
    {
        var potion = deck.GetSpell(index)!;
        potionImage.Picture = potionImageFill.Picture = potion.GetSpriteForRaidDeck();
        currentCount = deck.GetQuantityForSpell(index);
        drinkingTime = potion.GetCastDurationAtRank(deck.GetSpellRank(index)) / 1000f;
        press.Balloon!.Initialize(deck, potion, overridePosition: true);
        ResetPotion();
    }

    /// <param name="check">Also enables or disables the button.</param>
    public void CheckPotionCount(bool check)
    {
        quantity.Set($"x{currentCount}");
        quantity.Tint = currentCount != 0 ? Color.White : Theme.Bad;
        if (check && currentCount > 0) EnablePotionButton();
        else if (check) DisablePotionButton();
    }

    public void DecreasePotionCount(bool check)
    {
        // Stops at zero, so the label cannot show a negative count.
        currentCount = Math.Max(0, currentCount - 1);
        CheckPotionCount(check);
    }

    public void EnablePotionButton() => SetUsable(true);
    public void DisablePotionButton() => SetUsable(false);

    public void Emphasis()
    {
        // Restores full opacity in case the button was dimmed; the next line then takes the input
        // away again, so that the chosen potion cannot be clicked twice.
        EnablePotionButton();
        button.Interactable = false;
        rectTransform.ScaleTo(1.15f, Duration).Eased(Ease.OutBack);
    }

    public void Use()
    {
        // Without the check, because a count of 0 would dim the bottle during the drinking and a
        // higher one would make it clickable.
        DecreasePotionCount(check: false);
        button.Interactable = false;
        potionImage.TurnTo(Tilt, Duration);
        // Linear over the cast's duration, so a potion of 1500 ms is empty after 1.5 seconds, just
        // as the cast ends.
        potionImageFill.FillTo(0, drinkingTime).Eased(Ease.Linear);
    }

    /// <summary>
    /// Refills the bottle's picture but not the count: a potion that is used up stays dimmed.
    /// </summary>
    public void ResetPotion()
    {
        rectTransform.ScaleTo(1, Duration);
        potionImage.TurnTo(0, Duration);
        potionImageFill.FillTo(1, Duration);
        CheckPotionCount(check: true);
    }

    public void CloseInfoBalloon() => press.End();

    protected override void OnCreate()
    {
        rectTransform.Add(button).With(potionImage.With(potionImageFill), quantity);
        press.Balloon = UI_SpellInfoBalloon.AddTo(rectTransform, above: 70);
        button.Sound = MenuSounds.Flask;
        button.KeepsPointer = true;
        button.Pressed += () => { if (!InOnBoarding) press.Begin(); };
        button.Released += press.End;
        // Letting go after a long press must not drink the potion, nor may a click while the tray
        // slides out.
        button.Clicked += () => { if (!press.WasLong && !preparationPhasePanel.isHidden) preparationPhasePanel.PotionClicked(index); };
    }

    protected override void Step() => press.Step(Time.Delta);

    void SetUsable(bool usable)
    {
        button.Interactable = usable;
        button.FadeTo(usable ? 1 : DisabledOpacity, Duration);
    }
}
