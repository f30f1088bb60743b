namespace BV.UI;

/// <summary>What a piece can be fed, a resource or its set's shards: how much there is, and how much the player has chosen.</summary>
public sealed class UI_UpgradeComponent : Row
{
    readonly ResourceData data;
    readonly Popup_Equipment equipmentPopup;
    readonly Slider slider;
    readonly Label count = new("", Texts.Paper);

    public UI_UpgradeComponent(ResourceData resourceData, Popup_Equipment popup) : base(Gap.Tight)
    {
        data = resourceData;
        equipmentPopup = popup;
        Name = resourceData.resourceName;
        Padding = new(Gap.Tight, 6, Gap.Tight, 0);
        slider = Widgets.Slider(0, Math.Max(0, data.resourceCount), wholeNumbers: true);
        slider.Changed += _ => SliderEdit();
        RectNode picture = new Image(data.isShard ? null : data.rarity.Tile).Sized(Side.Small, Side.Small)
            .With(new Image(data.resourceIcon).Fill(data.isShard ? 0 : 14));
        var title = new Label($"<b>{data.resourceName}  <color=green>+{data.upgradeValue}", Texts.Paper, Align.Left);
        RectNode below = hasResource
            ? Kit.Stepper(slider, isFull: () => equipmentPopup.IsFull)
            : new Label($"You don't have any {data.resourceName.ToLowerInvariant()}.", Texts.Paper, Align.Left)
                .Sized(0, Widgets.TouchSize);
        this.On(Fittings.Chip, Theme.Paper.Light.WithAlpha(hasResource ? 1 : 0.35f))
            .With(picture, new Column(-6).Stretched().With(new Row(Gap.Tight).With(title.Stretched(), count), below));
        ShowCount();
    }

    public int resourceAmount { get; private set; }
    public bool hasResource => data.resourceCount > 0;
    public bool isShard => data.isShard;

    public int GetTotalUpgradeValue() => data.upgradeValue * resourceAmount;
    public ResourceAmountData GetResourceAmountData() => new(data.ResourceID, resourceAmount);

    /// <summary>Takes what the slider says, but nothing beyond the unit that fills the piece's rank.</summary>
    public void SliderEdit()
    {
        var wanted = (int)slider.Value;
        if (wanted > resourceAmount)
        {
            var most = resourceAmount + (int)Math.Min(wanted - resourceAmount, equipmentPopup.UnitsUntilFull(data.upgradeValue));
            if (most < wanted) slider.SetWithoutNotice(wanted = most);
        }
        resourceAmount = wanted;
        ShowCount();
        equipmentPopup.UpgradeComponentEdited();
    }

    void ShowCount() => count.Text = hasResource ? $"<b>{Counter.Grouped(resourceAmount)}</b> / {Counter.Grouped(data.resourceCount)}" : "";

    public readonly record struct ResourceData(
        int ResourceID, Picture? resourceIcon, ResourceRarity rarity, string resourceName, int upgradeValue, int resourceCount,
        bool isShard);
}
