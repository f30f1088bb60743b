using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>The green button of a purchase: it says what is paid.</summary>
public sealed class UI_BuyButton : Kit.KeyButton
{
    readonly Row content;

    public UI_BuyButton(Action clicked) : this(new Row(Gap.Usual), clicked) { }

    UI_BuyButton(Row content, Action clicked) : base("", Theme.Go, clicked, ButtonSize.Large, content) => this.content = content;

    public void SetPrice(OfferBase offer)
    {
        switch (offer.ProductPayment)
        {
            case { ProductPaymentType: ProductPaymentType.RealMoney }:
                SetRealMoneyPrice(Shop.GetPriceString(offer.GetStoreSpecificID()));
                break;
            case { ProductPaymentType: ProductPaymentType.BVCurrency, BVCurrencyAmount: { } cost }:
                SetCurrencyPrice(cost.Amount, cost.BVCurrency);
                break;
            default:
                SetFree();
                break;
        }
    }

    /// <param name="price">Null: there is no store that sells it.</param>
    public void SetRealMoneyPrice(string? price)
    {
        if (price is null) Show(new Price("Not for sale"));
        else Show(price, new Label("Buy!", Texts.Title), Kit.Chip(Kit.Figures(new(price), ButtonSize.Small)));
        this.Dimmed(price is null);
    }

    public void SetCurrencyPrice(int price, BVCurrencyType currency)
    {
        if (price == 0) SetFree();
        else Show(new Price(Counter.Grouped(price), Page_Shop.IconOf(currency)));
    }

    public void SetFree() => Show(Price.Free);

    void Show(Price price) => Show(price.Text, Kit.Figures(price, ButtonSize.Large));

    void Show(string name, params ReadOnlySpan<RectNode> parts)
    {
        Name = name;
        content.DestroyChildren();
        content.With(parts);
    }
}
