namespace BV.UI;

/// <summary>What a potion does, and how many there are.</summary>
public sealed class Popup_Potion : BaseBrimvalePopup
{
    readonly PopupFrame frame;

    public Popup_Potion() => frame = Frame("", wide: true);

    public void Fill(GPSpellData potionData)
    {
        if (potionData.GetSpell() is not { } potion)
        {
            EngineLog.Error($"Tried to initialize Popup_Potion with invalid spell: {potionData.spellID}");
            return;
        }
        frame.Title = potion.spellName;
        frame.Body.With(
            Kit.Showcase(potion.IconPathForRaidDeck!, Theme.Rarity[0], stars: 0,
                new Label("Common", Texts.Title),
                Kit.Tag("resource-bag", $"{potionData.quantity}", Texts.Title)),
            Kit.Paragraph(potion.GetDescription(potionData.spellRank), Texts.PaperBody));
    }
}
