using Brimvale.Art.Dioramas;
using Brimvale.Engine.Rendering;
using BV.CharacterCusto;

namespace BV.UI;

/// <summary>
/// The player's hero behind the pages, filmed by a camera that glides from one page's framing to the next. At home he stands on the
/// terrace; on the way to any other page the armoury closes round him. Only he is drawn in every frame: terrace and armoury are still
/// pictures, which follow the camera as the plane does in which he stands. While they move most, the one fades into the other.
/// </summary>
public sealed partial class Showroom : RectNode
{
    const int HomePage = 2, SettlingFrames = 20;
    const float HeroYaw = 168, Horizon = 0.45f;

    /// <summary>Of the set's pictures and of the hero's, in units for each metre at the hero's place.</summary>
    const float SetScale = 1440 / 4.3f, HeroScale = 896 / 2.7f;

    static readonly Vector3 HeroMiddle = new(0, 1.05f, 0);
    static readonly SavedInt LastGender = new("Showroom-Gender");

    readonly RectNode set = new RectNode().Sized(1080, 1440), outside = new(), showroomContent = new(), sky = new() { Clips = true };
    readonly Image idleBackground = new(Backdrops.Valley);
    readonly Diorama model = new(HeroMiddle, 2.7f, pitch: 8);
    readonly RectNode heroView;
    readonly StagedHero hero;
    Vector3 targetPos;
    Quaternion targetRot;
    float targetFOV, fieldOfView, shownAspect, shownLerp = -1;
    Tween? motion;
    int currentCameraAnchorID, changedInFrame;

    public Showroom() : base(nameof(Showroom))
    {
        Clips = true;
        Add(model.Stage);
        hero = new(model.Stage, HeroYaw);
        heroView = model.Inked();
        idleBackground.AnchorMin = new(0, -Horizon / (1 - Horizon));
        // Every layer costs a software renderer milliseconds, so the sky ends where the floor hides it.
        sky.AnchorMin = new(0, Horizon);
        this.With(
            sky.With(idleBackground),
            set.With(
                outside.With(
                    new RectNode { Clips = true }.At(Point.Center, 0, 260, 900, 680).With(
                        Kit.Halo(Theme.Play.Base, 1000, 0.4f).Centered(Point.Center, 0, -120, 1000, 1000)),
                    ShowroomStudio.Instance.TerracePicture()),
                showroomContent.With(ShowroomStudio.Instance.ArmouryPicture()),
                new Image(Mounts.Glow) { Tint = Theme.Ink }.Centered(Point.Center, 6, -232, 460, 110)),
            heroView,
            new Motes(14, Theme.Sun).Fill(0, 300, 0, 600));
        GoToPageAnchor(HomePage, quickLerp: true);
    }

    /// <summary>Null where no hero is shown.</summary>
    public static Showroom? Instance => field.Exists() ? field : field = Find.First<Showroom>();

    public PagesLayout? pagesLayout { get; set; }

    /// <summary>A full screen hides him, and he holds still.</summary>
    public bool IsCovered { get; set; }

    /// <summary>Its length is the move's.</summary>
    static AnimationCurve motionCurve { get; } = new(new(0, 0, 0, 3 / 0.35f), new(0.35f, 1));

    public CharacterAppearance? currentCharacterAppearance => hero.Appearance;

    public CameraAnchor currentCameraAnchor => cameraAnchors[currentCameraAnchorID];

    /// <summary>Ends when the workers have made all that the hero and his stage need.</summary>
    public Task Sculpted { get; private set; } = Task.CompletedTask;

    SceneNode cameraGroup => model.CameraAnchor;
    Camera showroomCamera => model.Camera;

    float horPos => pagesLayout is null ? 0 : Math.Clamp(pagesLayout.PagePosition, 0, pagesLayout.Count - 1);
    float dragLerp => Math.Clamp(MathF.Abs(pagesLayout!.startDragPage - horPos), 0, 1);

    /// <summary>0 on the home page, 1 where the armoury hides all that lies outside.</summary>
    float environmentLerp => Math.Clamp(MathF.Abs(HomePage - horPos), 0, 1);

    /// <summary>Of the camera's group and of the camera, between the two pages in view.</summary>
    (RatioAnchorData Group, RatioAnchorData Camera) pageLerpAnchors
    {
        get
        {
            var (left, right) = (PageAnchorAt(MathF.Floor(horPos)), PageAnchorAt(MathF.Ceiling(horPos)));
            return (Between(left.cameraGroupAnchor, right.cameraGroupAnchor),
                Between(cameraAnchors[left.defaultCameraAnchorID], cameraAnchors[right.defaultCameraAnchorID]));

            RatioAnchorData Between(CameraAnchor from, CameraAnchor to) =>
                RatioAnchorData.Lerp(GetAspectAnchor(from), GetAspectAnchor(to), horPos % 1);
        }
    }

    /// <summary>Begins in the background what it showed last, while the server is still being asked what it will show.</summary>
    public static void Prepare()
    {
        ShowroomStudio.Sculpt();
        CharacterTemplates.Preload(ShowroomStudio.Career, new() { Gender = (byte)LastGender.Value }, new());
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
        if (!BVCharacterController.Exists)
        {
            EngineLog.Error("Showroom.RefreshCharacter. null bvCharacterController");
            return;
        }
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
        Sculpted = Task.WhenAll(hero.Dress(careerType, characterBodyCusto, worn), ShowroomStudio.Dress(careerType));
    }

    public void GoToCameraAnchor(int anchorID, bool quickLerp)
    {
        currentCameraAnchorID = Math.Clamp(anchorID, 0, cameraAnchors.Count - 1);
        var end = GetAspectAnchor(currentCameraAnchor);
        var endRot = Rotations.Euler(end.rotation);
        var (startPos, startRot, startFOV) = (showroomCamera.Place.LocalPosition, showroomCamera.Place.LocalRotation, fieldOfView);
        motion = Tween.Run(this, nameof(targetPos), motionCurve.keys[^1].time, f =>
        {
            targetPos = Vector3.Lerp(startPos, end.position, f);
            targetRot = Quaternion.Slerp(startRot, endRot, f);
            targetFOV = float.Lerp(startFOV, end.FOV, f);
            ApplyTargetAnchor();
        }).Eased(motionCurve);
        if (quickLerp) motion.Complete();
    }

    /// <summary>A name that no framing bears does nothing.</summary>
    public void GoToCameraAnchor(string anchorName, bool quickLerp)
    {
        var anchorID = cameraAnchors.FindIndex(anchor => anchor.anchorName == anchorName);
        if (anchorID >= 0) GoToCameraAnchor(anchorID, quickLerp);
    }

    public void GoToPageAnchor(int pageIndex, bool quickLerp)
    {
        Place(cameraGroup, GetAspectAnchor(PageAnchorAt(pageIndex).cameraGroupAnchor));
        GoToCameraAnchor(PageAnchorAt(pageIndex).defaultCameraAnchorID, quickLerp);
    }

    public void CancelGoToCameraAnchor(bool finishMotion)
    {
        if (finishMotion) motion?.Complete();
        else motion?.Kill();
    }

    protected override void Step(float realSeconds)
    {
        var seen = pagesLayout is not { } layout || layout.pages[(int)MathF.Floor(horPos)].ShowsShowroom
            || layout.pages[(int)MathF.Ceiling(horPos)].ShowsShowroom;
        Opacity = seen ? 1 : 0;
        // Behind a dimmer he holds still, and his last picture serves.
        var dimmed = IsCovered || PopupManager.Top is BaseBrimvalePopup || pagesLayout?.GetCurrentPage().DimsShowroom == true;
        model.IsFilmed = seen && (!dimmed || Time.FrameCount < changedInFrame + SettlingFrames);
        if (!seen) return;

        if (shownAspect != Size.X / Size.Y)
        {
            shownAspect = Size.X / Size.Y;
            GoToCameraAnchor(currentCameraAnchorID, quickLerp: true);
        }
        ApplyDragLerpAnchors();
        FadeShowroomAndBackground();
        ShowAsFilmed();
    }

    static PageAnchor PageAnchorAt(float page) => pageAnchors[Math.Min((int)page, pageAnchors.Count - 1)];

    static void Place(SceneNode node, RatioAnchorData anchor)
    {
        node.LocalPosition = anchor.position;
        node.LocalRotation = Rotations.Euler(anchor.rotation);
    }

    RatioAnchorData GetAspectAnchor(CameraAnchor anchor) => anchor.GetAspectAnchor(Size.X / Size.Y);

    void ApplyTargetAnchor()
    {
        showroomCamera.Place.LocalPosition = targetPos;
        showroomCamera.Place.LocalRotation = targetRot;
        fieldOfView = targetFOV;
    }

    /// <summary>Over one page's width the camera glides from where it was to the framing of the pages in view.</summary>
    void ApplyDragLerpAnchors()
    {
        if (pagesLayout is null || horPos == pagesLayout.startDragPage) return;
        CancelGoToCameraAnchor(finishMotion: false);
        var (group, camera) = pageLerpAnchors;
        Place(cameraGroup, group);
        showroomCamera.Place.LocalPosition = Vector3.Lerp(targetPos, camera.position, dragLerp);
        showroomCamera.Place.LocalRotation = Quaternion.Slerp(targetRot, Rotations.Euler(camera.rotation), dragLerp);
        fieldOfView = float.Lerp(targetFOV, camera.FOV, dragLerp);
    }

    /// <summary>The pictures have their own fog and vignette, which so blend with them; the hero's light follows.</summary>
    void FadeShowroomAndBackground()
    {
        if (shownLerp == environmentLerp) return;
        shownLerp = environmentLerp;
        showroomContent.Opacity = shownLerp;
        sky.Opacity = outside.Opacity = shownLerp < 1 ? 1 : 0;
        model.Stage.Lighting = Lighting.Lerp(Terrace.Evening, Armoury.Lamplit, shownLerp) with { Sky = null };
    }

    /// <summary>Puts the pictures where the camera would see what is on them, and films no more than the hero.</summary>
    void ShowAsFilmed()
    {
        var (place, scale) = Project(Subject);
        set.AnchoredPosition = place;
        set.Scale = new(scale / SetScale);

        (place, scale) = Project(HeroMiddle);
        var growth = Size.Y / Screen.Reference.Y;
        heroView.Centered(Point.Center, place.X, place.Y, 720 * growth, 896 * growth);
        heroView.Scale = new(scale / HeroScale / growth);
        var share = heroView.SizeDelta.Y * heroView.Scale.Y / Size.Y;
        showroomCamera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(HalfView(fieldOfView) * share));
        showroomCamera.LensShift = -place / (share * Size.Y);
    }

    /// <summary>Where the camera sees a point, from the window's middle, and how many units a metre is there.</summary>
    (Vector2 Place, float Scale) Project(Vector3 point)
    {
        var seen = showroomCamera.Place.ToLocal(point);
        var scale = Size.Y / 2 / HalfView(fieldOfView) / seen.Z;
        return (seen.AsVector2() * scale, scale);
    }
}
