using Brimvale.Art.Dioramas;
using Brimvale.Art.Figures;
using Brimvale.Engine.Animation;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>The special bundles, one at a time, each with a hero who wears what is in it.</summary>
public sealed class Layout_SpecialBundleOffers : RectNode
{
    const float Height = 440;

    /// <summary>What stands out of a card, such as a helmet's horns.</summary>
    const float Overhang = 48;

    readonly Pager pager = new Pager { RestsWhileAllFits = true }.Fill(-Overhang);

    public Layout_SpecialBundleOffers(List<Bundle> bundles, Action<OfferBase> clicked)
    {
        this.Sized(1000, Height).Add(pager);
        foreach (var bundle in bundles)
            pager.AddPage(new RectNode()).Add(new UI_SpecialBundleOffer(bundle, () => clicked(bundle)).Fill(Overhang));
        if (bundles.Count > 1)
        {
            this.With(
                new Button(Icons.Get("arrow-left"), GoToPreviousSpecialBundleOffer).Centered(Point.Left, 4, 0, 96, 96),
                new Button(Icons.Get("arrow-right"), GoToNextSpecialBundleOffer).Centered(Point.Right, -4, 0, 96, 96));
        }
        else Add(Kit.Chip(new Label("The last one on the shelf", Texts.Label)).Fitted(Point.TopRight, -Gap.Group, 24)).Touchable = false;
    }

    public void ResetHorizontalPosition() => pager.GoTo(0, animated: false);
    public void GoToSpecialBundleOffer(int index) => pager.GoTo(index);
    public void GoToNextSpecialBundleOffer() => GoToSpecialBundleOffer((pager.Current + 1) % pager.Count);
    public void GoToPreviousSpecialBundleOffer() => GoToSpecialBundleOffer((pager.Current + pager.Count - 1) % pager.Count);
}

sealed class UI_SpecialBundleOffer : Button
{
    public UI_SpecialBundleOffer(Bundle bundle, Action clicked) : base(Fittings.Card(Theme.Materials["crimson"]), clicked)
    {
        var data = Page_Shop.BuildOfferData(bundle, null);
        Name = bundle.Presentation!.Title ?? "";
        this.With(
            new RectNode { Clips = true }.Fill(10).With(Kit.Halo(Theme.Play.Base, 900, 0.8f).Centered(Point.Left, 210, 0, 900, 900)),
            new Image(Fittings.Gilding),
            FigureIn(bundle),
            Widgets.Icon(data.sprite ?? "gift", 130).At(Point.BottomLeft, 36, 22, 130, 130),
            new Column(Gap.Usual).Sized(480, 400).Pinned(Point.Right, Gap.Group).With(
                new Label(Name, Texts.Display),
                Kit.Paragraph(bundle.Presentation.Description ?? "", Texts.Label),
                Kit.PriceButton(data.Tag, Theme.Go, clicked, ButtonSize.Usual).Sized(360, (int)ButtonSize.Usual)));
        if (bundle.BVCurrencyAmount is { Amount: > 0 }) Add(Widgets.Icon("crystals-2", 124).At(Point.BottomLeft, 392, 20, 124, 124));
    }

    /// <summary>A bundle whose chest promises no set has none.</summary>
    static RectNode FigureIn(Bundle bundle)
    {
        var game = OnlineServicesInterface.Instance.GameAssetsService;
        if (game.GetChestData(bundle.ChestDataID)?.GetForcedDropEquipments() is not [var first, ..]
            || SingletonBVAPI.API.objectMapper.SafeGet<EquipmentData>(first) is not { IconPath: { } icon } piece) return new();
        var model = new Diorama(new(0, 1.12f, 0), 2.5f, pitch: 6);
        var look = HeroLook.Default(ArchetypeParameters.ArtNameOf(piece.careerType)) with { Set = icon[..icon.LastIndexOf('-')] };
        model.Stand(look.Dress(Figure.Create(look.Kind), "happy"), default, 160);
        return model.Still().Inked().At(Point.BottomLeft, -40, -24, 600, 600);
    }
}
