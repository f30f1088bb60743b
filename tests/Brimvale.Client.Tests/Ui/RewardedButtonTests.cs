using BV.UI;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Client.Tests.Ui;

public sealed class RewardedButtonTests
{
    [Fact]
    public void Only_a_yes_brings_the_reward_and_each_answer_is_reported_as_what_it_was()
    {
        using var game = new RunningGame(NamedPlayer.Rich);
        var pack = OnlineServicesInterface.Instance.Shop.RealShop.GetOffers<BVCurrencyOffer>(OfferFilter.Permanent)!
            .First(pack => pack.Offer.CurrencyType == BVCurrencyType.Gold).Offer;
        var gold = BVCharacterController.Hero.Inventory.SoftCurrency;
        var answers = new List<PopupAction>();
        var button = new Button { Name = "Present" }.Sized(100, 100);
        button.Attach(new RewardedButton(pack.ShortCode) { openPopupOnClick = true });
        new Canvas { SortingLayer = CanvasLayer.Overlay }.Add(button);
        button.Listen(SingletonBVAPI.Events.TrackedPopupClicked, popup => answers.Add(popup.PopupAction));

        game.Tap("Present");
        game.Tap("Cancel");
        game.Pass(1);
        Assert.Equal(gold, BVCharacterController.Hero.Inventory.SoftCurrency);

        game.Tap("Present");
        game.Tap("Ok");
        game.Until(() => BVCharacterController.Hero.Inventory.SoftCurrency == gold + pack.Amount);
        Assert.False(button.Active);
        Assert.Equal([PopupAction.cancel, PopupAction.yes], answers);
        Assert.Empty(game.Errors);
    }
}
