using Brimvale.Art.Dioramas;
using Brimvale.Art.Interface;
using Brimvale.Client.Developer;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Ui;
using KYR;
using KYR.DebugTools;
using SkiaSharp;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The framework's spare pieces that have a picture. What a photograph brings is seen a few frames later.</summary>
public sealed class SpareToolsWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("spare-pointables", Pointables),
        new("spare-pointables-blocked", arguments =>
        {
            Pointables(arguments);
            PointerManager.Block(PointerManager.eBlockedBy.Blocker_UI | PointerManager.eBlockedBy.Pause_Menu, block: true);
            PointerManager.PointableStatus();
        }),
        new("spare-debug-drawing", DebugDrawing),
        new("spare-screenshot", _ => Photographing()),
        new("spare-blur", _ =>
        {
            Install.OpenMenuAs(NamedPlayer.New);
            CaptureAndDisplay.ToggleBlur();
        }),
        new("spare-splashes", _ => Splashes()) { Seconds = 0.8f },
        new("spare-mockup", _ => Mockups()),
        new("spare-roles", _ => RoleTable.Open()),
    ];

    /// <summary>Boxes that light up under the pointer, and further while they are pressed.</summary>
    static void Pointables(Arguments arguments)
    {
        Studio.Neutral(arguments);
        var camera = Studio.Camera(new(0, 2.4f, -10), new(0, 2.4f, 0));
        new Node().Attach(new PointerManager(camera));
        new Node().Attach<DebugLines>();
        var told = new Canvas().Add(new Label("", Texts.Title).Strip(Point.Bottom, 200));
        Pointable[] all =
        [
            Put("A box", new(-1.2f, 4, 0), new Pointable()),
            Put("Two boxes", new(1.2f, 4, 0), new Pointable { hitboxes = [new(-0.8f, -0.4f, 0.7f, 0.8f), new(0.1f, -0.4f, 0.7f, 0.8f)] }),
            Put("It moves", new(0, 2.5f, 0), new DynamicPointable()),
            Put("It comes first", new(0.4f, 1, 1), new Pointable { overridePriority = true, hitboxes = [new(-1, -0.5f, 2, 1)] }),
            Put("It lies before it", new(-0.6f, 1, 0), new Pointable()),
        ];
        HashSet<Pointable> pointed = [];
        foreach (var each in all)
        {
            each.OnPointerEnter += () => _ = pointed.Add(each) && (told.Text = each.Node.Name) != "";
            each.OnPointerExit += () => pointed.Remove(each);
            each.OnPointerClicked += () => told.Text = $"{each.Node.Name}: clicked";
        }
        Studio.EachFrame(() =>
        {
            all[2].Place.Position = new(MathF.Sin(Time.Now), 2.5f, 0);
            foreach (var each in all)
                foreach (var box in each.hitboxes)
                    Frame(box with { Min = box.Min + each.Place.Position.AsVector2() }, each.isPressed ? Color.Red
                        : pointed.Contains(each) ? Color.Yellow : Color.Blue);
        });
        Input.Feed.Move(camera.WorldToScreenPoint(all[3].Place.Position).AsVector2());

        static Pointable Put(string name, Vector3 place, Pointable pointable) =>
            new SceneNode(name) { Position = place }.Attach(pointable);

        static void Frame(Rect box, Color color)
        {
            Vector2[] corners = [box.Min, new(box.Min.X, box.Max.Y), box.Max, new(box.Max.X, box.Min.Y)];
            for (int i = 0; i < corners.Length; i++)
                GizmosExtensions.DrawLine(new(corners[i], 0), new(corners[(i + 1) % corners.Length], 0), color);
        }
    }

    static void DebugDrawing(Arguments arguments)
    {
        Studio.Neutral(arguments);
        Studio.Camera(new(3, 5, -12), Vector3.UnitY);
        new Node().Attach<DebugLines>();
        Studio.Every(0.5f, () =>
        {
            DebugUtils.Draw(new(new(-2, 0, -1), new(-0.5f, 1.5f, 0.5f)), Color.Red, duration: 0.5f);
            DebugUtils.DrawStar(new(1.2f, 1, 0), Color.Yellow, 0.7f, duration: 0.5f);
            DebugUtils.DrawEllipse(new(0, 0.1f, 0), Vector3.UnitX * 2.6f, Vector3.UnitZ * 1.8f, Color.Blue, duration: 0.5f, segments: 40);
        });
    }

    /// <summary>Photographs itself and then the chest alone. Its buttons do it again, and share the newest picture.</summary>
    static void Photographing()
    {
        Platform.DataFolder = Install.NewHome();
        Platform.PicturesFolder = Path.Combine(Platform.DataFolder, "pictures");
        var view = ChestScene.Build("chest-wood").View();
        Image screenPreview = new() { KeepsAspect = true }, chestPreview = new() { KeepsAspect = true };
        var mark = new Label("Brimvale", Texts.Title).Strip(Point.Bottom, 120);
        var buttons = new Row(Gap.Usual).Strip(Point.Bottom, 200);
        new Canvas().With(
            new Image(Fittings.Wall(Theme.Wood)).FillWindow(), view.Strip(Point.Top, 900, -100),
            screenPreview.Centered(Point.Bottom, -250, 480, 460, 560), chestPreview.Centered(Point.Bottom, 250, 480, 460, 560),
            buttons, mark);

        var screen = view.Attach(new TakeScreenshotManager
        {
            rawImage = screenPreview, objectsToHide = [screenPreview, chestPreview, buttons], screenshotWaterMarks = [mark],
        });
        var chest = view.Attach(new TakeScreenshotManager
        {
            rawImage = chestPreview, captureMode = TakeScreenshotManager.eCaptureMode.camera,
            setupRenderTexture = view.Attach(new SetupRenderTexture(view.GetBelow<Camera>()!)),
        });
        buttons.With(
            Kit.Button("Screen", Theme.Go, screen.TakeScreenshot), Kit.Button("Chest", Theme.Play, chest.TakeScreenshot),
            Kit.Button("Share", Theme.Plain, screen.ShareScreenshot));
        screen.OnScreenshotSaved += chest.TakeScreenshot;
        screen.TakeScreenshot();
    }

    /// <summary>A picture, a video and another picture.</summary>
    static void Splashes()
    {
        var video = $"{Install.NewHome()}.webp";
        Film(video);
        var parameters = SplashScreenParameters.Instance;
        parameters.backgroundColor = Theme.Night.Deep;
        parameters.splashs =
        [
            new(Measured(Icons.Get("emblem-knight"), new(600)), duration: 1.5f, zoom: 0.5f, imageMode: eSplashScreenImageMode.centered),
            new(null, video),
            new(Measured(Backdrops.Valley, Screen.Reference), duration: 1.5f, zoom: 0.3f),
        ];
        new Canvas().Attach<SplashscreenManager>().StartDisplayingSplashes();

        static Picture Measured(Picture picture, Vector2 size) => new(picture.Name, picture.Paint) { NativeSize = size };
    }

    /// <summary>A crown that turns once, in two seconds.</summary>
    static void Film(string path)
    {
        const int Frames = 30, Width = 360, Height = 640;
        List<SKBitmap> drawn = [];
        for (int i = 0; i < Frames; i++)
        {
            drawn.Add(new SKBitmap(Width, Height));
            using var canvas = new SKCanvas(drawn[i]);
            canvas.Clear(new(40, 30, 80));
            canvas.Translate(Width / 2f, Height / 2f);
            canvas.RotateDegrees(360f * i / Frames);
            canvas.Translate(-120, -120);
            Icons.Get("crown", 240).Paint(canvas, new(240, 240));
        }
        using var file = File.Create(path);
        SKWebpEncoder.EncodeAnimated(file, [.. drawn.Select(frame => new SKWebpEncoderFrame(frame, TimeSpan.FromSeconds(2.0 / Frames)))],
            new(SKWebpEncoderCompression.Lossy, quality: 80));
        drawn.ForEach(frame => frame.Dispose());
    }

    /// <summary>The design of a panel laid over the panel that is being built after it, and the tools for it.</summary>
    static void Mockups()
    {
        var tools = new RectNode().Strip(Point.Top, 360);
        new Canvas().With(
            new Image(Fittings.Wall(Theme.Wood)).FillWindow(),
            new Image(Frames.Plaque(Theme.Paper)).Centered(Point.Center, 24, -80, 800, 700),
            WithMockup(new Image(Frames.Plaque(Theme.Go)).Centered(Point.Center, 0, -60, 840, 740)), tools);
        var gui = new ImmediateGui(tools);
        var isLocked = false;
        var size = 1f;
        Studio.EachFrame(() => gui.Draw(() =>
        {
            TestUITools.BeginUI(gui);
            if (TestUITools.DisplayButton(280, 96, "Fainter")) Mockup.DecreaseAlpha();
            if (TestUITools.DisplayButton(280, 96, "Stronger")) Mockup.IncreaseAlpha();
            if (TestUITools.DisplayButton(280, 96, "Show or hide")) Mockup.ShowHideMockup();
            TestUITools.NewLine(120);
            TestUITools.DisplayLabel(280, 96, $"Size {size:0.00}");
            if (!isLocked) size = TestUITools.DisplayHorizontalSlider(560, 96, size, 0.5f, 1.2f);
            TestUITools.NewLine(120);
            isLocked = TestUITools.DisplayToggle(400, 96, isLocked, "Keep the size");
            Find.First<Mockup>(includeInactive: true)!.image.Scale = new(size);
        }));

        static Image WithMockup(Image design)
        {
            design.Attach<Mockup>().SetAlpha(0.5f);
            return design;
        }
    }
}
