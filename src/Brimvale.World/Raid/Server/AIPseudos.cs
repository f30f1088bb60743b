/*
 * Holds three fixed lists of display names, one for each kind of hero, which are built once when
 * the class is first used and then shared by all callers. The code here neither picks a name nor
 * remembers which are taken; that is up to the caller. No handle stands in two lists, so names
 * drawn from different lists never clash.
 */
namespace BV.Gameplay;

/// <summary>What AI team-mates call themselves: handles of 3 to 18 characters, such as players would choose.</summary>
public static class AIPseudos
{
    /// <summary>
    /// This list has 47 entries and the other two have 49, so draw an index from the Count of the
    /// list in use: 48 is valid for the others and out of range here.
    /// </summary>
    public static IReadOnlyList<string> knightPseudos { get; } =
    [
        "Sir Clanksalot", "Dame Dented", "TinCanTilda", "Maerwen", "ShieldGoesHere", "Rustbucket_7", "Bramble", "Sir Naps", "HoldMyHelm",
        "Oakhilda", "Big Wendel", "Parry Hotspur", "Knightowl42", "Gorm", "Lady Bonk", "Squeaky Greaves", "Thornwall", "Ironbelle",
        "FirstInLine", "Halbert", "Visor-Down", "Brunhollow", "Sir Prize", "Old Plume", "TauntyAunt", "Edda the Bold", "Pommel_Pete",
        "Wallflower", "Hit Me Instead", "Rowan88", "Dunstable", "Mailbag", "Stoutheart", "Ysolt", "Kettlehat", "Captain Dent",
        "Gauntlet Gwen", "Bulwark Bo", "NotMySword", "Tarquill", "Lancealittle", "Hob", "Ser Bumble", "Greta Grit", "Moat-Goat",
        "Polished Olly", "Aldwin_3rd",
    ];

    /// <summary>
    /// The handles mix plain words with digits, spaces, hyphens and underscores, as in "Page 94" or
    /// "Runa_Rune", so whatever shows or checks a name has to accept these.
    /// </summary>
    public static IReadOnlyList<string> wizardPseudos { get; } =
    [
        "Fizzlewick", "OopsFireball", "Nimue Noodle", "Pointy Hat", "Singed Brows", "Quill", "Hexabelle", "Mana-Banana", "Orrin Ember",
        "StandBackPlease", "Zap", "Mothwing", "Professor Poof", "Runa_Rune", "Cinderella9", "Thistledown", "Wandering Wand", "Ignatia",
        "Page 94", "Snowglobe", "Bartlebolt", "Auntie Arcana", "Sparkwright", "Dusty Tome", "Vesper", "AlmostAFrog", "Merrigold",
        "Static Cling", "Yorrick77", "Candlewax", "Little Meteor", "Ozmund", "Wisp-Whisperer", "Inkfingers", "Tansy Tempest", "Glimmer",
        "NoRefunds", "Elderberry", "Crackle_Pop", "Madam Mumble", "Stargazy", "Fenwick", "Out of Mana", "Pyrowena", "Owlbert",
        "Moonmoth21", "Hocus Crocus", "Sibyl Sizzle", "Grimsby",
    ];

    /// <summary>
    /// A new handle should keep to the length limits above and be absent from all three lists;
    /// nothing in the code checks either.
    /// </summary>
    public static IReadOnlyList<string> cookPseudos { get; } =
    [
        "Tobb", "SoupOfTheDay", "Ladle Lass", "Basil", "Second Helpings", "Nana Nutmeg", "Chef Oof", "Pickle_Rilla", "Dumpling",
        "EatYourGreens", "Marjoram", "Big Biscuit", "Simmer-Down", "Crouton99", "Pan Handler", "Saffronia", "Stewart", "Gravy Train",
        "Odo Oatcake", "Too Much Salt", "Pepperpot", "Whisk Taker", "Mama Mirepoix", "Fig", "Crumbs", "Hotpot Hattie", "Leek Freak",
        "Uncle Umami", "Butterthumbs", "Clove", "Rolling Pim", "Turnip_Up", "Jam Session", "Parsnip Percy", "Lunchbreak", "Bay Leif",
        "Souffle Sue", "Noodle8", "Tasted It First", "Bramley", "Goodwife Gumbo", "Toastmaster", "Sage Advice", "Pudding-Proof",
        "Apron Annie", "Wok On", "Custard", "Hal Apeno", "Seconds4All",
    ];
}
