using System.Numerics;
using Brimvale.Engine.Rendering;
using BV.UI;

namespace Brimvale.Client.Tests.Ui;

public sealed class WidgetTests : WindowTest
{
    readonly Camera camera = new SceneNode { Position = new(0, 0, -10) }.Attach<Camera>();

    [Fact]
    public void The_pointer_takes_the_highest_priority_or_the_nearest_and_a_click_needs_both_its_ends_there()
    {
        new Node().Attach(new PointerManager(camera));
        Put("near", new(0, 0, -1), new());
        Put("far", Vector3.Zero, new());
        Put("urgent", new(2, 0, 0), new() { overridePriority = true, priority = 5 });
        Put("covering", new(2, 0, -1), new());
        Vector2 here = Screen.Size / 2, there = camera.WorldToScreenPoint(new(2, 0, 0)).AsVector2();

        Run.Tap(here);
        Run.Drag(here, there, frames: 1);
        Assert.Equal(
            ["near enter", "near press", "near release", "near click", "near press", "near exit", "urgent enter", "urgent release"], Heard);

        Heard.Clear();
        PopupManager.GetBlocker()!.Open();
        Run.Tap(here);
        Assert.Empty(Heard);
        PointerManager.PointableStatus();
        Assert.Equal(["Blocking : Blocker_UI", "Pointable count : 4"], CheatMessages.Current);

        void Put(string name, Vector3 place, Pointable pointable)
        {
            new SceneNode { Position = place }.Attach(pointable).OnPointerEnter += Note($"{name} enter");
            pointable.OnPointerExit += Note($"{name} exit");
            pointable.OnPointerPressed += Note($"{name} press");
            pointable.OnPointerReleased += Note($"{name} release");
            pointable.OnPointerClicked += Note($"{name} click");
        }
    }

    [Theory]
    [InlineData(0, 0, "press", "click", "release")]
    [InlineData(-80, 80, "press", "release")]
    [InlineData(150, 0, "release")]
    public void A_thing_in_a_picture_is_clicked_by_a_press_that_stays_on_it(float from, float to, params string[] told)
    {
        var view = Canvas.Attach(new SetupRenderTexture(camera));
        var thing = new SceneNode { Forward = -Vector3.UnitZ }.Attach(new RenderedInTextureClickable(view, radius: 100));
        thing.onPressed += Note("press");
        thing.onClick += Note("click");
        thing.onReleased += Note("release");
        Run.Drag(Screen.Size / 2 + new Vector2(from, 0), Screen.Size / 2 + new Vector2(to, 0));
        Assert.Equal(told, Heard);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_slow_click_that_closes_an_info_panel_does_not_open_it_again(bool spawns)
    {
        var button = Canvas.Add(new Button().Sized(100, 100));
        button.Attach<Component>(spawns ? new UI_InfoButton("Hint", default) : new UI_InfoButton_Tazel(button.Add(new Row()), default));
        foreach (bool shown in new[] { true, false, true })
        {
            Run.Drag(button.ScreenRect.Center, button.ScreenRect.Center, frames: 20);
            Settle();
            Assert.Equal(shown, button.GetBelow<LayoutGroup>() is not null);
        }
    }

    [Fact]
    public void A_refusal_says_its_latest_reason_inside_the_window_and_goes()
    {
        var button = Canvas.Add(new Button().At(Point.Left, 0, 0, 100, 100));
        button.Refuse("First");
        button.Refuse("You have not enough gold for this");
        Settle();
        Assert.InRange(Assert.Single(button.AllBelow<Label>()).ScreenRect.Min.X, 0, 100);
        Run.Run(1.1f);
        Assert.Empty(button.Children);
    }

    [Theory]
    [InlineData("", "icon trash")]
    [InlineData("Items/key", "icon key")]
    [InlineData("Items/nothing", null)]
    [InlineData("sheet#0", "solid")]
    [InlineData("sheet#1", null)]
    public void A_sprite_is_found_by_its_path_or_its_place_on_a_sheet(string path, string? name)
    {
        Assets.Define<Picture[]>("sheet", () => [Picture.Solid]);
        Assert.Equal(name, UISettings.Instance!.GetSprite(path)?.Name);
        Assert.Empty(Run.Logged(LogType.Warning)); // none of the settings' icons is unknown
    }

    [Fact]
    public void A_popup_from_a_scene_outlives_it()
    {
        var scene = new ScenePath("Side");
        Scenes.Define(scene.path, () =>
        {
            var popup = new Popup_PromptMessage();
            popup.myCanvas.Attach(popup);
        });
        PopupManager.PopWindowFromScenePath<Popup_PromptMessage>(scene);
        Settle();
        Assert.True(PopupManager.Top!.IsOpened && ScenePath.IsSceneValidButNotLoaded(scene));
    }
}
