namespace BV;

public sealed partial class BVCharacterController
{
    /// <summary>The spell that waits for the player to tap its place in the deck.</summary>
    public Spell? SpellReplacing { get; private set; }

    public bool SpellReplaceMode => SpellReplacing is not null;

    public static void AddGlobalXP(long xp)
    {
        var before = Level;
        if (before >= Tables.Levels.GetGlobalLevelMax()) return;
        Hero.GainGlobalXP(xp, Tables.Levels);
        Events.playerGlobalExperienceChanged.Invoke();
        if (Level != before) Events.playerGlobalLevelChanged.Invoke();
    }

    /// <summary>A new rank's spells go into the deck, as they do on the server, which need not be told.</summary>
    public static void AddCareerXP(long xp, CareerType careerType)
    {
        var career = Hero.ReadOnlyCareers[careerType];
        var rank = career.Rank;
        var spells = career.SpellsDeck.Count;
        if (rank >= Tables.Levels.GetCareerLevelMax()) return;
        Hero.GainCareerXP(careerType, xp, Tables);
        Events.careerExperienceChanged.Invoke(careerType);
        if (career.Rank != rank) Events.careerLevelChanged.Invoke(careerType);
        if (career.SpellsDeck.Count != spells) Events.metaGameDeckChanged.Invoke();
    }

    static IEnumerator NextFrame(Action? action)
    {
        yield return null;
        action?.Invoke();
    }

    static IEnumerator OnSpellUpgradeRequest(int spellID)
    {
        if (Refused(Tables.Catalogue.SafeGet(spellID) is Spell ? null : $"Tried to upgrade unknown spell: {spellID}")) yield break;
        if (Hero.CareerThatUnlocked(spellID, Tables) is not { } career || Hero.AffordableUpgrade(spellID, Tables) is not { } cost)
        {
            EngineLog.Error($"Tried to upgrade non upgradable spell: {spellID}");
            yield break;
        }
        var rank = Hero.SafeSpellCurrentRank(spellID);
        Online.Spells.UpgradeSpellRank(spellID);
        yield return null;

        Hero.UpgradeSpellRank(spellID);
        AddGlobalXP(cost.globalExperienceGained);
        AddCareerXP(cost.careerExperienceGained, career);
        Hero.Inventory.AddToSoftCurrency(-cost.requiredSoftCurrency, SourceOfChange.UpgradeSpell);
        Hero.Inventory.RemoveResources(cost.requiredResources);
        Events.spellRankChanged.Invoke(new(spellID, rank, rank + 1, cost.requiredSoftCurrency));
        Events.resourceInventoryChanged.Invoke();
    }

    IEnumerator OnChangeCareerRequest(CareerType newCareerType)
    {
        if (newCareerType == CurrentCareerType) yield break;
        if (Refused(Hero.GetCareer(newCareerType) is null ? $"There is no career {newCareerType}." : null)) yield break;
        var job = OnlineServicesInterface.SwitchCareer(newCareerType, OnCareerChanged);
        yield return AwaitAnswer(job, () => true, $"Changing the career to {newCareerType} failed.");
        // The callback can be a frame behind its job.
        yield return null;
    }

    void OnCareerChanged(CareerType newActiveCareerType)
    {
        if (character is null) return;
        var before = character.CurrentActiveCareerType;
        CareerController!.ChangeActive(character.SetActiveCareer(newActiveCareerType)!);
        EngineLog.Info($"OnCareerChanged->{newActiveCareerType}");
        // The spell that waits for its place has none in the other deck.
        if (SpellReplaceMode) Events.spellReplaceModeOff.Invoke();
        Events.careerChanged.Invoke(new(before, newActiveCareerType));
    }

    /// <summary>The menu also raises it for a rank that was reached in a raid, and for any career.</summary>
    static void OnCareerLevelChanged(CareerType careerType)
    {
        var deck = new SpellDeckController(careerType, Hero.ReadOnlyCareers[careerType].SpellsDeck);
        foreach (var spellID in Hero.SpellsToFillDeck(careerType, Tables))
        {
            deck.AppendToDeckLocally(Tables.Catalogue.Require<Spell>(spellID));
            Online.Spells.AddSpellToDeck($"{spellID}", careerType);
        }
    }

    void OnUISpellClicked(Spell? clicked)
    {
        if (clicked is null || SpellReplacing is not { } replacing) return;
        var deck = CareerController!.SpellDeckController;
        InTurn(NextFrame(() =>
        {
            // While this tap waited, the player may have picked the next spell.
            if (SpellReplacing == replacing) Events.spellReplaceModeOff.Invoke();
            if (deck.IsInDeck(clicked.spellID)) deck.PutInDeck(deck.GetSpellIndexInDeck(clicked.spellID), replacing);
        }));
    }
}
