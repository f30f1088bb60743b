using static Brimvale.Content.Game.Monsters;

namespace Brimvale.Content.Game;

/// <summary>Longer fights against tougher monsters: the region in which mana runs out.</summary>
public static class Shiverpeak
{
    public static readonly RegionTable Region = new(12, "shiverpeak")
    {
        Name = "Shiverpeak",
        Description = "Whatever the king could not eat went up the mountain, to keep. The locals are cold toward visitors.",
        Chest = Chests.Frost,
        Counters =
        [
            new(24, "mitten-pass", "Mitten Pass", Arenas.FrostPass, Arenas.FrostHamlet,
            [
                new(Level: 9, Edge: -14, "Black Tie",
                    "A welcoming committee in evening dress. Nobody has ever been welcomed with a haddock before.",
                    "Pengrunts come in heaps. Spells that hit a circle earn their mana here.",
                    [[Penguin, Penguin, Penguin], [Walrus, Penguin]], [[Penguin, Penguin, Penguin], [Walrus, Penguin, Penguin, Penguin]]),
                new(Level: 10, Edge: -32, "Cold Shoulder",
                    "The snowmen were built facing the wind, and have been looking for somebody to blame.",
                    "A rooted knight cannot help you. Stun the snowman before it asks him to tea.",
                    [[Penguin, Penguin, Snowman], [Walrus, Snowman]],
                    [[Penguin, Snowman, Snowman], [BigPenguin, Penguin, Snowman, Snowman]]),
                new(Level: 11, Edge: -34, "Visiting Hours", "There is a field hospital in the pass. It is not for you.",
                    "Nurse Hoot has medicine for five heals. An interrupted one is spilled all the same.",
                    [[Penguin, Penguin, Owl], [Walrus, Penguin, Snowman]], [[Penguin, Penguin, Snowman], [Walrus, Penguin, Penguin, Owl]]),
            ]),
            new(25, "thin-ice", "Thin Ice", Arenas.FrostPassNight, Arenas.FrostHamletMorning,
            [
                new(Level: 12, Edge: -44, "Heavy Traffic", "The sign says one walrus at a time. Walruses cannot read.",
                    "A Wallop is slow. Shield the knight, or interrupt it.",
                    [[Walrus, Penguin], [Walrus, Snowman, Owl]], [[Penguin, Penguin, Snowman], [BigWalrus, Walrus, Penguin, Penguin]]),
                new(Level: 13, Edge: -50, "Skating Party", "Everybody is out on the pond today, and all of them are spinning.",
                    "Do not hop into a circle that is full of whirling fish.",
                    [[Penguin, Penguin, Penguin], [Penguin, Penguin, Snowman, Owl]],
                    [[Walrus, Snowman], [BigPenguin, Penguin, Penguin, Penguin, Penguin]]),
                new(Level: 14, Edge: -48, "Whiteout", "You cannot see your hand in front of your face. The snowballs can.",
                    "Three casters, three heroes: agree on who interrupts whom.",
                    [[Penguin, Snowman, Snowman], [Walrus, Snowman, Owl]],
                    [[Penguin, Penguin, Owl], [Walrus, BigSnowman, Snowman, Snowman]]),
            ]),
            new(26, "great-icebox", "The Great Icebox", Arenas.FrostPassEvening, Arenas.FrostHall,
            [
                new(Level: 15, Edge: -56, "Shut the Door",
                    "Every ham in the valley is in here, labeled and dated. So is the last group that asked.",
                    "The queen never heals, but she lasts. Spend mana no faster than it returns.",
                    [[Walrus, Penguin, Snowman], [Penguin, Penguin, Penguin, Owl]], [[YetiQueen, Penguin, Penguin]]),
                new(Level: 16, Edge: -57, "Encore", "The queen is giving a recital. Leaving early is treason.",
                    "Her roar stuns everybody. Interrupt it, or put shields up first.",
                    [[BigPenguin, Penguin, Snowman], [Walrus, Snowman, Owl]], [[YetiQueen, BigPenguin, Snowman]]),
                new(Level: 17, Edge: -70, "The Big Thaw", "One shelf is bare. The puddings were sent down below, to be warmed up.",
                    "The nurses first, then the queen. Sir Blubber can wait; he is good at it.",
                    [[BigWalrus, Owl], [Walrus, Walrus, Owl, Owl]], [[YetiQueen, Walrus, Owl, Owl]]),
            ]),
        ],
    };
}
