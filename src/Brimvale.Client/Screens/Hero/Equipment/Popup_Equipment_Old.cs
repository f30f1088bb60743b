namespace BV.UI;

/// <summary>A piece to look at, as chests show it, and to put on. What it could be fed is told by <see cref="Popup_Equipment"/>.</summary>
public sealed class Popup_Equipment_Old : BaseBrimvalePopup
{
    readonly EquipmentInstance equipmentInstance;
    readonly Button sellButton, equipButton;

    /// <param name="forceNotEquipable">It is only shown, and stays marked as new.</param>
    public Popup_Equipment_Old(EquipmentInstance equipmentInstance, bool forceNotEquipable = false)
    {
        this.equipmentInstance = equipmentInstance;
        var definition = equipmentInstance.GetEquipmentData();
        var rarity = equipmentInstance.GetEquipmentRarity();
        var worn = equipmentInstance.IsWorn();
        int level = equipmentInstance.GetTotalEquipmentLevel();
        bool isBeyondCareer = BVCharacterController.Hero.GetCurrentCareerRank() < level;

        var frame = Frame(definition.EquipmentName, wide: true);
        var head = Kit.Showcase(definition.IconPath, rarity.Ramp, stars: 0,
            new Label(rarity.GetRarityData().displayName, Texts.Heading.Colored(rarity.GetRarityData().textColor)),
            new Label($"{definition.careerType} {definition.EquipmentType.Title()}", Texts.Number),
            new Label($"Level {level + 1}", isBeyondCareer ? Texts.Display.Colored(Theme.Bad) : Texts.Display));
        if (rarity >= EquipmentRarity.Rare) head.Add(new Motes(6 * (int)rarity, rarity.Ramp.Light) { IgnoresLayout = true });
        frame.Body.With(
            head, Kit.Paragraph($"<i>{definition.GetDescriptionAtRank(0)}", Texts.Paper),
            new UI_EquipmentCharmsGroupFrame().Fill(equipmentInstance));

        // Nobody buys equipment yet.
        sellButton = Kit.Button("Sell", Theme.Plain, size: ButtonSize.Large, cost: new Price("0", "coin")).Dimmed().Hidden();
        equipButton = Kit.Button(worn ? "Equipped" : "Equip", Theme.Go, OnEquipButtonClicked, size: ButtonSize.Large)
            .Dimmed(forceNotEquipable || !equipmentInstance.CanBeEquiped());
        frame.AddButtons(sellButton, equipButton);
        if (!forceNotEquipable) BVCharacterController.Instance.RemoveFromNewEquipmentsOfSession(definition.EquipmentDataID);
    }

    public void EnableButtons(bool sellButtonEnabled, bool equipButtonEnabled)
    {
        sellButton.Active = sellButtonEnabled;
        equipButton.Active = equipButtonEnabled;
    }

    void OnEquipButtonClicked()
    {
        Popup_Equipment.RequestEquip(equipmentInstance);
        Close();
    }
}
