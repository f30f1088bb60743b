/*
 * Turns reward ladders, daily rewards and welcome rewards into shop data. A ladder is exported
 * twice: GenerateRewardLadder writes only the short codes in wave order, while GetValue converts
 * the offers themselves for the shop's settings. The short code ties the two together, so a reward
 * whose conversion fails is still named by the ladder but has no offer in the catalog built here.
 */
using BVModels;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Content.Authoring;

/// <summary>The rewards of an endless raid, one for each wave.</summary>
public sealed class RewardLadderScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int rewardLadderID { get => Identifier; init => Identifier = value; }
    public required OfferBaseScriptable[] rewards { get; init; }

    public override object GenerateDataObject() => GenerateRewardLadder();

    /// <summary>
    /// Only reads the short codes and claims none, so it can run before or after the shop is built.
    /// </summary>
    public RewardLadder GenerateRewardLadder() =>
        new() { rewardLadderID = rewardLadderID, rewards = [.. rewards.Select(offer => new Reward { shopShortCode = offer.ShortCode })] };

    public OfferCatalog GetValue(Dictionary<string, string> shortCodeList)
    {
        var catalog = new OfferCatalog();
        // Waves count from 0, and a failed reward leaves its number unused.
        foreach (var (wave, offer) in rewards.Index())
        {
            if (!catalog.AddOffer(offer, shortCodeList, wave, OfferSpecialOrigin.LADDER_REWARD))
                Report($"RewardLadderScriptable can not serialize this:{offer.GetType().Name}", $"mend '{offer}'.");
        }
        return catalog;
    }
}

/// <summary>Puts the ladders' offers into the shop's settings, where the game looks them up by short code.</summary>
public sealed record LadderRewardsSettingsScriptable(RewardLadderScriptable[] RewardLadders)
{
    public LadderRewardsSettings GetValue(Dictionary<string, string> shortCodeList)
    {
        var settings = new LadderRewardsSettings();
        GetAllRewardLadderScriptables(settings, shortCodeList);
        return settings;
    }

    /// <summary>
    /// AddRange runs the lazy Select at once, so all codes are claimed before GetValue returns. The
    /// same offer asset may stand in several ladders, since a code is refused only to an asset of
    /// another name.
    /// </summary>
    void GetAllRewardLadderScriptables(LadderRewardsSettings ladderRewardsSettings, Dictionary<string, string> shortCodeList) =>
        ladderRewardsSettings.CatalogList.AddRange(RewardLadders.Select(ladder => ladder.GetValue(shortCodeList)));
}

/// <summary>
/// Differs from the welcome rewards only in the origin stamped on its offers.
/// </summary>
public sealed record DailyRewardsScriptable(LooseOfferCatalogScriptable OfferList)
{
    public DailyRewards2 GetValue(Dictionary<string, string> shortCodeList) =>
        new() { Offers = OfferList.GetValue(shortCodeList, OfferSpecialOrigin.DAILY_REWARD) };
}

public sealed record WelcomeRewardsScriptable(LooseOfferCatalogScriptable OfferList)
{
    public DailyRewards2 GetValue(Dictionary<string, string> shortCodeList) =>
        new() { Offers = OfferList.GetValue(shortCodeList, OfferSpecialOrigin.WELCOME_REWARD) };
}
