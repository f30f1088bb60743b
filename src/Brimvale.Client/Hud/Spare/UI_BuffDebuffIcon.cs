/*
 * Shows a spell's icon and counts down in Step until it hides itself; a new spell meanwhile
 * restarts the count.
 */
namespace HUD;

/// <summary>Shows for a second which spell has just taken effect.</summary>
public sealed class UI_BuffDebuffIcon : HudWidget
{
    const float Duration = 1;

    readonly Image icon = new Image().Hidden();
    readonly Counter text = new(Texts.Small);
    float currentDelay;

    public void SetActiveSpell(ActiveSpell activeSpell)
    {
        // The raid deck's picture is used only when there is none for the meta game.
        icon.Picture = activeSpell.spell?.GetSpriteForMetaGame() ?? activeSpell.spell?.GetSpriteForRaidDeck();
        (icon.Active, currentDelay) = (true, Duration);
    }

    public void HideSpell() => (currentDelay, icon.Active) = (0, false);

    /// <summary>
    /// The cast drops the fraction, so .4 left reads 1.
    /// </summary>
    public void SetText() => text.Set((int)currentDelay + 1);

    protected override void OnCreate() => rectTransform.Add(icon).Add(text);

    protected override void Step()
    {
        if (!icon.Active) return;
        currentDelay -= Time.Delta;
        SetText();
        if (currentDelay <= 0) HideSpell();
    }
}
