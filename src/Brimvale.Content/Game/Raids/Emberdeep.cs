using static Brimvale.Content.Game.Monsters;

namespace Brimvale.Content.Game;

/// <summary>Short, fierce fights: the region in which the wrong first target costs a hero.</summary>
public static class Emberdeep
{
    public static readonly RegionTable Region = new(13, "emberdeep")
    {
        Name = "Emberdeep",
        Description = "Under the volcano somebody is cooking the valley's last supplies, and by the smell of it they were done on Tuesday.",
        Chest = Chests.Ember,
        Counters =
        [
            new(27, "cinder-mine", "Cinder Mine", Arenas.EmberMine, Arenas.EmberGrotto,
            [
                new(Level: 18, Edge: -54, "Clocking In", "The morning shift has brought its toasting forks. You are the toast.",
                    "Imps hit hard and fall fast. Stun the crowd, then burn it down.",
                    [[Imp, Imp, Imp], [Golem, Imp, Imp]], [[Golem, Imp, Imp, Imp], [BigImp, Imp, Imp, Imp]]),
                new(Level: 19, Edge: -67, "Safety Last", "Days since the last explosion: the sign has melted.",
                    "Sizzlewicks are the fiercest casters there are, and the frailest.",
                    [[Imp, Imp, Salamander], [Golem, Salamander, Imp]],
                    [[Imp, Salamander, Salamander], [Golem, Imp, Salamander, Salamander]]),
                new(Level: 20, Edge: -77, "Routine Maintenance", "Whatever you break down here, a mole comes along and mends.",
                    "Doc Soot hides behind the golems. Leap, charge or throw things.",
                    [[Imp, Imp, Mole], [Golem, Imp, Salamander]], [[Imp, Imp, Salamander], [Golem, Golem, Imp, Mole]]),
            ]),
            new(28, "hot-works", "The Hot Works", Arenas.EmberMineTeal, Arenas.EmberGrottoViolet,
            [
                new(Level: 21, Edge: -66, "Heavy Industry", "This is where the golems are made, mostly by accident.",
                    "Slagbellies spin too. Nobody but the knight belongs next to one.",
                    [[Golem, Imp, Imp], [Golem, Salamander, Mole]], [[Imp, Imp, Salamander], [BigGolem, Golem, Salamander]]),
                new(Level: 22, Edge: -80, "Overtime", "Nobody goes home until the heroes are done. Medium rare will do.",
                    "Five at once: gather them up, and keep the big spells for that wave.",
                    [[Imp, Imp, Imp, Imp], [Imp, Imp, Salamander, Mole]], [[Golem, Imp, Salamander], [Imp, Imp, Imp, Imp, Salamander]]),
                new(Level: 23, Edge: -90, "Fire Drill", "This is not a drill. Well, that one is. The rest is fire.",
                    "The chief's long chant can end a wounded group. Never let it finish.",
                    [[Imp, Salamander, Salamander], [Golem, Salamander, Mole]], [[Imp, Imp, Imp, Mole], [Golem, Imp, BigSalamander, Mole]]),
            ]),
            new(29, "big-oven", "The Big Oven", Arenas.EmberMineAmber, Arenas.EmberForge,
            [
                new(Level: 24, Edge: -77, "Preheating", "The Baron has laid the table for three. There are no chairs, only a roasting tin.",
                    "He has all the king's tricks, and he spins. Save the stuns for his snack and his roar.",
                    [[Golem, Imp, Salamander], [Imp, Imp, Imp, Mole]], [[OvenLord, Golem]]),
                new(Level: 25, Edge: -81, "Too Many Cooks", "The kitchen staff have been told that whoever catches you gets the crackling.",
                    "Clear the helpers quickly: the cook cannot heal through all of it.",
                    [[BigImp, Imp, Salamander], [BigGolem, Salamander, Mole]], [[OvenLord, Imp, Imp, Imp]]),
                new(Level: 26, Edge: -80, "Well Done", "The last pudding in Brimvale is in that oven. Go and get it out.",
                    "Everything you know, in the right order. Good luck, and mind your eyebrows.",
                    [[Golem, Mole, Mole], [Golem, Golem, Mole, Mole]], [[OvenLord, Mole, Mole]]),
            ]),
        ],
    };
}
