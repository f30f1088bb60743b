using BV.UI;

namespace Brimvale.Client.Tests.Ui;

public sealed class PopupStackTests : WindowTest
{
    [Fact]
    public void A_full_screen_popup_hides_the_others_and_gives_them_back_down_to_the_next_full_screen_one()
    {
        Plain[] below = [Pop(new()), Pop(new() { isFullScreen = true }), Pop(new())];
        var top = Pop(new() { isFullScreen = true });
        Assert.Equal([false, false, false], below.Select(window => window.IsVisible()));

        top.Close();
        Assert.Equal([false, true, true], below.Select(window => window.IsVisible()));
        Assert.False(top.Exists());
    }

    [Fact]
    public void The_blocker_stands_right_behind_whoever_asked_last_and_goes_with_the_top_popup()
    {
        var lowest = Pop(new() { usesBlocker = true });
        Pop(new() { isFullScreen = true });
        var served = Pop(new() { usesBlocker = true });
        var top = Pop(new());
        var blocker = PopupManager.GetBlocker()!;
        Assert.True(UiSystem.Current.NodeAt(Screen.Size / 2)!.IsInside(blocker.Node));

        lowest.Close();
        Assert.Equal(served.Node.SiblingIndex - 1, blocker.Node.SiblingIndex);
        Assert.True(blocker.IsShown);
        top.Close();
        Assert.False(blocker.IsShown);
    }

    [Fact]
    public void Escape_closes_the_top_popup_or_else_tells_whoever_listens()
    {
        Canvas.Listen(GameEventSystem.Events.OnBackButtonPressed, Note("back"));
        var stubborn = Pop(new() { closeOnBackButton = false });
        var top = Pop(new() { usesBlocker = true });
        Strike(Key.Escape);
        Assert.False(top.IsShown);
        Assert.Empty(Heard);

        Strike(Key.Escape);
        Assert.True(stubborn.IsShown);
        Assert.Equal(["back"], Heard);

        // What is being loaded behind the curtain must not open its menu.
        LoadingScreen.Build().ShowInstantly(true);
        Strike(Key.Escape);
        Assert.Equal(["back"], Heard);
    }

    [Fact]
    public void A_double_click_opens_one_popup_and_neither_answers_nor_closes_it()
    {
        var opener = Canvas.Add(new Button(null, () => Popup_PromptMessage.Ask("info", "Sure?", "", Note("ok"), Note("cancel"))));
        Tap(opener);
        Tap(opener);
        Run.Step(3);
        Tap("Ok");
        Settle();
        Assert.True(Assert.Single(Find.All<Popup_PromptMessage>()).IsOpened);
        Assert.Empty(Heard);
    }

    [Theory]
    [InlineData(0.1f, false)] // while it opens
    [InlineData(0.5f, false)]
    [InlineData(0.5f, true)]  // while it closes
    public void A_game_popup_that_is_hidden_closes_at_once_and_opens_again_as_new(float after, bool closing)
    {
        Popup_PromptMessage Open() => PopupManager.PopWindow(() => new Popup_PromptMessage { reuseWindow = true })!;
        var popup = Open();
        popup.SetOnClosingAction(Note("closing"));
        Run.Run(after);
        if (closing) popup.Close();
        popup.Node.Active = false;
        Assert.Equal((false, null), (popup.IsShown, PopupManager.Top));
        Assert.Equal(["closing"], Heard);

        Assert.Same(popup, Open());
        Settle();
        Strike(Key.Escape);
        Settle();
        Assert.Equal((false, true), (popup.IsShown, popup.Exists()));
    }

    [Fact]
    public void Popups_leave_the_stack_with_their_scene()
    {
        Pop(new() { usesBlocker = true });
        Popup_PromptMessage.Ask("info", "Sure?", "", Note("ok"), Note("cancel"));
        Scenes.Define("Next", () => PopupManager.BuildMainCanvas());
        Scenes.Load("Next", SceneMode.Alone);
        Run.Step();
        Assert.Null(PopupManager.Top);
        Assert.Equal(["cancel"], Heard);
        Assert.True(Pop(new() { usesBlocker = true }).IsOpened);
    }

    [Fact]
    public void The_curtain_opens_and_closes_once_and_no_pause_holds_it()
    {
        Canvas.Listen(GameEventSystem.Events.loadingScreenOpened, Note("opened"));
        Canvas.Listen(GameEventSystem.Events.loadingScreenClosed, Note("closed"));
        Time.Scale = 0;
        PopupManager.ShowLoadingScreen();
        Pop(new() { usesLoadingScreen = true });
        Settle();
        Assert.Equal(["opened", "closed"], Heard);
        Assert.Null(UiSystem.Current.NodeAt(Screen.Size / 2));
    }

    Plain Pop(Plain window)
    {
        PopupManager.PopWindow(() => window);
        Run.Step(2);
        return window;
    }

    sealed class Plain : PopupBaseWindow;
}
