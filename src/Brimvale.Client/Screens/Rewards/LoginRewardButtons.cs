using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>The home page's ways to the login rewards. A pellet says that one waits; the welcome track goes once it is finished.</summary>
static class LoginRewardButtons
{
    public static RectNode[] Make() =>
        [Make("calendar", "Daily", OfferSpecialOrigin.DAILY_REWARD), Make("gift", "Welcome", OfferSpecialOrigin.WELCOME_REWARD)];

    static Button Make(string icon, string caption, OfferSpecialOrigin origin)
    {
        var events = SingletonBVAPI.Events;
        var pellet = new NotificationPellet();
        var button = Kit.IconButton(icon, Theme.Plain, Open, caption);
        button.Add(pellet);
        button.Follow(Refresh, events.characterLoaded, events.metagameStarted, events.dailyLoginRewardClaimed, events.DailyOffersChanged);
        return button;

        void Open()
        {
            if (PopupManager.PopWindow(() => new Popup_DailyLogin(origin, canBeClosed: true)) is not { } popup) return;
            popup.SetOnClosingAction(() => events.uiNavigation.Invoke(Page.PreviousScreen));
            events.uiNavigation.Invoke(origin == OfferSpecialOrigin.DAILY_REWARD ? "Daily_Login" : "Welcome_Rewards");
        }

        void Refresh()
        {
            var track = OnlineServicesInterface.Instance.Shop.DailyLogin;
            button.Active = origin == OfferSpecialOrigin.DAILY_REWARD ? !track.OfflineMode : !track.IsWelcomeRewardFinished();
            pellet.ShowPellet(track.GetRewardsAvailaibleToClaim(origin).Count > 0);
        }
    }
}
