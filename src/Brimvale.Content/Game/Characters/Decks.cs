using BVModels;
using Cook = Brimvale.Content.Game.CookSpells;
using Knight = Brimvale.Content.Game.KnightSpells;
using Wizard = Brimvale.Content.Game.WizardSpells;

namespace Brimvale.Content.Game;

/// <summary>What heroes take into a raid.</summary>
public static class Decks
{
    public static NewSpellScriptable[] Book(CareerType career) => career.Pick(Knight.All, Wizard.All, Cook.All);

    public static DeckScriptable Starting(CareerType career) =>
        DeckScriptable.Of($"{career} start", Book(career).Where(spell => spell.requiredRankToUnlock == 0));

    /// <summary>The healing potion comes first: that is where the AI reaches when it is hurt.</summary>
    public static DeckScriptable Satchel(CareerType career) => new($"{career} potions")
    {
        spellsDatas =
        [
            new(Potions.Heal, quantity: 2),
            new(career.Pick(Potions.Shield, Potions.Mana, Potions.Mana), quantity: 1),
            new(career.Pick(Potions.Resistance, Potions.Power, Potions.Shield), quantity: 1),
        ],
    };

    /// <summary>By level: the first five of its favourites that a hero of that level knows.</summary>
    public static DeckScriptable[] OfTeamMate(CareerType career) =>
    [
        .. Enumerable.Range(0, Growth.LastLevel + 1).Select(level => DeckScriptable.Of(
            $"{career} AI {level}",
            Favourites(career).Where(spell => spell.requiredRankToUnlock <= level).Take(DeckScriptable.Slots),
            new Typical(level).SpellRank)),
    ];

    /// <summary>The AI casts at random and never taps its own markers, so it keeps to spells that forgive that.</summary>
    static NewSpellScriptable[] Favourites(CareerType career) => career.Pick<NewSpellScriptable[]>(
        [Knight.Smash, Knight.Charge, Knight.Stomp, Knight.SwiftSlow, Knight.Leap, Knight.Bladestorm],
        [Wizard.Fireball, Wizard.Lightning, Wizard.Meteor, Wizard.LifeDrain, Wizard.Tornado],
        [Cook.Soup, Cook.FeastPlate, Cook.Pancakes, Cook.PotLid, Cook.Jelly, Cook.Lifebloom]);
}
