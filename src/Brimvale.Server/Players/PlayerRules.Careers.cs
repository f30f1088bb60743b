using Profiles;

namespace Brimvale.Server.Players;

public sealed partial class PlayerRules
{
    public CareerDTO GetCareer(CareerType type) => Hero.ReadOnlyCareers[type].ToCareerDTO();

    public CareerDTO SwitchCareer(CareerType type)
    {
        Hero.SetActiveCareer(type);
        return GetCareer(type);
    }

    public bool EditDeck(CareerType type, int spellID, ProfileDatabaseAction action, byte index)
    {
        List<int> deck = [.. Hero.ReadOnlyCareers[type].SpellsDeck];
        switch (action)
        {
            case ProfileDatabaseAction.Add:
                deck.Add(spellID);
                break;
            case ProfileDatabaseAction.Remove when deck.Remove(spellID):
                break;
            case ProfileDatabaseAction.Replace when index < deck.Count:
                deck[index] = spellID;
                break;
            default:
                return false;
        }
        return SetDeck(type, deck);
    }

    public bool SetActiveDeck(List<int>? deck) => deck is not null && SetDeck(Hero.CurrentActiveCareerType, deck);

    public bool UpgradeSpellRank(int spellID)
    {
        if (Hero.CareerThatUnlocked(spellID, data) is not { } career || Hero.AffordableUpgrade(spellID, data) is not { } cost) return false;
        Hero.UpgradeSpellRank(spellID);
        Hero.GainGlobalXP(cost.globalExperienceGained, data.Levels);
        Hero.GainCareerXP(career, cost.careerExperienceGained, data);
        Earn(gold: -cost.requiredSoftCurrency);
        Hero.Inventory.RemoveResources(cost.requiredResources);
        return true;
    }

    bool SetDeck(CareerType type, List<int> deck)
    {
        var career = Hero.ReadOnlyCareers[type];
        if (deck.Count is < 1 or > Progression.DeckSize || deck.Distinct().Count() < deck.Count) return false;
        if (deck.Except(career.SpellsDeck).Any(spellID => Hero.CareerThatUnlocked(spellID, data) != type)) return false;
        career.SpellsDeck = deck;
        return true;
    }
}
