using Brimvale.Art.Interface;
using Brimvale.Content.Game;
using Brimvale.Engine.Ui;
using BV.UI;
using KYR;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>What belongs to the hero's screens, though none of them opens it.</summary>
public sealed class SpareHeroWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        Hero("spare-spell-stats", UpgradeWithPanels) with { Seconds = 3.5f },
        Hero("spare-character-modification", () => PopupManager.PopWindow<CharacterModificationWindow>()!
            .Init((_, _) => { }, "Who are you?", "Ok", BVCharacterController.Hero)),
        Hero("spare-career-cards", () =>
        {
            var cards = new Row(Gap.Usual).Fitted(Point.Center);
            new Canvas().With(Widgets.Dimmer(), cards);
            CareerToggle.CreateCareerChoices(BVCharacterController.Hero, cards, _ => { }, hideLevel: false)!.IsOn = true;
        }),
    ];

    static Exhibit Hero(string name, Action open) => MenuWing.Menu("", NamedPlayer.Armed, open) with { Name = name };

    static void UpgradeWithPanels()
    {
        SingletonBVAPI.Events.spellUpgradeRequest.Invoke(KnightSpells.Smash.spellID);
        Screen_Upgrade_Spell? screen;
        while ((screen = Find.First<Screen_Upgrade_Spell>()) is null) Stepping.Skip();
        screen.ShowSpellStatsUpgrades(
            [new(Icons.Get("swords"), "Damage", "120", "135", multiplier: 2), new(Icons.Get("refresh"), "Cool-down", "8s", "7.5s")]);
    }
}
