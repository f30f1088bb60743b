using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>One track of rewards for coming back, a card for each day. A tap on today's claims it.</summary>
public sealed class Popup_DailyLogin : BaseBrimvalePopup
{
    /// <summary>Milliseconds of game time, after which the player may go on without the answer.</summary>
    const int Patience = 15_000;

    const int DaysInRow = 3, LastDay = 6;
    const float CardHeight = 296, AdmiringSeconds = 0.9f;

    readonly OfferSpecialOrigin origin;
    readonly PopupFrame frame;
    readonly List<UI_DailyRewardButton> days;

    /// <param name="canBeClosed">False: only a claim closes it, unless that fails.</param>
    public Popup_DailyLogin(OfferSpecialOrigin origin, bool canBeClosed)
    {
        this.origin = origin;
        closeOnBackButton = canBeClosed;
        frame = Frame(origin == OfferSpecialOrigin.DAILY_REWARD ? "DAILY REWARDS" : "WELCOME REWARDS", wide: true, cross: canBeClosed);
        days = [.. (Track.GetDailyRewards(origin) ?? []).Select(
            (reward, day) => new UI_DailyRewardButton(reward.Offer, day, isLast: day == LastDay, Claim))];
        var last = days.ElementAtOrDefault(LastDay);
        frame.Body.Add(Kit.Columns(DaysInRow, CardHeight).With([.. days.Where(day => day != last)]).Staggered());
        if (last is not null) frame.Body.Add(new Row().With(last.Sized(0, CardHeight).Stretched()).Staggered(after: LastDay));
        this.Follow(ShowStates, SingletonBVAPI.Events.DailyOffersChanged, SingletonBVAPI.Events.dailyLoginRewardClaimed);
    }

    static DailyLogin Track => OnlineServicesInterface.Instance.Shop.DailyLogin;

    /// <summary>Opens by itself, for a reward that waits, and ends when it has closed.</summary>
    public static IEnumerator Display(OfferSpecialOrigin origin)
    {
        if (Track.GetRewardsAvailaibleToClaim(origin) is []) yield break;
        var popup = PopupManager.PopWindow(() => new Popup_DailyLogin(origin, canBeClosed: false));
        while (popup.Exists()) yield return null;
    }

    void ShowStates()
    {
        var state = Track.GetLadderState(origin);
        days.ForEach(day => day.Show(DailyLogin.GetRewardStatus(state, day.Offer)));
    }

    void Claim(UI_DailyRewardButton day)
    {
        days.ForEach(any => any.Interactable = false);
        // The reward is the player's whether or not he waits here for the answer.
        OnlineServicesInterface.Instance.StartRoutine(CollectReward(day));
    }

    IEnumerator CollectReward(UI_DailyRewardButton day)
    {
        var offer = day.Offer;
        var claim = BVCharacterController.Instance.RequestTransaction(
            () => Track.ClaimReward(origin, offer.IndexInCatalog), offer, $"{origin}");
        yield return claim.WaitUntilFinishedOrTimeout(Patience);
        if (claim.IsRunning)
        {
            LetGo("The server takes its time. Your reward comes as soon as it answers.");
            yield return claim.WaitUntilFinished();
        }
        if (!claim.IsSuccessful)
        {
            // The server may have granted it all the same, and only its answer was lost.
            yield return Job.WaitFor(OnlineServicesInterface.Instance.Shop.RefreshClientShop());
            LetGo(Track.GetRewardsAvailaibleToClaim(origin).Contains(offer.IndexInCatalog)
                ? "That did not work. Your reward is still here: please try again."
                : "You have this reward already. If you miss it, it will be there when you next start the game.");
            yield break;
        }

        if (this.Exists()) ShowStates();
        if (PopupManager.FindMainCanvas() is { } canvas)
            VFXRewardManager.Instance.PopOfferVFX(offer, (day.Exists() ? (RectNode)day : canvas).ScreenRect.Center, canvas);
        SingletonBVAPI.Events.dailyLoginRewardClaimed.Invoke(
            new(offer.ShortCode!, offer.IndexInCatalog, origin == OfferSpecialOrigin.WELCOME_REWARD));
        yield return Wait.Seconds(AdmiringSeconds);
        if (this.Exists()) Close();
    }

    /// <summary>From now on the player can leave, which he otherwise could not if it opened by itself.</summary>
    void LetGo(string reason)
    {
        Popup_PromptMessage.Tell("warning", "Uh Oh!", reason);
        if (!this.Exists()) return;
        ShowStates();
        if (closeOnBackButton) return;
        closeOnBackButton = true;
        frame.AddButtons(Kit.Button("Later", Theme.Plain, Close));
    }
}
