using Brimvale.Art.Dioramas;
using BV.CharacterCusto;

namespace BV.UI;

/// <summary>How the showroom is framed: its slide from the window's middle, its scale, and how far the dusk closes in around it.</summary>
public readonly record struct CameraAnchor(Vector2 position, float scale, float vignette)
{
    public static CameraAnchor Lerp(CameraAnchor from, CameraAnchor to, float t) =>
        new(Vector2.Lerp(from.position, to.position, t), float.Lerp(from.scale, to.scale, t), float.Lerp(from.vignette, to.vignette, t));
}

/// <summary>
/// The player's hero on his terrace, behind the pages. Only he is drawn in every frame; the terrace is a still picture of its own.
/// So a framing is a slide and a scale of both, not a move of a camera.
/// </summary>
public sealed class Showroom : RectNode
{
    const float MotionSeconds = .35f, HeroYaw = 168, Horizon = .45f;
    const int SettlingFrames = 20;

    static readonly Dictionary<string, CameraAnchor> CameraAnchors = new()
    {
        ["Home"] = new(new(0, 60), 1, 0),
        ["Default"] = new(new(0, 180), 1, 1),
        ["SpellsView"] = new(new(0, 270), 1, 1),
        ["EquipmentsView"] = new(new(0, 270), 1, 1),
        ["EquipmentsExpanded"] = new(new(0, 420), 1, 1),
    };

    static readonly SavedInt LastGender = new("Showroom-Gender");

    readonly RectNode set = new RectNode().Sized(1080, 1440);
    readonly Image idleBackground = new(Backdrops.Valley), vignette = new(Fittings.Vignette);
    readonly Diorama model = new(new(0, 1.05f, 0), 2.7f, pitch: 8);
    readonly RectNode heroView;
    readonly StagedHero hero;
    CameraAnchor target = CameraAnchors["Home"];
    Tween? motion;
    int changedInFrame;

    public Showroom() : base(nameof(Showroom))
    {
        Clips = true;
        Add(model.Stage);
        hero = new(model.Stage, HeroYaw);
        heroView = model.Inked().Centered(Point.Center, 0, 104, 720, 896);
        idleBackground.AnchorMin = new(0, -Horizon / (1 - Horizon));
        this.With(
            // Every layer costs a software renderer milliseconds, so the sky ends where the floor hides it.
            new RectNode { Clips = true, AnchorMin = new(0, Horizon) }.With(idleBackground),
            set.With(
                new RectNode { Clips = true }.At(Point.Center, 0, 260, 900, 680).With(
                    Kit.Halo(Theme.Play.Base, 1000, .4f).Centered(Point.Center, 0, -120, 1000, 1000)),
                TerraceStudio.Instance.Picture(),
                new Image(Mounts.Glow) { Tint = Theme.Ink }.Centered(Point.Center, 6, -232, 460, 110)),
            vignette,
            new RectNode().Sized(1080, 1440).With(heroView),
            new Motes(14, Theme.Sun).Fill(0, 300, 0, 600));
    }

    /// <summary>Null where no hero is shown.</summary>
    public static Showroom? Instance => field.Exists() ? field : field = Find.First<Showroom>();

    public PagesLayout? pagesLayout { get; set; }

    /// <summary>A full screen hides him, and he holds still.</summary>
    public bool IsCovered { get; set; }

    public CharacterAppearance? currentCharacterAppearance => hero.Appearance;

    /// <summary>Ends when the workers have made all that the hero and his terrace need.</summary>
    public Task Sculpted { get; private set; } = Task.CompletedTask;

    /// <summary>Begins in the background what it showed last, while the server is still being asked what it will show.</summary>
    public static void Prepare()
    {
        TerraceStudio.Sculpt();
        CharacterTemplates.Preload(TerraceStudio.Career, new() { Gender = (byte)LastGender.Value }, new());
    }

    /// <param name="listenToMetaGameEvents">False: the caller dresses the hero.</param>
    public void InitShowRoom(bool listenToMetaGameEvents)
    {
        var events = SingletonBVAPI.Events;
        if (listenToMetaGameEvents)
            this.Follow(RefreshCharacter, events.careerChanged, events.characterLoaded, events.characterCustoChanged,
                events.equipmentInstanceWorn);
    }

    public void RefreshCharacter()
    {
        var profile = BVCharacterController.Instance;
        if (profile.GetCharacterCusto() is not { } body)
        {
            EngineLog.Error("Showroom.RefreshCharacter. null characterBodyCusto");
            return;
        }
        var career = profile.character!.CurrentActiveCareerType;
        LastGender.Value = body.Gender;
        RefreshCharacterWithData(
            career, body,
            EquipmentAppearanceSet.FromData(profile.EquipmentController.GetEquipmentAppearanceSetOfCareer(career), body.GetGender()));
    }

    public void RefreshCharacterWithData(CareerType careerType, CharacterBodyCusto characterBodyCusto, EquipmentAppearanceSet worn)
    {
        changedInFrame = Time.FrameCount;
        idleBackground.Picture = UISettings.Instance!.GetCharacterPrefab(careerType).idleBackground;
        Sculpted = Task.WhenAll(hero.Dress(careerType, characterBodyCusto, worn), TerraceStudio.Instance.Dress(careerType));
    }

    /// <summary>A name that no framing bears does nothing.</summary>
    public void GoToCameraAnchor(string? anchorName, bool quickLerp)
    {
        if (anchorName is null || !CameraAnchors.TryGetValue(anchorName, out var end)) return;
        var start = target;
        motion = Tween.Run(this, nameof(target), MotionSeconds, t => target = CameraAnchor.Lerp(start, end, t)).Eased(Ease.OutCubic);
        if (quickLerp) motion.Complete();
    }

    public void GoToPageAnchor(int pageIndex, bool quickLerp) => GoToCameraAnchor(pagesLayout?.pages[pageIndex].ShowroomAnchor, quickLerp);

    public void CancelGoToCameraAnchor(bool finishMotion)
    {
        if (finishMotion) motion?.Complete();
        else motion?.Kill();
    }

    protected override void Step(float realSeconds)
    {
        var (framing, seen) = pagesLayout is null ? (target, true) : BetweenPages(pagesLayout);
        Opacity = seen ? 1 : 0;
        vignette.Opacity = framing.vignette;
        // Behind a dimmer he holds still, and his last picture serves.
        var dimmed = IsCovered || PopupManager.Top is BaseBrimvalePopup || pagesLayout?.GetCurrentPage().DimsShowroom == true;
        model.IsFilmed = seen && (!dimmed || Time.FrameCount < changedInFrame + SettlingFrames);
        // A tall window gives its room to the scene.
        var growth = Size.Y / Screen.Reference.Y;
        set.AnchoredPosition = framing.position * growth;
        set.Scale = new(framing.scale * growth);
        heroView.ParentRect!.AnchoredPosition = set.AnchoredPosition;
        heroView.ParentRect.Scale = set.Scale;
    }

    /// <summary>Over one page's width the framing glides from the present one to that of the pages in view.</summary>
    (CameraAnchor Framing, bool Seen) BetweenPages(PagesLayout layout)
    {
        var horPos = Math.Clamp(layout.PagePosition, 0, layout.Count - 1);
        var (left, right) = (AnchorOf((int)MathF.Floor(horPos)), AnchorOf((int)MathF.Ceiling(horPos)));
        if ((left ?? right) is not { } any) return (target, false);
        var between = CameraAnchor.Lerp(left ?? any, right ?? any, horPos % 1);
        var away = layout.pages[layout.startDragPage].ShowroomAnchor is null ? 1 : Math.Min(1, MathF.Abs(layout.startDragPage - horPos));
        return (CameraAnchor.Lerp(target, between, away), true);

        CameraAnchor? AnchorOf(int page) => layout.pages[page].ShowroomAnchor is { } name ? CameraAnchors[name] : null;
    }
}
