using BVModels;
using static BV.Gameplay.SpellEffect.StatisticList;
using static BVModels.EquipmentRarity;

namespace Brimvale.Content.Game;

/// <summary>
/// A career's sets, from common to legendary. A bonus counts once for every worn piece, so up to six times. A new set goes to the end of
/// its career's list, because the places there make the identifiers.
/// </summary>
public static class EquipmentSets
{
    static readonly SetRow[] Knight =
    [
        new(Common, "squire", "Eager Squire", "Polished every night, by somebody who means it.", [new(HealthPercent, 1, 0.5)],
        [
            ("Plumed Helmet", "The feather makes you look taller."), ("Shiny Breastplate", "You will grow into it."),
            ("Steel Mittens", "Joined by a string, so that they stay a pair."), ("Squeaky Boots", "Nobody has ever been ambushed by you."),
            ("Honest Sword", "The pointy end is marked."), ("Star Shield", "The star was for good attendance."),
        ]),
        new(Uncommon, "jungle", "Beetle Guard", "The beetle had outgrown it and was glad to see it used.", [new(ArmorPercent, 1, 1)],
        [
            ("Horned Shell", "Mind the doorways."), ("Carapace", "Do not fall on your back in this."),
            ("Pincer Gloves", "No jar has ever resisted."), ("Scuttlers", "The other four are spares."),
            ("Thorn Axe", "Water it weekly."), ("Wing Case", "Hums when it is happy."),
        ]),
        new(Rare, "frost", "Polar Patrol", "Lined with fur and good intentions. Gives its wearer a healthy appetite.",
            [new(AdditionalHealPercent, 1, 0.5)],
        [
            ("Frosthorn Helm", "Never lick it."), ("Glacier Plate", "Gives way by an inch a year."),
            ("Fur Gauntlets", "A warm handshake, at last."), ("Snow Stompers", "Leave very impressive tracks."),
            ("Ice Breaker", "Starts and ends conversations."), ("Snowflake Shield", "No two dents are alike."),
        ]),
        new(Epic, "ember", "Dragon's Doorman", "Your name is not on the list.", [new(LifeStealPercent, 1, 0.5)],
        [
            ("Smoldering Visor", "Does the glaring for you."), ("Furnace Plate", "Dries socks in seconds."),
            ("Coal Fists", "Ask before you pat anybody."), ("Lava Waders", "Rated for knee-deep."),
            ("Flame Blade", "Slices and toasts in one go."), ("Furnace Door", "The furnace would like it back."),
        ]),
        new(Legendary, "royal", "Sunday Best", "For coronations, parades and very important goblins.",
            [new(CoolDownReduction, 1, 0.5), new(HealthPercent, 1, 0.5)],
        [
            ("Parade Helmet", "The plume has its own valet."), ("Gilded Breastplate", "Foes stop to check their hair in it."),
            ("White Gloves", "Find dust on any dragon."), ("Golden Greaves", "Mud steps aside."),
            ("The Good Sword", "Usually kept for guests."), ("Family Crest", "A lion, asking for seconds."),
        ]),
    ];

    static readonly SetRow[] Wizard =
    [
        new(Common, "apprentice", "Late Apprentice", "Put on while running.", [new(ManaPercent, 1, 1)],
        [
            ("Pointy Hat", "The stars are sewn on. For now."), ("Slept-in Robe", "The pockets go on rather a long way."),
            ("Inky Cuffs", "Half the exam is still on them."), ("Library Slippers", "Shh."),
            ("Crystal Crook", "Also fetches things from high shelves."), ("Overdue Spell Book", "The fine is the real curse."),
        ]),
        new(Uncommon, "jungle", "Toadstool Scholar", "Grown, not sewn. Does its best thinking in the damp.",
            [new(ManaRegenerationPercent, 1, 0.5)],
        [
            ("Thinking Cap", "Not edible. Somebody checked."), ("Moss Robe", "Greener on the north side."),
            ("Green Fingers", "Everything you touch needs mowing."), ("Root Boots", "Do not stand still for long."),
            ("Budding Branch", "Shows a lot of promise."), ("Firefly Jar", "They work in shifts."),
        ]),
        new(Rare, "frost", "Northern Lights", "In this cold, one learns to say spells quickly.", [new(CastTimeReduction, 2, 1)],
        [
            ("Bobble Hood", "The power is in the bobble."), ("Midnight Coat", "Six months long."),
            ("Aurora Mittens", "Wave, and the sky waves back."), ("Powder Boots", "Crunch even on carpet."),
            ("Icicle Staff", "Keep away from fireballs, including your own."), ("Snow Globe", "The village inside would like you to stop."),
        ]),
        new(Epic, "ember", "Playing with Fire", "Everything your mother warned you about, with a collar.",
            [new(CriticalChance, 8, 4), new(CriticalDamage, 10, 10)],
        [
            ("Candle Hat", "For reading in bed, once."), ("Crimson Robe", "It was white on Monday."),
            ("Singed Gloves", "Each scorch is a lesson ignored."), ("Hotfoot Shoes", "You will not be late again."),
            ("Brazier Staff", "Chestnuts on request."), ("Ember Orb", "Foretells warm weather."),
        ]),
        new(Legendary, "royal", "Star of the Show", "For my next trick I shall need a volunteer goblin.",
            [new(CoolDownReduction, 1, 0.5), new(PowerPercent, 1, 0.5)],
        [
            ("Top of the Class", "These stars are real."), ("Gala Robe", "Billows without any wind."),
            ("Conjurer's Gloves", "Nothing up this sleeve but a meteor."), ("Spotlight Shoes", "Always find their mark."),
            ("Golden Crook", "Has been known to take a bow."), ("First Edition", "Signed by the spells."),
        ]),
    ];

    static readonly SetRow[] Cook =
    [
        new(Common, "kitchen", "Kitchen Hand", "Everybody starts with the potatoes.", [new(ManaRegenerationPercent, 1, 0.5)],
        [
            ("Puffy Hat", "Rises in a warm room."), ("Orange Apron", "A complete record of the week's menu."),
            ("Rolled Sleeves", "Now it is serious."), ("Kitchen Clogs", "Proof against dropped turnips."),
            ("Frying Pan", "Non-stick, for all that it hits."), ("Spare Lid", "Fits no known pot."),
        ]),
        new(Uncommon, "jungle", "Fruit Salad", "Five a day, worn all at once.", [new(HealthPercent, 1, 1)],
        [
            ("Pineapple Hat", "Goes with everything but pizza."), ("Loud Shirt", "Can be heard over a roar."),
            ("Peeling Gloves", "Come off in one long curl."), ("Banana Sandals", "Surprisingly good grip."),
            ("Wooden Spoon", "Stirs soups and crowds."), ("Half a Coconut", "Find the other and you have a horse."),
        ]),
        new(Rare, "frost", "Just Desserts", "Served quickly, before it runs.", [new(CastTimeReduction, 2, 1)],
        [
            ("Soft Swirl", "Keeps a cool head."), ("Mint Jacket", "With chips on the shoulders."),
            ("Wafer Cuffs", "Please stop nibbling them."), ("Sorbet Boots", "Refreshing between courses."),
            ("Giant Scoop", "One is enough. Have two."), ("Sundae", "Available all week."),
        ]),
        new(Epic, "ember", "Grill Master", "Stand back. No, further.", [new(PowerPercent, 1, 0.5)],
        [
            ("Smoke Goggles", "The eyebrows are a memory."), ("Leather Apron", "Says \"Heal the Cook\"."),
            ("Oven Mitts", "Have shaken hands with a volcano."), ("Coal Walkers", "Done on both sides."),
            ("Flaming Skewer", "Serves forty."), ("Secret Sauce", "The secret is more pepper."),
        ]),
        new(Legendary, "royal", "Five Stars", "Booked solid until next spring.",
            [new(CoolDownReduction, 1, 0.5), new(ManaRegenerationPercent, 1, 0.5)],
        [
            ("Hundred-Pleat Hat", "One for each way to cook an egg."), ("Spotless Whites", "Gravy would not dare."),
            ("Plating Gloves", "For moving one pea slightly left."), ("Silent Service", "You were not there a moment ago."),
            ("Golden Pan", "Omelettes turn themselves."), ("Silver Cloche", "Whatever is under it, they gasp."),
        ]),
    ];

    public static readonly AllEquipmentSetsScriptable All = new("equipment sets")
    {
        knightEquipmentSetScriptables = Assets(CareerType.Knight, Knight),
        wizardEquipmentSetScriptables = Assets(CareerType.Wizard, Wizard),
        cookEquipmentSetScriptables = Assets(CareerType.Cook, Cook),
    };

    public static EquipmentSetScriptable Of(CareerType career, EquipmentRarity rarity) =>
        All.SetsOf(career).First(set => set.equipmentSetBaseRarity == rarity);

    static EquipmentSetScriptable[] Assets(CareerType career, SetRow[] rows) =>
        [.. rows.Select((row, place) => row.ToAsset(career, place))];
}
