/*
 * Puts instructions before the player and waits for his response. DisplayWelcomeInstructions dims
 * the window around a hero until a popup is closed; DisplayUIOverlayInstructions covers it except
 * for one control and waits for a click there. Both finish in HideInstructions, which also serves
 * as the starting state after BuildGuidance and as the way to clear up when a lesson is cut off.
 * While a hero is highlighted, LateStep keeps the light on him as he moves.
 */
using HUD;

namespace Brimvale.Client.Onboarding;

// The two ways to tell the player something: a remark with an answer, and a single control that is left to be clicked.
public sealed partial class OnBoardingManager
{
    const float UiOverlayAlpha = 0.6f, OverlayFadeIn = 1;
    const float VignetteHighlightIntensity = 0.45f, HighlightFadeInDuration = 1, HighlightFadeOutDuration = 0.6f;
    const float DelayBeforeShowingHand = 2;

    /// <summary>The dimming leaves this much of the hero's height clear, and a box as wide.</summary>
    const float HeroRoom = 1.5f;

    readonly VignetteHighlightDriver highlightDriver = new();
    readonly UIOverlay uiOverlay = new();
    readonly PointingHand pointingHand = new();
    readonly Canvas popupParent = new("Instructions");
    readonly Canvas onBoardingCanvas = new("OnBoarding") { CoversWindow = true, SortingLayer = CanvasLayer.AboveScreen };

    Character? highlighted;

    protected override void LateStep()
    {
        // The driver takes shares of the window: a hero 200 high gets a box of 300, which in a
        // window of 1920 by 1080 is about 0.16 by 0.28.
        if (PlaceOf(highlighted) is not { } place) return;
        var window = UI_MainCanvas.screenSize;
        highlightDriver.SetShapeCenter(place.Center / window);
        highlightDriver.SetBoxShapeSize(place.Size * HeroRoom / window);
    }

    /// <summary>In the window: a box as wide as he is high.</summary>
    static Rect? PlaceOf(Character? character)
    {
        // Null without a camera or without a view of the character, and then the callers have no
        // place to light or to click.
        if (UI_MainCanvas.SceneCamera is null) return null;
        if (CharacterBehaviour.FindCharacterBehaviourFromCharacter(character) is not { } view) return null;
        var (feet, head) = (UI_MainCanvas.Project(view.GetFeetPosition())!.Value, UI_MainCanvas.Project(view.GetHeadPosition())!.Value);
        var size = new Vector2((head - feet).Y);
        // Feet at (400, 100) and head at (400, 300) give a size of 200 and a middle of (400, 200),
        // so the box starts at (300, 100).
        return new((feet + head).AsVector2() / 2 - size / 2, size);
    }

    void BuildGuidance()
    {
        Node.Attach(highlightDriver);
        Node.Add(onBoardingCanvas).With(uiOverlay, popupParent.FillWindow(), pointingHand);
        HideInstructions();
    }

    /// <summary>
    /// Fight calls this too, perhaps in the middle of a display, so it must not rely on how far
    /// that one had come.
    /// </summary>
    void HideInstructions()
    {
        pointingHand.StopAnimation();
        uiOverlay.ShowOverlay(false);
        highlightDriver.SetEffectActive(false);
        popupParent.DestroyChildren();
        popupParent.BlocksTouches = false;
        highlighted = null;
        EnableUserInputs(true);
    }

    /// <param name="hero">Stands in the light meanwhile; null: nobody does.</param>
    IEnumerator DisplayWelcomeInstructions(Character? hero, Instruction instruction)
    {
        highlighted = hero;
        highlightDriver.SetHighlightShape(HighlightShape.Box);
        // Clears the box of the last highlight. LateStep sizes it for a hero; with none it stays
        // empty and nobody is lit.
        highlightDriver.SetBoxShapeSize(default);
        highlightDriver.SetEffectActive(true);
        EnableUserInputs(false);
        // Touches are blocked from before the fade, when there is no popup yet to take them.
        popupParent.BlocksTouches = true;
        yield return FadeVignetteHighlight(1, VignetteHighlightIntensity, HighlightFadeInDuration);

        var popup = Open(instruction);
        popup.SetOnClosingAction(pointingHand.StopAnimation);
        pointingHand.PlayAnimationWithDelay(() => popup.AnswerButton, DelayBeforeShowingHand);
        while (popup.Exists() && popup.IsShown) yield return null;

        popupParent.BlocksTouches = false;
        yield return FadeVignetteHighlight(VignetteHighlightIntensity, 1, HighlightFadeOutDuration);
        HideInstructions();
    }

    /// <summary>Ends with a click on that control, and nowhere else.</summary>
    /// <param name="figure">Whose face the control is: a click on himself does as well.</param>
    IEnumerator DisplayUIOverlayInstructions(Func<RectNode?> control, Instruction instruction, Character? figure = null)
    {
        var tapped = false;
        EnableUserInputs(false);
        // Kept as a function, because the control may be missing now, appear later or move.
        uiOverlay.Control = control;
        uiOverlay.Figure = () => PlaceOf(figure);
        // Set before the fade, so a click during it is remembered and ends the waiting as soon as
        // the popup has been opened.
        uiOverlay.SetButtonOnClickAction(() => tapped = true);
        uiOverlay.ShowOverlay(true);
        yield return Fade(uiOverlay.SetAlpha, 0, UiOverlayAlpha, OverlayFadeIn);

        // A control in the lower half sends the popup above the fight: in a window 1080 high, a
        // centre at 200 does. A missing control compares as false.
        Open(instruction, aboveFight: control()?.ScreenRect.Center.Y < Screen.Height / 2f);
        pointingHand.PlayAnimationWithDelay(control, DelayBeforeShowingHand);
        while (!tapped) yield return null;
        uiOverlay.ClearButtonOnClickAction();
        HideInstructions();
    }

    /// <summary>
    /// Opened below popupParent, so that HideInstructions removes it along with the other children
    /// there.
    /// </summary>
    Popup_Instruction Open(Instruction instruction, bool aboveFight = false) =>
        PopupManager.PopWindow(() => new Popup_Instruction(instruction, aboveFight), wantedCanvas: popupParent)!;

    IEnumerator FadeVignetteHighlight(float from, float to, float duration) => Fade(highlightDriver.SetIntensity, from, to, duration);

    static IEnumerator Fade(Action<float> set, float from, float to, float duration)
    {
        // From 0 to 0.6 in 1 s, half a second gives 0.3. The last call after the loop lands
        // exactly on the end value, also for a duration of 0, which skips the loop and its
        // division.
        for (float start = Time.Now, now = start; now < start + duration; now = Time.Now)
        {
            set(float.Lerp(from, to, (now - start) / duration));
            yield return null;
        }
        set(to);
    }
}
