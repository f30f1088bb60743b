using BV.UI;

namespace Brimvale.Client.Onboarding;

/// <summary>What a player looks up when he is lost: the mouse at a glance, and the way to the tutorials.</summary>
public sealed class Popup_Infos : BaseBrimvalePopup
{
    public Popup_Infos()
    {
        var frame = Frame("Info").AddButtons(TutorialButton);
        frame.Body.With(
            Row("target-single", "Click somebody", "to aim at him."),
            Row("book", "Hold a spell", "to read what it does."),
            Row("swap", "Drag across the fight", "to look around."),
            Row("gamepad", "F11", "fills the screen."));

        static RectNode Row(string icon, string deed, string effect) =>
            Kit.ListRow(Widgets.Icon(icon, Side.Small), deed, effect);
    }

    public Button TutorialButton { get; } = Kit.Button("Tutorials", Theme.Go, OpenTutorialsPopup, icon: "book");

    /// <summary>It does not spring open like the others: it is there at once.</summary>
    protected override void UpdatePopupCanvas(float value) { }

    static void OpenTutorialsPopup() => PopupManager.PopWindow<Popup_TutorialsList>();
}
