using static Brimvale.Content.Game.Monsters;

namespace Brimvale.Content.Game;

/// <summary>Teaches one role at a time: each first appears in small company, and is tested at the end of the same raid.</summary>
public static class Tanglewood
{
    public static readonly RegionTable Region = new(11, "tanglewood")
    {
        Name = "Tanglewood",
        Description = "The valley's pantry is empty, and a trail of crumbs leads into the jungle. Something in there is chewing.",
        Chest = Chests.Jungle,
        Counters =
        [
            new(21, "snack-thieves", "Snack Thieves", Arenas.JungleClearing, Arenas.JungleGlade,
            [
                new(Level: 0, Edge: 8, "Follow the Crumbs",
                    "They took the biscuits. They did not take the precaution of eating them quietly.",
                    "Click a spell whenever it is ready. Nobody is counting, least of all the goblins.",
                    [[Goblin], [Goblin, Goblin], [Goblin, Goblin, Goblin]], [[BigGoblin, Goblin], [BigGoblin, Goblin, Goblin, Goblin]]),
                new(Level: 1, Edge: 5, "Pot Luck", "The goblins have sent for their big brother. He came with the pot still on.",
                    "Click a goblin to pick on it. Potbellies take ages, so leave them for last.",
                    [[FatGoblin, Goblin], [Goblin, Goblin, Goblin]], [[FatGoblin, Goblin, Goblin], [FatGoblin, FatGoblin, Goblin, Goblin]]),
                new(Level: 2, Edge: 1, "Behind the Mask", "Somebody at the back is chanting, and it is not grace before the meal.",
                    "Go for the Mumbler first. A stun spoils its spell.",
                    [[Goblin, Shaman], [FatGoblin, Goblin, Shaman]], [[FatGoblin, Goblin, Shaman], [BigGoblin, FatGoblin, Shaman, Shaman]]),
            ]),
            new(22, "mossy-steps", "The Mossy Steps", Arenas.JungleClearingNight, Arenas.JungleGladeMorning,
            [
                new(Level: 3, Edge: -3, "Doctor's Orders", "The goblins keep getting up again, and they smell of herbal tea.",
                    "Old Mossbeard heals the others. Change targets and stop him first.",
                    [[Goblin, Goblin, Druid], [FatGoblin, Shaman, Goblin]], [[Goblin, Goblin, Shaman], [FatGoblin, Goblin, Goblin, Druid]]),
                new(Level: 4, Edge: -8, "Rush Hour", "Four hundred steps, and a goblin coming down every one of them.",
                    "Spinning goblins hit everybody nearby. Let the knight have them.",
                    [[Goblin, Goblin, Goblin], [Goblin, Goblin, Goblin, Druid]],
                    [[FatGoblin, Goblin, Goblin], [FatGoblin, Goblin, Goblin, Goblin, Goblin]]),
                new(Level: 5, Edge: -19, "Choir Practice",
                    "At the top of the stairs the Mumblers are rehearsing. Bring earplugs, and a cook.",
                    "The long chant hits all three of you. Take turns to interrupt it.",
                    [[Goblin, Shaman, Shaman], [FatGoblin, Shaman, Druid]],
                    [[Goblin, Goblin, Shaman], [FatGoblin, BigShaman, Druid]]),
            ]),
            new(23, "banana-throne", "The Banana Throne", Arenas.JungleClearingEvening, Arenas.JungleThrone,
            [
                new(Level: 6, Edge: -12, "An Audience", "His Majesty will see you now. He has not finished eating, but then he never has.",
                    "When the king stops for a snack, stun him.",
                    [[FatGoblin, Goblin, Shaman], [Goblin, Goblin, Goblin, Druid]], [[JungleKing, Goblin, Goblin]]),
                new(Level: 7, Edge: -22, "The Royal Guard", "After last time, the king has hired help. He pays them in peel.",
                    "Drink your potions at the second camp, and arrive with mana to spare.",
                    [[Goblin, Goblin, Shaman], [BigFatGoblin, Goblin, Shaman, Druid]], [[JungleKing, FatGoblin, Goblin]]),
                new(Level: 8, Edge: -35, "Top Banana",
                    "The whole court has turned out. The rest of the pantry, they say, was sent up the mountain.",
                    "The healers first, the king last. Heal up before he starts a food fight.",
                    [[BigFatGoblin, Druid, Druid], [BigFatGoblin, BigFatGoblin, Druid, Druid]], [[JungleKing, BigFatGoblin, Druid, Druid]]),
            ]),
        ],
    };
}
