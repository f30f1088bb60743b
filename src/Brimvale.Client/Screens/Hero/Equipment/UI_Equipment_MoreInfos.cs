namespace BV.UI;

/// <summary>The bubble beside a worn slot: wear something else there, or look at what is worn.</summary>
public sealed class UI_Equipment_MoreInfos : RectNode
{
    const float Width = 370;

    readonly EquipmentType myEquipmentType;
    readonly Button buttonInfos, buttonUpgrade;
    readonly Image leftArrow = Arrow(Point.Left, -90), rightArrow = Arrow(Point.Right, 90);

    /// <param name="change">Shows what else could be worn there.</param>
    public UI_Equipment_MoreInfos(EquipmentType myEquipmentType, Action change) : base("More infos")
    {
        this.myEquipmentType = myEquipmentType;
        buttonInfos = Kit.Button("Info", Theme.Plain, OpenInfos, icon: "info", size: ButtonSize.Small);
        buttonUpgrade = Kit.Button("Upgrade", Theme.Plain, OpenInfos, icon: "upgrade", size: ButtonSize.Small);
        var buttonChange = Kit.Button("Change", Theme.Plain, () => Leave(change), icon: "swap", size: ButtonSize.Small);
        this.Sized(Width, 2 * (int)ButtonSize.Small + Gap.Tight + 2 * Gap.Usual).With(
            leftArrow, rightArrow,
            new Column(Gap.Tight) { Padding = new(Gap.Usual), BlocksTouches = true }.On(Frames.Plate)
                .With(buttonChange, buttonInfos, buttonUpgrade));
        foreach (var button in new[] { buttonChange, buttonInfos, buttonUpgrade })
            button.Sized(Width - 2 * Gap.Usual, (int)ButtonSize.Small);
        ShowArrow(showRightArrow: false);
        Show(false);
        var events = SingletonBVAPI.Events;
        this.Follow(Refresh, events.equipmentInstanceWorn, events.equipmentStateChanged, events.careerChanged,
            events.resourceInventoryChanged, events.equipmentSetShardsChanged);
    }

    public bool IsShowing() => Active;
    public void Show(bool show) => Active = show;

    /// <summary>The arrow points at the slot.</summary>
    public void ShowArrow(bool showRightArrow)
    {
        leftArrow.Active = !showRightArrow;
        rightArrow.Active = showRightArrow;
    }

    /// <summary>Null when the active career wears nothing there.</summary>
    public EquipmentInstance? GetEquipmentInstance() => BVCharacterController.Instance.EquipmentController
        .GetWornEquipmentForCareer(myEquipmentType, BVCharacterController.CurrentCareerType)?.ToEquipmentInstance();

    public void Refresh()
    {
        var piece = GetEquipmentInstance();
        buttonUpgrade.Active = piece?.IsUpgradable() == true;
        buttonInfos.Active = piece is not null && !buttonUpgrade.Active;
    }

    void OpenInfos()
    {
        if (GetEquipmentInstance() is { } piece) Leave(() => SingletonBVAPI.Events.showEquipmentInstancePopup.Invoke(piece));
    }

    void Leave(Action deed)
    {
        Show(false);
        deed();
    }

    static Image Arrow(Vector2 side, float rotation) =>
        new Image(Mounts.Pointer) { Rotation = rotation }.Centered(side, side == Point.Left ? -12 : 12, 0, 56, 28);
}
