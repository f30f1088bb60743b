using BV.UI;
using HUD;

namespace Brimvale.Client.Tests.Raids;

public sealed class SecondLayoutTests
{
    static Character Hero => Player.Instance!.myCharacter!;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_raid_is_played_to_its_end_on_the_second_layout(bool hasCoolDownDeck)
    {
        using var game = new RunningGame();
        SecondLayout.IsChosen = true;
        SecondLayout.HasCoolDownDeck = SecondLayout.HasSimplifiedCarousel = hasCoolDownDeck;
        LocalRaids.Launch(new(CareerType.Wizard, Packaged.Gates[3]) { TeamLevel = 30 });
        game.Until(() => RunningGame.World.RaidStarted && LoadingScreen.Instance!.IsHidden);
        game.Run.Run(0.5f);

        int potions = Potions();
        game.Tap(Find.All<UI_Spell_Item>()[0].rectTransform);
        game.Until(() => Potions() == potions - 1, 5);

        var casts = new HashSet<int>();
        var readies = 0;
        var events = SingletonBVAPI.Events;
        events.castingSpell.AddListener(cast => { if (cast.deck == Hero.combatDeck) casts.Add(cast.spellIndex); }, this);
        events.playerWantsToBeReadyInPreparation.AddListener(_ => readies++, this);
        game.Until(() =>
        {
            if (Usable().LastOrDefault(button => button.IsInteractable) is { } button) game.Tap(button);
            return Find.First<Screen_EndRaid>() is not null;
        });
        Assert.True(RunningGame.World.RaidFinished && casts.Count > 1 && readies > 1);
        Assert.Empty(game.Errors);

        static int Potions() => ((ItemsDeck)Hero.itemsDeck!).GetQuantityForSpell(0);

        static IEnumerable<Button> Usable() =>
        [
            .. Find.All<Button>().Where(button => button.Parent?.Name == "Ready"),
            .. Find.All<UI_Spell_Static>().Select(card => card.spellButton),
            .. Find.All<CoolDownSpellUI>().Select(entry => entry.spellEventTrigger),
        ];
    }
}
