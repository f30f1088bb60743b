using System.Globalization;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;
using Scripts.Transaction.ClientServerShared;

namespace BV.UI;

/// <summary>Makes its button give an offer of the shop, if asked to after a question, and lets the reward burst out of it.</summary>
/// <param name="reward">The offer's short code.</param>
public sealed class RewardedButton(string? reward) : KYRMono
{
    public bool rewardOnlyOnce { get; init; } = true;
    public bool hideButtonOnceRewarded { get; init; } = true;
    public bool openPopupOnClick { get; init; }
    public string popupID { get; init; } = "popup_id";
    public string popupTitle { get; init; } = "Reward Title";

    /// <summary>{0} is the amount.</summary>
    public string popupText { get; init; } = "Click OK to get your reward!";
    public UI_ItemBurst? rewardVFX { get; init; }

    /// <summary>Between a request and its outcome.</summary>
    bool awaitsReward;

    static CoreEventHolder Events => SingletonBVAPI.Events;

    public void RefreshButton() => Node.Active = ShouldShowButton();

    public bool ShouldShowButton() => !rewardOnlyOnce || !hideButtonOnceRewarded || CanGiveReward();

    public bool CanGiveReward() =>
        GetClientOffer().ClientOfferState is { } state && state.OfferStatus != OfferStatus.AlreayPurchased;

    public ClientOffer<OfferBase?> GetClientOffer()
    {
        if (reward is not null) return OnlineServicesInterface.Instance.Shop.RealShop.GetOfferByShortCode(reward);
        EngineLog.Error("RewardedButton.GiveReward() reward is null.");
        return default;
    }

    public int GetRewardAmount()
    {
        switch (GetClientOffer().Offer)
        {
            case BVCurrencyOffer currency: return currency.Amount;
            case null: EngineLog.Error("RewardedButton.GetRewardAmount() client offer not found."); return 0;
            default: EngineLog.Error("RewardedButton.GetRewardAmount() client offer is not BVCurrencyOffer."); return 0;
        }
    }

    public void GiveReward()
    {
        if (GetClientOffer().Offer is not { } offer)
        {
            EngineLog.Error("RewardedButton.GiveReward() client offer not found.");
            return;
        }
        awaitsReward = true;
        PurchaseBehaviour.Instance!.RequestPurchase(offer, showWaitingPopup: false);
    }

    public void OnButtonClicked()
    {
        if (!CanGiveReward()) return;
        if (openPopupOnClick) Ask();
        else GiveAndHide();
    }

    protected override void OnCreate()
    {
        ((Button)Node).Clicked += OnButtonClicked;
        this.Listen(Events.purchaseCompleted, OnPurchaseCompleted);
        this.Listen(Events.purchaseFailed, OnPurchaseFailed);
    }

    protected override void OnEnable() => RefreshButton();

    void OnPurchaseCompleted(CompletedPurchase completedPurchase)
    {
        if (!awaitsReward || completedPurchase.ShortCode != reward) return;
        awaitsReward = false;
        rewardVFX?.SetBurst(GetRewardAmount());
    }

    /// <summary>After any other failure the offer can still come, and then it bursts.</summary>
    void OnPurchaseFailed(FailedPurchase failedPurchase)
    {
        if (failedPurchase.ShortCode == reward && failedPurchase.errorCode == ErrorCode.OfferAlreadyAcquired) awaitsReward = false;
    }

    void GiveAndHide()
    {
        GiveReward();
        if (hideButtonOnceRewarded) Node.Active = false;
    }

    void Ask()
    {
        var answer = PopupAction.close;
        Events.uiNavigation.Invoke(popupID);
        var prompt = Popup_PromptMessage.Ask(
            "gift", popupTitle, string.Format(CultureInfo.InvariantCulture, popupText, GetRewardAmount()),
            onOk: () =>
            {
                answer = PopupAction.yes;
                GiveAndHide();
            },
            onCancel: RefreshButton);
        if (prompt is null) return;
        // Closing announces the answer, so the button must have noted it before.
        prompt.SetCloseOnCancelClicked(false);
        prompt.cancelButton.Clicked += () => answer = PopupAction.cancel;
        prompt.SetCloseOnCancelClicked(true);
        prompt.SetOnClosingAction(() =>
        {
            Events.TrackedPopupClicked.Invoke(new(popupID, answer));
            Events.uiNavigation.Invoke(Page.PreviousScreen);
        });
    }
}
