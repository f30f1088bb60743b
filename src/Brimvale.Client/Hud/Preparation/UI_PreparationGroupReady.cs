/*
 * Shows a portrait for each hero the preparation phase waits for and marks it once that hero is
 * ready. The start of a phase rebuilds the row and the dictionary; both ready events lead to
 * ShowReady, which takes the hero out again. The dictionary therefore holds only those still
 * awaited.
 */
using Brimvale.Art.Interface;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;
using BV;
using BV.Gameplay;
using KYR.Core;

namespace HUD;

/// <summary>Who of the group is ready, beside the panel's button that says so.</summary>
public sealed class UI_PreparationGroupReady : HudWidget
{
    const float Side = 116;

    static readonly TextStyle Waiting = Texts.Small.Sized(27).Colored(Theme.Muted), Ready = Texts.Small.Sized(30).Colored(Theme.Good);

    readonly Row uiParent = new(28) { Alignment = Point.Top };
    readonly Dictionary<Character, (Image Portrait, Label State)> indicators = [];

    protected override void OnCreate() => rectTransform.Add(uiParent);

    protected override void OnEnable()
    {
        this.Listen(Events.preparationPhaseStarted, OnPreparationPhaseStarted);
        this.Listen(Events.characterReadyInPreparation, ShowReady);
        this.Listen(Events.playerWantsToBeReadyInPreparation, ShowReady);
    }

    void OnPreparationPhaseStarted(IPreparationPhase phase)
    {
        // Row and dictionary are emptied together, or entries would point at destroyed portraits.
        // This comes before the onboarding check, so the row is then left empty.
        uiParent.DestroyChildren();
        indicators.Clear();
        if (InOnBoarding) return;
        foreach (var hero in phase.GetAllCharactersThatShouldReadyUp())
        {
            var portrait = uiParent.Add(new Image(HudTheme.PortraitOf(hero)) { Tint = Theme.Off.Light }.Sized(Side, Side));
            indicators[hero] = (portrait, portrait.Add(new Label("Not Ready", Waiting).At(Point.Bottom, 0, -24, Side + 24, 36)));
        }
    }

    void ShowReady(Character hero)
    {
        // Removing the entry makes a second report for the same hero do nothing, so no second
        // check mark is added. Heroes outside the list are ignored too.
        if (!indicators.Remove(hero, out var indicator)) return;
        (indicator.State.Text, indicator.State.Style) = ("Ready", Ready);
        indicator.Portrait.TintTo(Color.White, .2f);
        indicator.Portrait.Add(new Image(Icons.Get("check")).Centered(Point.TopRight, -12, -16, 52, 52));
        indicator.Portrait.PunchScale(.2f, .3f);
    }
}
