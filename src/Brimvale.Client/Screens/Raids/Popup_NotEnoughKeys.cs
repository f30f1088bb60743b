using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>Offers the player who is short of keys exactly those that he lacks, and the number that the game data name.</summary>
public sealed class Popup_NotEnoughKeys : BaseBrimvalePopup
{
    readonly Row offers = new(Gap.Group);
    readonly Label getMoreBelowText = Kit.Paragraph("You can get more below.", Texts.PaperBody);

    public Popup_NotEnoughKeys() => Frame("Not enough keys!").Body.With(
        new RectNode().Sized(0, 230).With(Kit.Halo(Theme.Sun, 420, 0.5f), Widgets.Icon("keys", 220).Bob(6, 3)),
        Kit.Paragraph("This raid is behind a locked gate. A new key turns up every now and then.", Texts.PaperBody),
        new CountdownChip(static () => Online.Generators.NextTokenInDate(TokenGeneratorType.BossRaidKey)),
        getMoreBelowText, offers);

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;

    public void Initialize()
    {
        var (held, capacity) = Online.Generators.GetAccAndCapacity(TokenGeneratorType.BossRaidKey);
        var (small, big) = FindOffers(capacity - held);
        offers.DestroyChildren();
        foreach (var offer in new[] { small, big }.OfType<KeyOffer>())
            offers.Add(UI_ShopButton.Make(offer, Page_Shop.BuildOfferData(offer, () =>
            {
                PurchaseBehaviour.Instance!.RequestPurchase(offer, showWaitingPopup: true);
                Close();
            })));
        getMoreBelowText.Active = offers.Active = offers.Children.Count > 0;
    }

    /// <summary>One that is both is the big one.</summary>
    static (KeyOffer? Small, KeyOffer? Big) FindOffers(int missingKeys)
    {
        int bigAmount = Online.GetMiscGameDatasDictionary().SafeGetValueAsInt("BigKeyOfferAmount");
        var keys = (Online.Shop.RealShop.GetOffers<KeyOffer>(OfferFilter.Permanent) ?? []).ConvertAll(entry => entry.Offer);
        var small = keys.Find(offer => offer.Amount == missingKeys);
        var big = keys.Find(offer => offer.Amount == bigAmount);
        return (small?.ShortCode == big?.ShortCode ? null : small, big);
    }
}
