using Brimvale.Art.Figures;
using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;
using BV.CharacterCusto;

namespace Brimvale.Client.Tests.RaidView;

public sealed class LookTests : IDisposable
{
    const int PokingStyle = 3;

    readonly HeadlessRun run = new();
    readonly CharacterAppearance hero =
        Templates.Instantiate(() => CharacterTemplates.Hero(female: false)).Node.Get<CharacterAppearance>()!;

    static HairStylesList Hair => LookAssets.Hair(female: false);

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(PokingStyle, false, PokingStyle, 0)]
    [InlineData(PokingStyle, true, PokingStyle, PokingStyle)]
    [InlineData(42, false, 9, 9)]
    [InlineData(-5, false, -1, null)]
    public void Hair_is_clamped_and_gives_way_to_a_helmet_without_being_forgotten(int chosen, bool hideHelmet, int stored, int? shown)
    {
        var custo = new CharacterBodyCusto { HairStyleID = chosen, HideHeadGear = hideHelmet };
        var helmet = new EquipmentAppearanceScriptable(EquipmentType.HeadGear, Unsculpted)
        {
            incompatibleHairStyles = [Hair.GetHairStyleScriptable(PokingStyle)],
        };

        hero.ApplyCustomization(custo, new() { headGearEquipment = helmet }, CareerType.Knight);

        Assert.Equal((stored, chosen, !hideHelmet), (hero.GetHairStyleID(), custo.HairStyleID, hero.headGearMeshRenderer.Enabled));
        Assert.Equal(shown is { } id ? Hair.GetHairStyleScriptable(id).hairStyleMesh : null, hero.hairMeshRenderer.Enabled
            ? hero.hairMeshRenderer.Asset
            : null);
    }

    [Theory]
    [InlineData(CareerType.Wizard, true)]
    [InlineData(CareerType.Cook, false)]
    public void Only_a_cook_carries_the_accessory_on_the_back_and_a_drink_gives_the_weapon_back(CareerType career, bool inHand)
    {
        EquipmentAppearanceScriptable accessory = new(EquipmentType.Accessory, Unsculpted), weapon = new(EquipmentType.Weapon, Unsculpted);
        hero.ApplyCustomization(new(), new() { accessoryEquipment = accessory, weaponEquipment = weapon }, career);
        Assert.Equal((inHand, !inHand, false),
            (hero.propLeftHandMeshRenderer.Enabled, hero.backpackMeshRenderer.Enabled, hero.bodyChestMeshRenderer.Enabled));
        Assert.Contains("Tried to set a null EquipmentAppearance on BodyTop, reseting.", run.Logged(LogType.Warning));

        hero.GetAnimator().SetTrigger(Parameter.Potion);
        run.RunUntil(() => hero.propRightHandMeshRenderer.Asset != weapon.mesh, 20);
        hero.GetAnimator().SetTrigger(Parameter.SpellStart);
        run.Step();
        Assert.Equal(weapon.mesh, hero.propRightHandMeshRenderer.Asset);
    }

    [Fact]
    public void A_beard_from_an_empty_list_is_no_beard()
    {
        hero.facialHairStylesList = new();
        hero.SetFacialHairStyle(2);
        Assert.Equal((-1, false), (hero.GetFacialHairStyleID(), hero.facialHairMeshRenderer!.Enabled));
    }

    [Fact]
    public void An_expression_blends_in_the_beard_follows_and_the_eyes_blink()
    {
        var face = hero.GetCharacterExpressionBehaviour();
        var head = (SkinnedMeshRenderer)hero.headMeshRenderer;
        var beard = (SkinnedMeshRenderer)hero.facialHairMeshRenderer!;
        face.SetEyesBlink(false);
        face.SetFacialExpression(new() { smileR = 80, expandR = 40, cheeks = 30, blinkR = 100 }, smoothtransition: true);
        run.Run(0.225f);
        Assert.InRange(head.GetShapeWeight(9), 35, 45);
        run.Run(0.5f);
        Assert.Equal([80, 0, 100, 80, 40, 30], new[] { head, beard }.SelectMany(part => ((int[])[9, 13, 14]).Select(part.GetShapeWeight)));

        face.SetEyesBlink(true);
        run.RunUntil(() => head.GetShapeWeight(13) == 100, 6);
        Assert.Equal(100, ((SkinnedMeshRenderer)hero.leftEyeRenderer).GetShapeWeight(13));
        run.Run(0.15f);
        Assert.Equal(0, head.GetShapeWeight(13));
    }

    [Fact]
    public void The_server_knows_every_hair_beard_and_dye_that_can_be_chosen()
    {
        // One may also wear none.
        Knows<AllMaleHairStyles>(HeroShelf.HairNames(female: false).Count + 1);
        Knows<AllFemaleHairStyles>(HeroShelf.HairNames(female: true).Count + 1);
        Knows<AllFacialHairStyles>(HeroShelf.BeardNames.Count + 1);
        Knows<AllSkinColors>(HeroColors.Skin.Count);
        Knows<AllHairColors>(HeroColors.Hair.Count);
        Knows<EyesColors>(HeroColors.Eyes.Count);

        static void Knows<T>(int choices) where T : struct, Enum =>
            Assert.True(choices == Enum.GetValues<T>().Length, $"{typeof(T).Name} must list all {choices}, or the server refuses them.");
    }

    [Fact]
    public void Every_piece_of_the_game_has_a_look_for_both_genders()
    {
        using var game = new RunningGame();
        var looks = GameParametersScriptable.equipmentsAppearanceDictionary;
        Assert.All(SingletonBVAPI.API.objectMapper.All<EquipmentData>(),
            piece => Assert.All(Enum.GetValues<CharacterBodyGender>(), gender =>
                Assert.Equal(piece.Record.EquipmentType, looks.GetEquipmentAppearance(piece.ID, gender)?.equipmentType)));
    }

    /// <summary>The tutorial's goblins, which know no spell, look like all others.</summary>
    [Fact]
    public void A_monster_moves_for_each_of_its_spells() =>
        Assert.All(Authored.Index.Assets<CharacterParametersScriptable>().Where(monster => monster.Look is not null), monster =>
        {
            var view = Templates.Instantiate(() => CharacterTemplates.Monster(monster.Look!.behaviourID));
            var known = monster.combatDecks.SelectMany(deck => deck.spellsDatas).Select(entry => entry.spell);
            Assert.Empty(known.Except(view.animOnSpells.Select(entry => entry.spell)).Select(spell => spell!.name));
        });

    static ModelAsset Unsculpted => new(() => throw new InvalidOperationException("Nothing is sculpted without a window."));
}
