using Brimvale.Art.Dioramas;
using Brimvale.Art.Figures;
using Brimvale.Engine.Rendering;
using BV.CharacterCusto;

namespace BV.UI;

public sealed partial class CharacterCreation
{
    const int BodyFrame = 0, HairFrame = 3, BeardFrame = 4, GearFrame = 5, StartingEditFrame = HairFrame;
    const float HeroYaw = 168, PanelHeight = 520;

    /// <summary>In metres: the middle of what the view shows, and its height.</summary>
    static readonly Vector2 WholeHero = new(0.95f, 2.2f), HeadOnly = new(1.23f, 1.24f);

    readonly Diorama model = new(new(0, WholeHero.X, 0), WholeHero.Y, pitch: 4);
    readonly SceneNode characterParent = new("Turntable");
    readonly StagedHero hero;
    readonly Image ground = new();
    readonly TabBar editFrames = new();
    readonly RectNode panels = new RectNode().Sized(0, PanelHeight);
    readonly List<(RectNode Node, CharacterBodyGender Gender)> ofOneGender = [];
    readonly Label headGearText = new("", Texts.Heading);
    readonly CharacterCreationCategory[] categoriesButtons = [new("look-male", "look-female")];
    Toggle beardTab = null!;
    Button headGearButton = null!;

    public void SetEditFrame(int frameIndex) => editFrames.Current = frameIndex;

    void Build(float stageHeight)
    {
        Spacing = Gap.Usual;
        model.Stage.Add(characterParent);
        var light = new RectNode { Clips = true }.Fill(14);
        light.Add(Kit.Halo(Theme.Sun, 1300, 0.5f).Centered(Point.Center, 0, 40, 1300, 1300));
        this.With(
            new Turntable(this).Sized(0, stageHeight).With(
                ground, light, model.Inked().Fill(14),
                Kit.IconButton("dice", Theme.Plain, RandomizeCharacterCusto, "Surprise", ButtonSize.Small)
                    .Pinned(Point.BottomRight, Gap.Group)),
            editFrames, panels);
        Add(model.Stage);

        editFrames.AddTab("Body", categoriesButtons[0], Frame(
            Heads(2, 2, 260, i => new(female: i == 1, hair: 2 - i), i => SetGender((CharacterBodyGender)i), custo => custo.Gender),
            Swatches(HeroColors.Skin, 7, Widgets.TouchSize, SetSkinColor, custo => custo.SkinColor)));
        AddFrame("look-eyes", Swatches(
            HeroColors.Eyes, ArchetypeParameters.eyesGridSize.Columns, Side.Usual, SetEyesColor, custo => custo.EyesColor));
        AddFrame("look-face", ForEach(female => Heads(
            FacialExpressions.Length, 3, 240, i => new(female, hair: 0, expression: FacialExpressions[i]),
            SetFacialExpression, _ => facialExpression)));
        AddFrame("look-hair",
            ForEach(female => Heads(
                LookAssets.Hair(female).Count + 1, 6, 132, i => new(female, hair: i - 1),
                i => SetHairStyle(i - 1), custo => custo.HairStyleID + 1)),
            Swatches(HeroColors.Hair, 6, Widgets.TouchSize, SetHairColor, custo => custo.HairColor));
        beardTab = AddFrame("look-beard", Heads(
            LookAssets.Beards.Count + 1, 5, Side.Usual, i => new(female: false, hair: 0, beard: i - 1),
            i => SetFacialHairStyle(i - 1), custo => custo.FacialHairStyleID + 1));
        AddFrame("helmet", HeadGear(), Kit.Paragraph("Just to look at: your very first clothes", Texts.Paper), TryOn());
        editFrames.Changed += _ => BareHeadForHair();
    }

    Toggle AddFrame(string icon, params ReadOnlySpan<RectNode> rows) => editFrames.AddTab(icon, "", Frame(rows));

    /// <summary>All frames share one place, so that nothing moves when another is opened.</summary>
    Column Frame(params ReadOnlySpan<RectNode> rows) => panels.Add(new Column(Gap.Usual).With(rows));

    Column ForEach(Func<bool, RectNode> make)
    {
        var his = make(false);
        var hers = make(true);
        ofOneGender.AddRange([(his, CharacterBodyGender.Male), (hers, CharacterBodyGender.Female)]);
        return new Column().With(his, hers);
    }

    static Grid Heads(
        int count, int columns, float side, Func<int, HeadStudy> make, Action<int> choose, Func<CharacterBodyCusto, int> chosen)
    {
        var grid = new Grid(new(side), new(Gap.Tight)) { Columns = columns };
        for (var i = 0; i < count; i++) grid.Add(new Choice(Mounts.Tile(Theme.Plain), i, choose, chosen, make(i)) { Name = $"Style {i}" });
        return grid;
    }

    static Grid Swatches(
        IReadOnlyList<Vector3> dyes, int columns, float side, Action<int> choose, Func<CharacterBodyCusto, int> chosen)
    {
        var grid = new Grid(new(side), new(Gap.Usual, Gap.Tight)) { Columns = columns };
        foreach (var (i, dye) in dyes.Index())
            grid.Add(new Choice(Frames.Button(Ramp.Around(dye.ToColor())), i, choose, chosen) { Name = $"Colour {i}" });
        return grid;
    }

    Button HeadGear()
    {
        headGearButton = new Button(null, SwitchHideHeadGear) { Name = "Headgear" }.Sized(560, (int)ButtonSize.Usual);
        return headGearButton.With(new Row(Gap.Usual).Fill(0, 0, 0, 12).With(Widgets.Icon("helmet", 84), headGearText));
    }

    Row TryOn() => new Row(Gap.Usual).With([.. Equipments.Select((type, i) =>
        new Choice(Mounts.Tile(Theme.Plain), 1, _ => SetEquipment(i), _ => equipmentsEnabled[i] ? 1 : 0, equipmentIcons[i])
            .Sized(Side.Usual, Side.Usual))]);

    void ShowChoices()
    {
        if (currentCusto is not { } custo) return;
        ground.Picture = Fittings.Card(CurrentCareerType.Ramp);
        foreach (var (node, gender) in ofOneGender) node.Active = gender == CurrentGender;
        foreach (var choice in panels.AllBelow<Choice>(includeInactive: true)) choice.Show(custo);

        foreach (var category in categoriesButtons) category.SetImageForGender(CurrentGender);
        if (!custo.IsMale() && beardTab.IsOn) SetEditFrame(HairFrame);
        beardTab.Active = custo.IsMale();

        headGearButton.Picture = Frames.Button(custo.HideHeadGear ? Theme.Off : Theme.Play);
        headGearText.Text = custo.HideHeadGear ? "Headgear: hidden" : "Headgear: visible";
        for (var i = 0; i < Equipments.Length; i++)
            equipmentIcons[i].Picture = UISettings.Instance!.GetCareerEquipmentSprite(CurrentCareerType, Equipments[i]);
    }

    /// <summary>One of the things to choose from, with a golden frame while it is the chosen one.</summary>
    sealed class Choice : Button
    {
        readonly int index;
        readonly Func<CharacterBodyCusto, int> chosen;
        readonly Image mark = new(Mounts.SquareSelector);
        readonly RectNode? face;

        public Choice(Picture ground, int index, Action<int> choose, Func<CharacterBodyCusto, int> chosen, RectNode? face = null)
            : base(ground, () => choose(index))
        {
            this.index = index;
            this.chosen = chosen;
            this.face = face;
            if (face is not null) Add(face.Fill(8));
            Add(mark.Fill(-8));
        }

        public void Show(CharacterBodyCusto custo)
        {
            mark.Active = chosen(custo) == index;
            (face as HeadStudy)?.Dye(custo);
        }
    }

    /// <summary>A drag across it spins the hero.</summary>
    sealed class Turntable : RectNode, IDraggable
    {
        readonly CharacterCreation view;

        public Turntable(CharacterCreation view)
        {
            this.view = view;
            BlocksTouches = true;
        }

        bool IDraggable.TakesDrag(Vector2 movement) => MathF.Abs(movement.X) > MathF.Abs(movement.Y);
        void IDraggable.BeginDrag() => view.characterRot = view.currentCharacterRot;
        void IDraggable.Drag(Vector2 pixel, Vector2 movement) => view.characterRot -= movement.X * RotationFactor;
        void IDraggable.EndDrag(Vector2 unitsPerSecond) { }
    }
}

/// <summary>A tab's picture that is his or hers.</summary>
public sealed class CharacterCreationCategory(string maleSprite, string femaleSprite) : Image
{
    public void SetImageForGender(CharacterBodyGender gender) =>
        Picture = Icons.Get(gender == CharacterBodyGender.Female ? femaleSprite : maleSprite);
}
