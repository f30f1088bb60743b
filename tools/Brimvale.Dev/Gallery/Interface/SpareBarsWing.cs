/*
 * Stages the second raid layout by switching it on and then entering a raid through HudWing. Once
 * inside, the exhibits raise events by hand, so that the views react without the raid having to
 * bring about the same moment.
 */
using Brimvale.Engine.Ui;
using HUD;
using HUD.Spare;

namespace Brimvale.Dev.Gallery.Interface;

/// <summary>How the second raid layout shows the characters; <c>spare-bars</c> takes <c>--phase</c>.</summary>
public sealed class SpareBarsWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("spare-bars", arguments => Enter(arguments.Text("phase") ?? "boss")) { Seconds = 2 },
        new("spare-bars-camp", _ => Camp()),
        new("spare-bars-hits", _ => Hits()) { Seconds = 0.25f },
        new("spare-carousel-simplified", _ => Simplified()),
    ];

    static GameScheduler World => SingletonBVAPI.API.gameScheduler;
    static CoreEventHolder Events => SingletonBVAPI.Events;
    static Character Hero => Player.Instance!.myCharacter!;

    /// <summary>
    /// The choice comes first because HudWing.Enter builds the raid and its HUD. The flag is static
    /// and is not reset here.
    /// </summary>
    static UI_MainCanvas Enter(string phase)
    {
        SecondLayout.IsChosen = true;
        return HudWing.Enter(phase);
    }

    static void Camp()
    {
        Enter("preparation");
        // Leaves out the first hero, so that readiness and waiting can be seen side by side.
        foreach (var hero in World.Heroes[1..]) Events.characterReadyInPreparation.Invoke(hero);
    }

    /// <summary>Only the views hear of them.</summary>
    static void Hits()
    {
        Enter("fight");
        foreach (var character in World.CharacterList)
        {
            // Enemies are struck by the hero, and everyone else by the hero's target.
            var foe = character.IsTeamEnemy ? Hero : Hero.currentTarget!;
            var critical = character == Hero.currentTarget;
            // The numbers fit together: 230 damage takes 900 to 670, and the heal of 340 then
            // takes 670 to 1010.
            Events.characterTakesDamage.Invoke(new(foe, character, 230, critical, 50, 10, 900, 670));
            if (character.IsTeamHero) Events.characterTakesHeal.Invoke(new(Hero, character, 340, critical, 10, 10, 670, 1010));
        }
    }

    static void Simplified()
    {
        var canvas = Enter("fight").canvas;
        // The usual carousel is hidden first, so that only the simplified one is seen.
        Find.First<HUD.Spare.UI_PlayerPanel>()!.ShowCarousel(false);
        var strip = canvas.Add(new RectNode()).Attach<Carousel_Simplified>();
        strip.ReCreateCarousel();
        strip.ShowCarousel(true);
        // Raised last, when the new carousel exists and can hear of the target.
        Events.playerTargetAutoChanged.Invoke(new(Hero, Hero.currentTarget!));
    }
}
