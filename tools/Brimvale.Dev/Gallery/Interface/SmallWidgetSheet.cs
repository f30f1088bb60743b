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
            ("Rainbow", With(Icon("info"), new ImageColorFade(.4f))), ("Float", Floating()),
            ("Drag", new DraggableMono(Icons.Get("key")).Sized(140, 140)),
            ("Gliding grid", Gliding()),
            ("Sheet's cell", With(new RectNode().Sized(140, 140).With(Icon("crown")), new SpriteSheetIDSetter(2, 2))),
            ("Click the chest", Clickable()))) { Seconds = .6f },
        new("spare-languages", _ => Sheet(
            ("English", Greeting(Language.English)), ("French", Greeting(Language.French)), ("Hebrew", Greeting(Language.Hebrew)),
            ("Arabic", Greeting(Language.Arabic)))),
    ];

    static void Sheet(params (string Name, RectNode Widget)[] widgets) => new Canvas().With(
        new Image(Fittings.Wall(Theme.Wood)).FillWindow(),
        Kit.Columns(3, 350).Fill(Gap.Margin).With([.. widgets.Select(each => new Image(Frames.Plate).With(
            new Label(each.Name, Texts.Label).Strip(Point.Top, 64),
            new RectNode().Fill(Gap.Usual, 64, Gap.Usual, Gap.Usual).With(each.Widget)))]));

    static Image Icon(string name) => Widgets.Icon(name, 140);

    static T With<T>(T node, Component component) where T : Node
    {
        node.Attach(component);
        return node;
    }

    static Button Counting()
    {
        var value = new BumpValue(Texts.Title) { prefix = "+", suffix = " XP" };
        value.SetValues(0, 250);
        return new Button(null, value.PlayAnim).With(value);
    }

    static Column Holding()
    {
        var (count, hold, total) = (new Counter(Texts.Title), new HoldableButton(), 0);
        count.Set(total);
        hold.OnValueUpdate += value => count.Set(total += (int)value);
        return new Column(Gap.Usual).With(count, With(Kit.IconButton("plus", Theme.Plain, size: ButtonSize.Small), hold));
    }

    static Button Bursting()
    {
        var burst = new UI_ItemBurst(Icons.Get("coin"));
        burst.SetBurst(12);
        return new Button(Icons.Get("gold-2"), () => burst.SetBurst(12)).Sized(140, 140).With(burst);
    }

    static RectNode Glowing()
    {
        var (glow, chest) = (new Glow(Mounts.Glow) { Tint = Theme.Sun, Additive = true, glowIntensity = 1, glowSpeed = 9 }, Kit.IconButton(
            "chest-wood", Theme.Play));
        glow.SetGlow(true);
        chest.Add(new NotificationPellet(buttonToListen: chest)).ShowPellet(true);
        return new RectNode().With(glow.Fill(-50), chest);
    }

    static Button Refusing()
    {
        var button = Kit.IconButton("lock", Theme.Off);
        button.Clicked += () => button.Refuse("Opens at level 5");
        Engine.Tweens.Tween.Run(button, "cue", .1f, _ => { }).Then(button.Click);
        return button;
    }

    static Button Informing()
    {
        var info = new UI_InfoButton("Armour softens\nevery blow.", UI_InfoButton.InfoAnchor.BottomLeft);
        var button = With(Kit.IconButton("info", Theme.Plain, size: ButtonSize.Small).Pinned(Point.TopRight), info);
        info.SpawnInfoPanel();
        return button;
    }

    static Image Floating()
    {
        var card = Kit.RewardTile("fireball", Theme.Wizard);
        return With(card, new SpellAnimation(card) { floatOffset = 10, maxRotationOffset = 8, minMaxRotationDelay = new(600, 1200) });
    }

    static Button Gliding()
    {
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

    static CameraView Clickable()
    {
        var view = ChestScene.Build("chest-wood").View();
        var (stage, camera) = (view.GetBelow<Engine.Rendering.Stage>()!, view.GetBelow<Engine.Rendering.Camera>()!);
        stage.Add(new SceneNode { Position = Vector3.UnitY / 2 })
            .Attach(new RenderedInTextureClickable(view, camera, radius: 90) { facingCamera = -1 }).onClick += () => view.Refuse("Locked");
        return view;
    }

    static Label Greeting(Language language)
    {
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
        Localization.Instance!.CurrentLanguage = language;
        return Kit.Paragraph(Localization.Localize("welcome"), Texts.Body, Align.Start);
    }
}
