using BV.CharacterCusto;
using BVModels;

namespace Brimvale.Content.Game;

/// <summary>
/// The first raid: one fight as the wizard, one as the cook, one as the knight. Its monsters hardly hurt, and last until the lesson is
/// over. Heroes take the monsters in turn, so the knight starts on a wave's first and the wizard on its second.
/// </summary>
public static class Tutorial
{
    static readonly RaidArenaScriptable Arena = GroundPlan.Arena("tutorial", scenery: "jungle-clearing", patience: null, mirrored: true);

    // The wizard's goblin must outlive three sparks and a fireball, and fall while the knight's opponent still stands. The cook's first
    // is left alone until the second has fallen, soon after her last lesson; then she has little to do, so it falls quickly.
    static readonly Foe[][] Lessons =
    [
        [Harmless(Monsters.FatGoblin, "first tank", 850), Harmless(Monsters.Goblin, "first rusher", 520)],
        [Harmless(Monsters.FatGoblin, "second tank", 320), Harmless(Monsters.Goblin, "second rusher", 700)],
        [Harmless(Monsters.Goblin, "third rusher", 1020), Harmless(Monsters.Shaman, "third caster", 1020)],
    ];

    static readonly RaidCounterScriptable Counter = new("first-day")
    {
        raidMapID = 31,
        counterName = "First Day",
        counterIcon = "raid-snack-thieves",
        equipmentLevelDropChances = Chests.LevelChances,
        raidGates =
        [
            new()
            {
                gateName = "Trying On Hats",
                gateShortName = "Lesson",
                raidGateIcon = "gate-1",
                gateDescription = "Three careers, three fights, and goblins who have been asked to go easy.",
                gateInfos = RegionTable.Hint("Follow the hand."),
                alliesAILevel = 0,
                knightRewardedChests = [Chests.Welcome], wizardRewardedChests = [Chests.Welcome], cookRewardedChests = [Chests.Welcome],
                raidInstanceScriptables =
                [
                    new FixedRaidInstanceScriptable("tutorial")
                    {
                        // The game falls back on this identifier when a gate names no raid.
                        fixedRaidInstanceID = 3978,
                        raidParts = [.. Waves.Of("tutorial", Lessons).Select(wave => new FixedRaidInstancePartScriptable([Arena], [wave]))],
                    },
                ],
            },
        ],
    };

    public static readonly TutorialDefinition Definition = new(
        new("tutorial")
        {
            raidRegionID = 15,
            regionName = "The Garden Gate",
            regionDescription = "Where the vegetable patch ends and the adventure begins.",
            regionIcon = "region-tanglewood",
            regionBackgroundImage = "map-tanglewood",
            raidCountersSettings = [new(Counter)],
        },
        Careers.Each(Fight),
        [
            Body(CharacterBodyGender.Male, hair: 0, AllHairColors.Blond, AllSkinColors.BeigeLight, EyesColors.Blue),
            Body(CharacterBodyGender.Male, hair: 2, AllHairColors.White, AllSkinColors.Brown, EyesColors.Purple, beard: 1),
            Body(CharacterBodyGender.Female, hair: 7, AllHairColors.Red, AllSkinColors.Beige, EyesColors.Green),
        ],
        Careers.Each(career => EquipmentInstanceSetScriptable.Of(EquipmentSets.Of(career, EquipmentRarity.Common))));

    static CharacterBodyCusto Body(
        CharacterBodyGender gender, int hair, AllHairColors hairColor, AllSkinColors skin, EyesColors eyes,
        int beard = CharacterBodyCusto.Bare) => new()
        {
            Gender = (byte)gender, HairStyleID = hair, FacialHairStyleID = beard, HairColor = (byte)hairColor, SkinColor = (byte)skin,
            EyesColor = (byte)eyes,
        };

    static Foe Harmless(Foe foe, string name, int health) =>
        new(foe.Kind with { Health = health, Attack = 12, Tricks = [] }, $"tutorial {name}");

    /// <summary>The two spells that each career's lesson shows.</summary>
    static NewSpellScriptable[] Taught(CareerType career) => career.Pick<NewSpellScriptable[]>(
        [KnightSpells.Smash, KnightSpells.Charge], [WizardSpells.Fireball, WizardSpells.Meteor], [CookSpells.Soup, CookSpells.FeastPlate]);

    /// <summary>Only the player's hero has a spell, so that the others cannot end the lesson early.</summary>
    static TutorialFight Fight(CareerType played) => new(
        Careers.Each(career =>
        {
            var name = $"tutorial {played} {career}";
            DeckSpellData[] potions = career == played && played == CareerType.Knight ? [new(Potions.Shield, quantity: 1)] : [];
            return Heroes.Hero(name, career, [DeckScriptable.Of(name, Taught(career).Take(career == played ? 1 : 0))],
                new($"{name} potions") { spellsDatas = potions });
        }),
        Careers.Each(career => EquipmentSets.Of(career, EquipmentRarity.Common).PieceFor(EquipmentType.Weapon)),
        DeckScriptable.Of($"tutorial {played} second", Taught(played)));
}
