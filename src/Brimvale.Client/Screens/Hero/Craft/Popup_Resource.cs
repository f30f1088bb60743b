using System.Globalization;

namespace BV.UI;

/// <summary>What a resource is, how much there is of it, and its sale for gold. It stays open and current while some is sold.</summary>
public sealed class Popup_Resource : BaseBrimvalePopup
{
    const int SellAmountDefault = 20, LongestAmount = 10;
    const float SellDisableDelay = 0.5f;

    readonly PopupFrame frame;
    readonly Column head = new();
    readonly Label descriptionText = Kit.Paragraph("", Texts.PaperBody), sellPriceText = new("", Texts.PaperNumber),
        quantityText = new("", Texts.Title);
    readonly TextField sellAmountInputField = Widgets.TextField("0", LongestAmount);
    readonly Button sellMinusButton, sellPlusButton, sellButton;
    readonly Label sellButtonText;

    ResourceAmountData resourceAmountData = new();
    Resource resource = new();
    int currentSellAmount = SellAmountDefault;
    Routine? sellLock;

    public Popup_Resource()
    {
        frame = Frame("", wide: true);
        sellMinusButton = Step("minus", -1);
        sellPlusButton = Step("plus", 1);
        sellButton = Kit.Button("Sell", Theme.Go, OnSellButtonClicked, icon: "coin", size: ButtonSize.Large);
        sellButtonText = sellButton.GetBelow<Label>()!;
        sellAmountInputField.Changed += input => ShowPrice(Read(input) ?? currentSellAmount);
        sellAmountInputField.EditEnded += OnSellInputFieldSet;
        frame.AddButtons(sellButton).Body.With(
            head, descriptionText,
            new Row(Gap.Usual).With(
                sellMinusButton, sellAmountInputField.Sized(300, 104), sellPlusButton,
                Kit.Tag("coin", sellPriceText, Texts.PaperNumber)));
        this.Listen(SingletonBVAPI.Events.resourceInventoryChanged, RefreshResourceData);
    }

    public void Fill(ResourceAmountData resourceAmountData)
    {
        var isNew = resourceAmountData.resourceID != this.resourceAmountData.resourceID;
        this.resourceAmountData = resourceAmountData;
        if (isNew) Present(resourceAmountData.ToResource()!);
        quantityText.Text = Topbar.FormatCurrency(resourceAmountData.amount);
        SetSellAmount(currentSellAmount);
        // What is typed first replaces the proposal.
        if (isNew) sellAmountInputField.SelectAll();
    }

    public void RefreshResourceData()
    {
        var inventory = BVCharacterController.Hero.Inventory;
        if (inventory.GetResourceIndex(resourceAmountData.resourceID) is >= 0 and var index) Fill(inventory.Resources[index]);
        else EngineLog.Error("Unable to refresh Popup_Resource.");
    }

    public void OnSellMinusButtonValueChanged(float value) => SetSellAmount(currentSellAmount - (long)value);
    public void OnSellPlusButtonValueChanged(float value) => SetSellAmount(currentSellAmount + (long)value);

    public void OnSellInputFieldSet(string input)
    {
        if (Read(input) is { } amount) SetSellAmount(amount);
        else
        {
            EngineLog.Warning($"Input value {input} couldn't be parsed.");
            RefreshSellButton();
        }
    }

    public void OnSellButtonClicked()
    {
        if (currentSellAmount <= 0 || sellLock is { IsDone: false }) return;
        sellLock = StartRoutine(LockSelling());
        SingletonBVAPI.Events.sellResourceRequest.Invoke(new(resourceAmountData.resourceID, currentSellAmount));
    }

    void Present(Resource resource)
    {
        this.resource = resource;
        var rarity = resource.Rarity.GetRarityData();
        frame.Title = resource.Name;
        descriptionText.Text = resource.Description;
        head.Add(Kit.Showcase(resource.Illustration, resource.Rarity.Ramp, stars: 0,
            new Label(rarity.displayName, Texts.Title.Colored(rarity.uiColor)),
            Kit.Tag("resource-bag", quantityText, Texts.Title)));
    }

    static long? Read(string input) => long.TryParse(input, CultureInfo.InvariantCulture, out var amount) ? amount : null;

    int Clamped(long amount) => (int)Math.Clamp(amount, 0, Math.Max(0, resourceAmountData.amount));

    void ShowPrice(long amount) => sellPriceText.Text = Topbar.FormatCurrency((long)Clamped(amount) * resource.SellValue);

    void SetSellAmount(long amount)
    {
        currentSellAmount = Clamped(amount);
        RefreshSellButton();
    }

    void RefreshSellButton()
    {
        sellAmountInputField.Text = $"{currentSellAmount}";
        ShowPrice(currentSellAmount);
        var locked = sellLock is { IsDone: false };
        sellButtonText.Text = locked ? "Selling..." : "Sell";
        sellMinusButton.Dimmed(locked || currentSellAmount <= 0);
        sellPlusButton.Dimmed(locked || currentSellAmount >= resourceAmountData.amount);
        sellButton.Dimmed(locked || currentSellAmount <= 0);
    }

    /// <summary>The second half of a double click must sell nothing.</summary>
    IEnumerator LockSelling()
    {
        var end = Time.Now + SellDisableDelay;
        while (Time.Now < end)
        {
            RefreshSellButton();
            yield return null;
        }
        sellLock = null;
        RefreshSellButton();
    }

    Button Step(string icon, int sign)
    {
        var button = Kit.IconButton(icon, Theme.Plain, size: ButtonSize.Small);
        button.Attach(new HoldableButton()).OnValueUpdate += sign < 0 ? OnSellMinusButtonValueChanged : OnSellPlusButtonValueChanged;
        return button;
    }
}
