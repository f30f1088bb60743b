namespace BV.UI;

/// <summary>An amount of a resource on its rarity's tile, or the place of one that is still to be found.</summary>
public sealed class ResourceButton : Button
{
    const float Height = 236;

    readonly Image resourceImage = new(), mystery = Widgets.Icon("unknown", 96);
    readonly Label resourceAmountText = new("", Texts.Title);

    ResourceAmountData resourceAmountData = new();

    public ResourceButton()
    {
        Clicked += OpenResourceWindow;
        mystery.Opacity = 0.25f;
        this.Sized(300, Height).With(
            mystery,
            resourceImage.Centered(Point.Center, 0, 16, 180, 180),
            resourceAmountText.Strip(Point.Bottom, 64, 4, Gap.Usual));
    }

    public bool IsMystery => resourceAmountData.resourceID == 0;

    public void Initialize(ResourceAmountData resourceAmountData)
    {
        var resource = resourceAmountData.ToResource()!;
        this.resourceAmountData = resourceAmountData;
        Name = resource.Name;
        Picture = Fittings.Card(resource.Rarity.Ramp);
        resourceImage.Picture = resource.GetSprite();
        Show(Counter.Grouped(resourceAmountData.amount));
        resourceImage.Opacity = resourceAmountData.amount == 0 ? 0.45f : 1;
    }

    public void InitializeAsMystery()
    {
        resourceAmountData = new();
        Name = "Mystery";
        Picture = Fittings.Socket;
        Show("-");
    }

    public void OpenResourceWindow()
    {
        if (!IsMystery) SingletonBVAPI.Events.inspectResourceRequest.Invoke(resourceAmountData);
    }

    void Show(string amount)
    {
        resourceAmountText.Text = amount;
        Interactable = !IsMystery;
        resourceAmountText.Opacity = IsMystery ? mystery.Opacity : 1;
        mystery.Active = IsMystery;
        resourceImage.Active = !IsMystery;
    }
}
