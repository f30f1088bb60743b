namespace HUD.Spare;

/// <summary>Shows for a second a spell that is at work on its character.</summary>
public sealed class UI_BuffDebuffIcon(bool harmful) : HudWidget
{
    const float Duration = 1;

    readonly Image icon = new Image().Fill(5);
    readonly Counter text = new Counter(Texts.Small).Centered(Point.BottomRight, -6, 6, 40, 30);
    float currentDelay;

    public void SetActiveSpell(ActiveSpell activeSpell)
    {
        icon.Picture = activeSpell.spell!.GetSpriteForMetaGame() ?? activeSpell.spell!.GetSpriteForRaidDeck();
        rectTransform.Opacity = 1;
        currentDelay = Duration;
    }

    public void HideSpell()
    {
        currentDelay = 0;
        rectTransform.Opacity = 0;
    }

    public void SetText() => text.Set((int)currentDelay + 1);

    protected override void OnCreate()
    {
        HideSpell();
        rectTransform.With(new Image(HudPictures.Token(harmful ? Theme.Danger : Theme.Go)), icon, text);
    }

    protected override void Step()
    {
        if (currentDelay <= 0) return;
        currentDelay -= Time.Delta;
        if (currentDelay > 0) SetText();
        else HideSpell();
    }
}
