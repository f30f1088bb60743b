namespace BV.UI;

/// <summary>The spells outside the deck: those that the active career knows, those that it will learn, and what the others know.</summary>
public sealed class UI_SpellCatalog : Column
{
    readonly Grid available = Shelf(), locked = Shelf(), other = Shelf();
    readonly RectNode lockedTitle = Kit.Section("Still to learn", Theme.Night), otherTitle = Kit.Section("Other careers", Theme.Night);

    public UI_SpellCatalog() : base(Gap.Group)
    {
        var events = SingletonBVAPI.Events;
        this.With(available, lockedTitle, locked, otherTitle, other);
        this.Follow(FillSpellsNotInDeck,
            events.characterLoaded, events.metaGameDeckChanged, events.careerChanged, events.careerLevelChanged);
    }

    static GameParameters Parameters => SingletonBVAPI.API.gameParameters;

    /// <summary>What the player can cast, then what he will learn, in the order in which it is learnt.</summary>
    public static int SortByLevelAndUnlocked(Spell s1, Spell s2) =>
        (!s1.IsUnlocked(), s1.RequiredRankToUnlock).CompareTo((!s2.IsUnlocked(), s2.RequiredRankToUnlock)) is not 0 and var order
            ? order
            : string.CompareOrdinal(s1.spellName, s2.spellName);

    public void FillSpellsNotInDeck()
    {
        var own = BVCharacterController.Instance.CareerController?.SpellDeckController.GetSpellsNotInDeck() ?? [];
        Fill(available, own.Where(SpellExtension.IsUnlocked));
        Fill(locked, own.Where(spell => !spell.IsUnlocked()));
        Fill(other, Career.AllTypes.Where(career => career != BVCharacterController.CurrentCareerType)
            .SelectMany(career => Parameters.spellBook?.GetSpellsOfHero(career) ?? [])
            .Select(SingletonBVAPI.API.GetMappedObject<Spell>).OfType<Spell>().Where(SpellExtension.IsUnlocked));
        lockedTitle.Active = locked.Active;
        otherTitle.Active = other.Active;
    }

    static Grid Shelf() => Kit.Columns(5, Kit.SpellHeight, Gap.Group);

    static void Fill(Grid shelf, IEnumerable<Spell> spells)
    {
        shelf.DestroyChildren();
        shelf.With([.. spells.Select(spell => new UI_SpellSlot().Fill(spell))]).Active = shelf.Children.Count > 0;
    }
}
