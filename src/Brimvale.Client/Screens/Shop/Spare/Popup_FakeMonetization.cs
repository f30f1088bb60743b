namespace BV.UI;

/// <summary>Asks whether the player would pay for something, and notes the answer. It sells nothing, and says so.</summary>
public sealed class Popup_FakeMonetization : BaseBrimvalePopup
{
    const string Id = "Monetization";

    bool buttonClicked;

    public Popup_FakeMonetization()
    {
        var frame = Frame("Would You Buy This?");
        frame.Body.With(
            Kit.Showcase("gift", Theme.Materials["crimson"]),
            Kit.Paragraph("A hat for every day of the week. There is no such thing yet, and nothing is charged: we only want to know.",
                Texts.PaperBody));
        frame.AddButtons(Kit.Button("No", Theme.Plain, OnNoButtonClicked), Kit.Button("I would", Theme.Go, OnBuyButtonClicked));
    }

    static CoreEventHolder Events => SingletonBVAPI.Events;

    protected override void OnClosing()
    {
        base.OnClosing();
        Events.endGame.Invoke();
        if (!buttonClicked) Track(PopupAction.close);
    }

    /// <summary>The thanks come over this pop-up, which stays open.</summary>
    void OnBuyButtonClicked()
    {
        Events.fakeOfferAccepted.Invoke();
        var resultPopup = PopupManager.PopWindow(static () => new Popup_PromptMessage("gift"), strictTypeReuse: true);
        resultPopup?.Initialize("Thank You!", "Your answer is noted. Nothing was charged.", null, null);
        resultPopup?.ShowCancelButton(false);
        resultPopup?.OnClosingAction += Events.endGame.Invoke;
        Track(PopupAction.yes);
    }

    void OnNoButtonClicked()
    {
        Track(PopupAction.no);
        Close();
    }

    void Track(PopupAction action)
    {
        buttonClicked = true;
        Events.TrackedPopupClicked.Invoke(new(Id, action));
    }
}
