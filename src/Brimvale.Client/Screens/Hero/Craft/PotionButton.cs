namespace BV.UI;

/// <summary>One potion of a career's deck. An empty socket until it is filled. A crowded shelf makes it narrower.</summary>
public sealed class PotionButton : Button
{
    readonly Image potionImage = new() { KeepsAspect = true };
    readonly Label potionAmountText = new("", Texts.Title);

    GPSpellData potionData;

    public PotionButton() : base(Fittings.Socket)
    {
        Interactable = false;
        MinSize = new(160, 0);
        Clicked += OnPotionButtonClicked;
        this.Sized(220, 240).With(
            potionImage.Fill(25, 19, 25, 51), potionAmountText.Strip(Point.Bottom, 64, 4, Gap.Usual));
    }

    public void Initialize(GPSpellData potionData)
    {
        if (potionData.GetSpell() is not { } spell)
        {
            EngineLog.Error($"Tried to initialize PotionButton with invalid spell: {potionData.spellID}");
            return;
        }
        this.potionData = potionData;
        Name = spell.spellName;
        Picture = Fittings.Card(Theme.Rarity[0]);
        Interactable = true;
        potionImage.Picture = spell.GetSpriteForRaidDeck();
        potionAmountText.Text = $"{potionData.quantity}";
    }

    public void OnPotionButtonClicked() => PopupManager.PopWindow<Popup_Potion>(strictTypeReuse: true)?.Fill(potionData);
}
