using static Brimvale.Content.Authoring.Element;
using static Brimvale.Content.Game.MonsterSpells;

namespace Brimvale.Content.Game;

/// <summary>A monster that can stand in a wave: its row of the table, and the asset made from it.</summary>
public sealed class Foe(Monster kind, string? name = null, [CallerFilePath] string file = "")
{
    public Monster Kind { get; } = kind;
    public CharacterParametersScriptable Parameters { get; } = kind.ToParameters(name ?? kind.Key, file);
}

/// <summary>
/// Three families with the same five roles. Tanglewood's are the measure; Shiverpeak's are tougher and hold heroes up;
/// Emberdeep's are frailer and hit harder.
/// </summary>
public static class Monsters
{
    /// <summary>Every one that is written down here, elites too.</summary>
    public static IEnumerable<Foe> All => typeof(Monsters).GetFields().Select(row => row.GetValue(null)).OfType<Foe>();

    public static readonly Foe Goblin = new(new(1, "goblin", "Snack Goblin", Jungle, Role.Rusher)
    {
        Size = (120, 40), Health = 1030, Attack = 44, Tricks = [StrongHit, new(Whirl, From: 3)],
        Description = "Small, quick and always between meals. Runs at whoever looks softest, so knights should look delicious.",
    });

    public static readonly Foe FatGoblin = new(new(2, "fat-goblin", "Potbelly", Jungle, Role.Tank)
    {
        Size = (180, 60), Health = 1700, Armor = 25, Attack = 83, Tricks = [HeavyHit, new(Bonk, From: 4)],
        Description = "Ate the stew, kept the pot. Takes ages to knock over, so deal with his friends first.",
    });

    public static readonly Foe Shaman = new(new(3, "shaman", "Mumbler", Jungle, Role.Caster)
    {
        Size = (160, 40), Health = 940, Attack = 44, Tricks = [Bolt, new(BoltAll, From: 3), new(Cage, From: 6)],
        Description = "Nobody knows what is behind the mask, including the Mumbler. The long chants hurt everybody: interrupt them.",
    });

    public static readonly Foe Druid = new(new(4, "druid", "Old Mossbeard", Jungle, Role.Healer)
    {
        Size = (210, 45), Health = 1030, Attack = 33, Tricks = [GreatHeal, BoltAll, new(HealAll, From: 5)],
        Description = "Believes that every goblin deserves a second chance, and a third. Stop him first.",
    });

    public static readonly Foe JungleKing = new(new(5, "jungle-king", "King Bananas", Jungle, Role.Boss)
    {
        Size = (360, 110), Health = 6700, Armor = 15, Attack = 182, Tricks = [Punch, Barrage, Feast, new(Roar, From: 7)],
        Description = "Taxes the jungle in fruit and spends it all on lunch. Keep a stun for his snack breaks.",
    });

    public static readonly Foe Penguin = new(new(6, "penguin", "Pengrunt", Frost, Role.Rusher)
    {
        Size = (110, 40), Health = 1110, Armor = 8, Attack = 40, Tricks = [StrongHit, Whirl],
        Description = "Dressed for dinner and armed with it. When the fish starts spinning, stand somewhere else.",
    });

    public static readonly Foe Walrus = new(new(7, "walrus", "Sir Blubber", Frost, Role.Tank)
    {
        Size = (190, 65), Health = 1810, Armor = 35, Attack = 83, Tricks = [HeavyHit, Bonk],
        Description = "A retired admiral who kept the anchor. Will tell you about it, then show you.",
    });

    public static readonly Foe Snowman = new(new(8, "snowman", "Grumpy Flurry", Frost, Role.Caster)
    {
        Size = (170, 45), Health = 1090, Attack = 40, Tricks = [Bolt, BoltAll, Cage],
        Description = "Somebody gave him those eyebrows and he has lived up to them. Freezes knights to the spot.",
    });

    public static readonly Foe Owl = new(new(9, "owl", "Nurse Hoot", Frost, Role.Healer)
    {
        Size = (160, 45), Health = 1030, Attack = 40, Might = 10, Tricks = [GreatHeal, HealAll, BoltAll],
        Description = "Works nights. Heals the whole ward at once, unless visitors make a fuss.",
    });

    public static readonly Foe YetiQueen = new(new(10, "yeti-queen", "Queen Brrrunhild", Frost, Role.Boss)
    {
        Size = (370, 110), Health = 6910, Armor = 25, Attack = 177, Tricks = [Punch, Barrage, Roar, Cage],
        Description = "Keeps everything she has ever been given, frozen, including the guests. Her aria stuns the whole house.",
    });

    public static readonly Foe Imp = new(new(11, "imp", "Cinder Imp", Ember, Role.Rusher)
    {
        Size = (115, 40), Health = 920, Attack = 50, Might = 10, Tricks = [StrongHit, Whirl],
        Description = "Thinks that everything is better toasted. Goes out quickly, but never comes alone.",
    });

    public static readonly Foe Golem = new(new(12, "golem", "Slagbelly", Ember, Role.Tank)
    {
        Size = (210, 70), Health = 1580, Armor = 45, Attack = 87, Might = 10, Tricks = [HeavyHit, Bonk, Whirl],
        Description = "What was left at the bottom of the oven, with opinions. Only the knight should stand next to it.",
    });

    public static readonly Foe Salamander = new(new(13, "salamander", "Sizzlewick", Ember, Role.Caster)
    {
        Size = (160, 40), Health = 870, Attack = 47, Might = 20, Tricks = [Bolt, BoltAll],
        Description = "The forge's safety officer. The goggles are the only part of the job that he understood.",
    });

    public static readonly Foe Mole = new(new(14, "mole", "Doc Soot", Ember, Role.Healer)
    {
        Size = (140, 45), Health = 970, Armor = 15, Attack = 36, Tricks = [GreatHeal, HealAll, BoltAll],
        Description = "Cannot see his patients and oils them all alike. Annoyingly, it works.",
    });

    public static readonly Foe OvenLord = new(new(15, "oven-lord", "Baron Burnt", Ember, Role.Boss)
    {
        Size = (390, 115), Health = 6700, Armor = 25, Attack = 182, Might = 5, Tricks = [Punch, Barrage, Roar, Whirl, Feast],
        Description = "Has never once been taken off the heat in time. Stole the valley's pantry to cook it all to charcoal.",
    });

    public static readonly Foe BigGoblin = new(Goblin.Kind.Elite("Snack Captain"));
    public static readonly Foe BigFatGoblin = new(FatGoblin.Kind.Elite("Cauldronbelly"));
    public static readonly Foe BigShaman = new(Shaman.Kind.Elite("Head Mumbler"));
    public static readonly Foe BigPenguin = new(Penguin.Kind.Elite("Emperor Pengrunt"));
    public static readonly Foe BigWalrus = new(Walrus.Kind.Elite("Lord High Blubber"));
    public static readonly Foe BigSnowman = new(Snowman.Kind.Elite("Furious Blizzard"));
    public static readonly Foe BigImp = new(Imp.Kind.Elite("Shift Manager"));
    public static readonly Foe BigGolem = new(Golem.Kind.Elite("Old Clinker"));
    public static readonly Foe BigSalamander = new(Salamander.Kind.Elite("Chief Sizzlewick"));
}
