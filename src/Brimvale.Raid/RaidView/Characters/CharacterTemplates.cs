using Brimvale.Art.Effects;
using Brimvale.Art.Figures;
using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;
using BV.CharacterCusto;

namespace BV;

/// <summary>Builds the views of heroes and monsters: the view's node, below it the body with figure and animator.</summary>
public static class CharacterTemplates
{
    /// <summary>Long enough to see the fall, short enough not to litter the fight.</summary>
    const float CorpseSeconds = 2.2f;
    const float TeleportSeconds = 0.5f;
    /// <summary>Bodies are thinner than the circles that keep them apart, and thumbs are thick.</summary>
    const float TapWidth = 2.4f;
    /// <summary>Hats and horns reach this far above a body, and its life bar must not lie on them.</summary>
    const float HeadRoom = 0.55f;

    /// <summary>From the middle between both; the right one lies opposite.</summary>
    static readonly Vector3 LeftEyePosition = new(0.12f, 0, 0);

    static readonly CareerType[] Careers = [CareerType.Knight, CareerType.Wizard, CareerType.Cook];
    static readonly Lazy<HeroAnimOnSpell[][]> HeroSpells = new(BakeHeroSpells);

    /// <summary>Gives a character of the raid its view; a hero's is dressed as its team-mate says.</summary>
    public static void Show(Gameplay.Character character, Node parent)
    {
        var mate = character.IsTeamHero ? character.api.gameScheduler.teamMates[character.characterID] : null;
        var body = mate?.characterBodyCusto;
        var view = Templates.Instantiate(
            () => mate is not null ? Hero(female: body is { Gender: not 0 }) : Monster(character.behaviourID), parent);
        if (body is not null)
        {
            var worn = EquipmentAppearanceSet.FromData(mate!.equipmentAppearanceSetData, body.GetGender());
            view.Node.Get<CharacterAppearance>()?.ApplyCustomization(body, worn, (CareerType)mate.role);
        }
        view.Initialize(character);
    }

    /// <summary>Undressed: its <see cref="CharacterAppearance"/> is waiting for a look.</summary>
    public static CharacterBehaviour Hero(bool female)
    {
        var view = View(female ? "Heroine" : "Hero", ArchetypeParameters.KindOf(CareerType.Knight, female), new(), scale: 1);
        var figure = view.Body.Figure;
        var spells = HeroSpells.Value;
        view.heroCharacterIcons = Array.ConvertAll(Careers, career => $"hero-{ArchetypeParameters.ArtNameOf(career)}");
        view.swordVFXAnchor = view.staffVFXAnchor = view.panVFXAnchor = figure.NodeAt(Socket.WeaponTip);
        view.knightSpellAnims = spells[0];
        view.wizardSpellAnims = spells[1];
        view.cookSpellAnims = spells[2];
        view.disappearDuration = TeleportSeconds;
        view.beamUpVFXPrefab = CommonEffects.BeamUp;
        view.beamDownVFXPrefab = CommonEffects.BeamDown;
        view.autoAttackProjectileVFX = SpellLooks.KnightAttack;
        Dress(view, female);
        view.renderers = [.. figure.Node.AllBelow<MeshRenderer>()];
        return view;
    }

    public static CharacterBehaviour Monster(int behaviourID)
    {
        var template = MonsterTemplate.Of(behaviourID);
        var view = View(template.Look.Figure, template.Kind, new(template.Controller), template.Look.Scale);
        var part = view.Body.Figure.AddPart();
        part.Asset = template.Body;
        view.behaviourID = behaviourID;
        view.characterIcon = template.Look.Portrait.Name;
        view.animOnSpells = template.Spells;
        view.renderers = [part];
        view.enemyWeaponVFXAnchor = view.Body.Figure.NodeAt(Socket.WeaponTip);
        view.Node.Attach(new MonsterMood(view, part));
        view.delayBeforeDisappearance = CorpseSeconds;
        view.autoAttackProjectileVFX = template.Throws ? SpellLooks.MonsterThrow : SpellLooks.MonsterBlow;
        view.Body.Appear();
        return view;
    }

    /// <summary>Makes in the background all that this hero's view will show.</summary>
    public static Task Preload(TeamMate hero) => hero.characterBodyCusto is { } body
        ? Preload((CareerType)hero.role, body, EquipmentAppearanceSet.FromData(hero.equipmentAppearanceSetData, body.GetGender()))
        : Task.CompletedTask;

    public static Task Preload(CareerType career, CharacterBodyCusto body, EquipmentAppearanceSet worn)
    {
        var female = !body.IsMale();
        var hair = LookAssets.Hair(female).hairStyleScriptables;
        ModelAsset?[] models =
        [
            LookAssets.Head(female), LookAssets.Eye(female, left: true), LookAssets.Eye(female, left: false),
            hair[0].hairStyleMesh, hair.ElementAtOrDefault(body.HairStyleID)?.hairStyleMesh,
            LookAssets.Beards.hairStyleScriptables.ElementAtOrDefault(body.FacialHairStyleID)?.hairStyleMesh,
            worn.headGearEquipment?.mesh, worn.topEquipment?.mesh, worn.handsEquipment?.mesh, worn.bottomEquipment?.mesh,
            worn.weaponEquipment?.mesh, worn.accessoryEquipment?.mesh,
            .. ArchetypeParameters.characterProps.Select(prop => prop.mesh),
        ];
        var clips = Workers.Run(() => (HeroSpells.Value, ArchetypeParameters.KindOf(career, female)));
        return Task.WhenAll([clips, .. models.OfType<ModelAsset>().Select(model => model.Load())]);
    }

    static CharacterBehaviour View(string name, FigureKind kind, Animator animator, float scale)
    {
        var node = new SceneNode(name);
        var figure = Figure.Create(kind);
        node.Add(figure.Place).LocalScale = new(scale);
        var body = figure.Node.Attach(new CharacterBody(figure, figure.Node.Attach(animator), scale));
        return node.Attach(new CharacterBehaviour(body)
        {
            animator = animator,
            scalp = figure.NodeAt(Socket.Crown),
            UITargetBounds = new Vector3(kind.Radius * TapWidth, kind.Height, kind.Radius * TapWidth) * scale,
            UIWorldLifeBarOffset = Vector3.UnitY * HeadRoom,
            autoAttackAnimationDelay = CharacterAnimations.MillisecondsToStrike(kind),
        });
    }

    static void Dress(CharacterBehaviour view, bool female)
    {
        var figure = view.Body.Figure;
        var head = figure.AddPart();
        var beard = female ? null : figure.AddPart();
        head.Asset = LookAssets.Head(female);
        SkinnedMeshRenderer leftEye = figure.AddPart(), rightEye = figure.AddPart();
        var face = view.Node.Attach(new CharacterExpressionBehaviour(head, beard)
        {
            eyeTransforms = [PlaceEye(leftEye, left: true), PlaceEye(rightEye, left: false)],
        });
        var appearance = view.Node.Attach(new CharacterAppearance(figure, view.animator!, face)
        {
            headMeshRenderer = head, leftEyeRenderer = leftEye, rightEyeRenderer = rightEye,
            hairMeshRenderer = figure.AddPart(), facialHairMeshRenderer = beard,
            hairStylesList = LookAssets.Hair(female), facialHairStylesList = female ? null : LookAssets.Beards,
            headGearMeshRenderer = figure.AddPart(), bodyChestMeshRenderer = figure.AddPart(),
            bodyGlovesMeshRenderer = figure.AddPart(), bodyGreavesMeshRenderer = figure.AddPart(),
            propRightHandMeshRenderer = figure.AddPart(), propLeftHandMeshRenderer = figure.AddPart(),
            backpackMeshRenderer = figure.AddPart(),
        });
        face.SetGender(female ? CharacterBodyGender.Female : CharacterBodyGender.Male);
        appearance.SetCareerType(CareerType.Knight);
        view.Node.Attach(new HeroMood(view, face));

        SceneNode PlaceEye(SkinnedMeshRenderer eyeball, bool left)
        {
            eyeball.Asset = LookAssets.Eye(female, left);
            var place = new SceneNode("Eye") { LocalPosition = left ? LeftEyePosition : -LeftEyePosition };
            return figure.NodeAt(Socket.Eyes).Add(place).Attach(new Eye(eyeball, head)).Place;
        }
    }

    static HeroAnimOnSpell[][] BakeHeroSpells()
    {
        var book = Authored.Index.Assets<SpellBookScriptable>().First();
        return [.. Careers.Zip([book.knightSpells, book.wizardSpells, book.cookSpells],
            (career, spells) => Array.ConvertAll(spells, spell =>
            {
                var (start, loop, end) = HeroShelf.Spell(ArchetypeParameters.ArtNameOf(career), spell.name);
                return new HeroAnimOnSpell(spell, start, loop, end);
            }))];
    }
}
