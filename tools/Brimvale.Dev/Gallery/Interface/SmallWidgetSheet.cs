/*
 * Shows small widgets on four sheets, each widget on a named plate. The builder methods make one
 * node each, often by hanging a component on it with With, and Sheet lays the results out in a
 * grid. The builders run before Sheet makes its canvas, so Refusing and Shifting put off by a
 * short tween what should happen once the node is in place. Tweens of 1000 seconds serve as a step
 * that keeps repeating while the sheet is looked at.
 */
using Brimvale.Art.Dioramas;
using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;
using BV.UI;
using KYR;

namespace Brimvale.Dev.Gallery.Interface;

/// <summary>The small widgets that move or feel the pointer, each on a plate. They all work in the gallery's window.</summary>
public sealed class SmallWidgetSheet : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("spare-widgets", _ => Sheet(
            ("Counts and bumps", Counting()), ("Hold", Holding()), ("Burst", Bursting()),
            ("Glow and pellet", Glowing()), ("Refusal", Refusing()), ("Info", Informing()),
            ("Typed text", With(Kit.Paragraph("Once upon a picnic, the goblins came.", Texts.Label),
                new AnimatedText { timePerCharacter = 25 })),
            ("Pulse", With(Icon("heart"), new AutoAlphaPulse(duration: 1.2f))),
            ("Turn", With(Icon("gear"), new AutoRotateUnscaled(speed: 60))),
            ("Rainbow", With(Icon("info"), new ImageColorFade(0.4f))), ("Float", Floating()),
            ("Drag", new DraggableMono(Icons.Get("key")).Sized(140, 140)),
            ("Gliding grid", Gliding()),
            ("Sheet's cell", With(new RectNode().Sized(140, 140).With(Icon("crown")), new SpriteSheetIDSetter(2, 2))),
            ("Click the chest", Clickable()))) { Seconds = 0.6f },
        new("spare-buttons", _ => Sheet(
            ("Press and release", Telling()), ("A panel of its own", Explaining()),
            ("Web address", With(Kit.Button("Open", Theme.Plain), new URLButton("https://example.org"))),
            ("Parallax", Shifting()), ("Turntable", Turning()))),
        new("spare-fitters", _ => Sheet(
            ("As large as another", Following()), ("As large as its parts", Embracing()), ("Scaled into another", Scaling()),
            ("As its text, to a limit", Bounded()), ("Its children and a rim", Rimmed()))),
        new("spare-languages", _ => Sheet(
            ("English", Greeting(Language.English)), ("French", Greeting(Language.French)), ("Hebrew", Greeting(Language.Hebrew)),
            ("Arabic", Greeting(Language.Arabic)))),
    ];

    /// <summary>
    /// Three columns of plates. The label takes the top 64 and the widget's holder begins 64 below
    /// the edge, so the two numbers have to change together.
    /// </summary>
    static void Sheet(params (string Name, RectNode Widget)[] widgets) => new Canvas().With(
        new Image(Fittings.Wall(Theme.Wood)).FillWindow(),
        Kit.Columns(3, 350).Fill(Gap.Margin).With([.. widgets.Select(each => new Image(Frames.Plate).With(
            new Label(each.Name, Texts.Label).Strip(Point.Top, 64),
            new RectNode().Fill(Gap.Usual, 64, Gap.Usual, Gap.Usual).With(each.Widget)))]));

    static Image Icon(string name) => Widgets.Icon(name, 140);

    /// <summary>
    /// Hangs a component on the node, unlike the nodes' own With, which adds children. It returns
    /// the node in its own type, so a Button stays a Button for the caller.
    /// </summary>
    static T With<T>(T node, Component component) where T : Node
    {
        node.Attach(component);
        return node;
    }

    /// <summary>
    /// The button has no picture of its own; its child is the number, and a click plays the count
    /// from 0 to 250.
    /// </summary>
    static Button Counting()
    {
        var value = new BumpValue(Texts.Title) { prefix = "+", suffix = " XP" };
        value.SetValues(0, 250);
        return new Button(null, value.PlayAnim).With(value);
    }

    static Column Holding()
    {
        var count = new Counter(Texts.Title);
        var hold = new HoldableButton();
        var total = 0;
        count.Set(total);
        // The value is treated as an increase, not as a new total. The cast drops its fraction, so
        // 2.7 adds 2.
        hold.OnValueUpdate += value => count.Set(total += (int)value);
        return new Column(Gap.Usual).With(count, With(Kit.IconButton("plus", Theme.Plain, size: ButtonSize.Small), hold));
    }

    static Button Bursting()
    {
        var burst = new UI_ItemBurst(Icons.Get("coin"));
        // Fired once while building, so the sheet has a burst to show before anyone clicks; the
        // click fires the same again.
        burst.SetBurst(12);
        return new Button(Icons.Get("gold-2"), () => burst.SetBurst(12)).Sized(140, 140).With(burst);
    }

    static RectNode Glowing()
    {
        var glow = new Glow(Mounts.Glow) { Tint = Theme.Sun, Additive = true, glowIntensity = 1, glowSpeed = 9 };
        var chest = Kit.IconButton(
            "chest-wood", Theme.Play);
        glow.SetGlow(true);
        // The pellet is given the chest as the button to listen to and also sits on it, so the
        // chest must exist first.
        chest.Add(new NotificationPellet(buttonToListen: chest)).ShowPellet(true);
        return new RectNode().With(glow.Fill(-50), chest);
    }

    static Button Refusing()
    {
        var button = Kit.IconButton("lock", Theme.Off);
        button.Clicked += () => button.Refuse("Opens at level 5");
        // The tween's step does nothing: it is only a delay of 0.1 seconds. The click that follows
        // goes through Clicked like a real one and shows the refusal, by which time Sheet has hung
        // up the button.
        Engine.Tweens.Tween.Run(button, "cue", 0.1f, _ => { }).Then(button.Click);
        return button;
    }

    static Button Informing()
    {
        var info = new UI_InfoButton("Armour softens\nevery blow.", UI_InfoButton.InfoAnchor.BottomLeft);
        var button = With(Kit.IconButton("info", Theme.Plain, size: ButtonSize.Small).Pinned(Point.TopRight), info);
        // Opens the panel without a click, once With has attached the component to its button.
        info.SpawnInfoPanel();
        return button;
    }

    static Image Floating()
    {
        var card = Kit.RewardTile("fireball", Theme.Wizard);
        // The card is both the node that carries the animation and the one handed to it.
        return With(card, new SpellAnimation(card) { floatOffset = 10, maxRotationOffset = 8, minMaxRotationDelay = new(600, 1200) });
    }

    /// <summary>
    /// Starts with five crystals, and each click adds one. Four clicks fill the three by three
    /// cells; the next one clears the grid and begins again with a single crystal.
    /// </summary>
    static Button Gliding()
    {
        // Three columns times three rows, so it has to follow the numbers given to the grid.
        const int Most = 9;
        var grid = new CustomGridLayoutGroup(3, 3);
        var button = new Button(null, AddOne).With(grid);
        for (int i = 0; i < 5; i++) AddOne();
        return button;

        void AddOne()
        {
            if (grid.Children.Count == Most) grid.DestroyChildren();
            grid.Add(Widgets.Icon("crystal", 76));
        }
    }

    /// <summary>
    /// Makes a spot inside a rendered scene clickable. The chest is drawn by the scene's camera
    /// into a texture, and an invisible node half a unit above the origin marks the place to hit.
    /// </summary>
    static CameraView Clickable()
    {
        var view = ChestScene.Build("chest-wood").View();
        var shown = view.Attach(new SetupRenderTexture(view.GetBelow<Engine.Rendering.Camera>()!));
        // The clickable is given the texture's component, its link between the picture on the
        // sheet and the node in the scene. Refusal is shown on the view, since the node belongs to
        // the scene and not to the interface.
        view.GetBelow<Engine.Rendering.Stage>()!.Add(new SceneNode { Position = Vector3.UnitY / 2 })
            .Attach(new RenderedInTextureClickable(shown, radius: 90) { facingCamera = -1 }).onClick += () => view.Refuse("Locked");
        return view;
    }

    static Button Telling()
    {
        var button = Kit.Button("Press", Theme.Plain);
        var generic = new GenericButton();
        // The button's own label doubles as the readout of the last pointer event.
        var caption = button.GetBelow<Label>()!;
        generic.onPointerDown += () => caption.Text = "Down";
        generic.onPointerUp += () => caption.Text = "Up";
        return With(button, generic);
    }

    static Button Explaining()
    {
        var panel = new Row().Fitted(Point.Center).On(Frames.Plaque(Theme.Paper)).With(new Label("A balloon", Texts.PaperBody));
        var info = new UI_InfoButton_Tazel(panel, UI_InfoButton_Tazel.InfoAnchor.MiddleTop);
        // The panel becomes a child of the button and the component is attached before SetAnchor
        // and ShowInfo are called below.
        var button = With(Kit.IconButton("info", Theme.Plain, size: ButtonSize.Small).Pinned(Point.Top).With(panel), info);
        info.SetAnchor();
        info.ShowInfo();
        return button;
    }

    /// <summary>The crown goes half as far as the key.</summary>
    static RectNode Shifting()
    {
        var (near, far) = (Widgets.Icon("key", 100), Widgets.Icon("crown", 100));
        var start = new Vector2(-80, -40);
        // The key runs from x = -80 to 80 and back. At the factor of 0.5 given to the parallax,
        // its way of 160 makes 80 for the crown.
        Engine.Tweens.Tween.Run(near, "shift", 1, t => near.AnchoredPosition = start + new Vector2(160 * t, 0))
            .Looped(Engine.Tweens.LoopKind.YoYo);
        var parallax = new ParallaxTransform(near, new(0.5f, 0, 0));
        // Its place in the grid is known only when that has been laid out.
        Engine.Tweens.Tween.Run(far, "place", 0.1f, _ => far.AnchoredPosition = new(-40, 40)).Then(parallax.Initialize);
        return new RectNode().With(With(far, parallax), near);
    }

    static CameraView Turning()
    {
        var scene = ChestScene.Build("chest-wood");
        // The component goes on the chest alone, so the chest turns while the rest of the scene
        // stands still.
        scene.Chest.Attach<Rotate>();
        return scene.View();
    }

    // The one that is followed swells in each of these.

    static RectNode Following()
    {
        var followed = Swelling(Icon("key"));
        // Without a size of its own, so that any size seen comes from the node it follows.
        var frame = new Image(Frames.Track).Sized(0, 0);
        // Copies the size again at each step, as the followed node keeps swelling. The component
        // is looked up inside the step because it is attached only in the line below.
        Engine.Tweens.Tween.Run(frame, "follow", 1000, _ => frame.Get<RectTransformReference>()!.AdaptRectTransform());
        return new RectNode().With(With(frame, new RectTransformReference(followed) { copySize = true, sizeOffset = new(40) }), followed);
    }

    /// <summary>
    /// The coin and the crystal lie in a row beside the frame, not inside it, so the fitter has to
    /// be told of each with AddContent. Its spacing of 10 repeats the row's. Only the width is
    /// fitted; the height stays at 130.
    /// </summary>
    static RectNode Embracing()
    {
        var (first, second) = (Swelling(Widgets.Icon("coin", 80)), Widgets.Icon("crystal", 80));
        var fitter = new CustomContentSizeFitter(Fit.Width) { executeInUpdate = true, offset = new(30), spacing = new(10) };
        fitter.AddContent(first);
        fitter.AddContent(second);
        return new RectNode().With(With(new Image(Frames.Track).Sized(0, 130), fitter), new Row(10).With(first, second));
    }

    static RectNode Scaling()
    {
        // Swings between 120 and 200 on each side, and the crown's scale has to keep up with it.
        var place = Swelling(new Image(Frames.Track).Sized(160, 160));
        return new RectNode().With(
            place, With(Widgets.Icon("crown", 60), new RectTransformScaler(place) { uniformScale = true, scaleFactor = new(0.8f) }));
    }

    /// <summary>
    /// The text starts at size zero and the fitter sizes it, with 240 as the limit of its width.
    /// </summary>
    static RectNode Bounded()
    {
        var text = Kit.Paragraph("No wider than this, however much it says.", Texts.Label);
        var fitter = new EnhancedContentSizeFitter
        {
            horizontalFit = EnhancedContentSizeFitter.FitMode.PreferredSize, verticalFit = EnhancedContentSizeFitter.FitMode.PreferredSize,
            maxSize = new(240, 0),
        };
        return new RectNode().With(With(text.Sized(0, 0), fitter));
    }

    /// <summary>
    /// Sizes pass outwards through three layers: the heart swells, the fitter adds its rim of 40,
    /// and the column around it fits itself to that.
    /// </summary>
    static RectNode Rimmed() => new RectNode().With(new Column().Fitted(Point.Center).On(Frames.Track).With(
        new EasyFitter(new(40)).With(Swelling(Icon("heart")))));

    /// <summary>
    /// Makes a node pulse by a quarter of its size. The node needs its size beforehand, since a
    /// size of zero stays zero.
    /// </summary>
    static T Swelling<T>(T node) where T : RectNode
    {
        // Kept from before the first step, so each step scales the starting size and the changes
        // do not pile up.
        var size = node.SizeDelta;
        // The factor stays between 0.75 and 1.25, so a side of 140 swings between 105 and 175.
        // Over the whole tween the sine makes some 318 waves.
        Engine.Tweens.Tween.Run(node, "swell", 1000, t => node.SizeDelta = size * (1 + 0.25f * MathF.Sin(t * 2000)));
        return node;
    }

    /// <summary>
    /// Returns a paragraph in the given language. The texts are defined right here, with a colored
    /// word and a digit inside each sentence, which puts both into right-to-left text for Hebrew
    /// and Arabic.
    /// </summary>
    static Label Greeting(Language language)
    {
        // The color name must match the one in the %c: marks of the texts, and the id must match
        // the one asked for below.
        Assets.Define(() => new Localization
        {
            fileSource = eLocalizationFilesSource.assets, textColors = new(new ColorName("gold", Theme.Sun)),
            localisationFiles =
            [
                """
                <localizationData><loc><id>welcome</id>
                  <EN>Welcome, %c:gold%hero%ce%! 3 chests wait.</EN>
                  <FR>Bienvenue, %c:gold%héros%ce% ! 3 coffres t'attendent.</FR>
                  <IW>ברוך הבא, %c:gold%גיבור%ce%! 3 תיבות מחכות.</IW>
                  <AR>مرحبا أيها %c:gold%البطل%ce%! 3 صناديق تنتظر.</AR>
                </loc></localizationData>
                """,
            ],
        });
        // The language is set on a shared instance, so the text is fetched at once, before the
        // next greeting changes it. This lets four languages stand on one sheet.
        Localization.Instance!.CurrentLanguage = language;
        return Kit.Paragraph(Localization.Localize("welcome"), Texts.Body, Align.Start);
    }
}
