namespace BV.UI;

/// <summary>The active career's deck in one row.</summary>
public sealed class UI_Deck : Row
{
    readonly UI_SpellSlot[] slots = [.. Enumerable.Range(0, Progression.DeckSize).Select(index => new UI_SpellSlot(index))];

    public UI_Deck() : base(Gap.Usual)
    {
        var events = SingletonBVAPI.Events;
        this.With(slots);
        this.Listen(events.careerChanged, () => EngineLog.Info("Character Carreer has changed"));
        this.Follow(FillSpellSlots, events.characterLoaded, events.metaGameDeckChanged, events.careerChanged);
    }

    public void FillSpellSlots()
    {
        var deck = BVCharacterController.Instance.CareerController?.SpellDeckController.Deck ?? [];
        foreach (var (index, slot) in slots.Index())
        {
            slot.Active = index < deck.Count;
            if (slot.Active) slot.Fill(deck[index]);
        }
    }
}
