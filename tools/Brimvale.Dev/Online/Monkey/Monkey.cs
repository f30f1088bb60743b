using Brimvale.Engine.Ui;

namespace Brimvale.Dev.Online;

/// <summary>
/// Presses, drags and types at random, and likes buttons. For each input it draws the same dice, whatever the game shows, so that a seed
/// repeats itself.
/// </summary>
sealed class Monkey(int seed)
{
    const int Remembered = 25;

    static readonly Key[] Keys =
        [Key.Escape, Key.Escape, Key.Enter, Key.Backspace, Key.Tab, Key.Space, Key.Left, Key.Right, Key.Digit1, Key.Digit3, Key.F11];
    static readonly string[] Words = ["Rowan", "<b>", "", "12345678901234567890", "💥 ño", "\t", "a"];
    static readonly (int Width, int Height)[] Windows = [(720, 1280), (720, 1280), (540, 960), (1600, 900), (300, 200)];

    readonly Random dice = new(seed);
    readonly Queue<string> deeds = [];

    public int Inputs { get; private set; }

    /// <summary>The latest, the last one at the end.</summary>
    public string Deeds => string.Join(", ", deeds);

    /// <param name="sensibly">Only what a player would do who wants to get away from here.</param>
    public void Act(bool sensibly = false)
    {
        Inputs++;
        var deed = dice.Next(1000);
        var choice = dice.Next(1000);
        var from = new Vector2(dice.NextSingle(), dice.NextSingle()) * Screen.Size;
        var to = new Vector2(dice.NextSingle(), dice.NextSingle()) * Screen.Size;
        var frames = dice.Next(1, 12);
        var pause = dice.Next(100);
        if (sensibly) deed = deed < 700 ? 0 : 850;
        switch (deed)
        {
            case < 550: Tap(AnyButton(choice) is { } button ? button.ScreenRect.Center : from, times: choice % 10 == 0 ? 2 : 1); break;
            case < 750: Tap(from, times: choice % 10 == 0 ? 2 : 1); break;
            case < 820: Drag(from, to, frames); break;
            case < 840: Drag(from, from, frames * 10); break;
            case < 920: Press(Keys[sensibly ? 0 : choice % Keys.Length]); break;
            case < 950: Type(Words[choice % Words.Length]); break;
            case < 975: Note($"wheel {choice % 7 - 3}", () => Input.Feed.Scroll(new(0, choice % 7 - 3))); break;
            case < 995: Pinch(from, to, frames); break;
            default: Resize(Windows[choice % Windows.Length]); break;
        }
        Pass(sensibly ? 15 : pause < 97 ? pause % 3 : 60);
    }

    static Button? AnyButton(int choice)
    {
        // The pages beside the one on show have buttons too.
        var window = new Rect(Vector2.Zero, Screen.Size);
        var buttons = Find.All<Button>().FindAll(one => one.IsInteractable && window.Contains(one.ScreenRect.Center));
        return buttons is [] ? null : buttons[choice % buttons.Count];
    }

    static void Pass(int frames)
    {
        for (; frames > 0 && !FrameLoop.QuitRequested; frames--) Stepping.Skip();
    }

    void Tap(Vector2 pixel, int times) => Note($"tap {pixel.X:0} {pixel.Y:0} {UiSystem.Current.NodeAt(pixel)?.Name}", () =>
    {
        for (; times > 0; times--)
        {
            Input.Feed.Press(pixel);
            Input.Feed.Release(pixel);
        }
        Pass(2);
    });

    void Drag(Vector2 from, Vector2 to, int frames) => Note($"drag {from.X:0} {from.Y:0} to {to.X:0} {to.Y:0}", () =>
    {
        Input.Feed.Press(from);
        for (var i = 1; i <= frames; i++)
        {
            Pass(1);
            Input.Feed.Move(Vector2.Lerp(from, to, i / (float)frames));
        }
        Input.Feed.Release(to);
        Pass(1);
    });

    void Pinch(Vector2 one, Vector2 other, int frames) => Note("pinch", () =>
    {
        Input.Feed.Press(one);
        Input.Feed.Press(other, finger: 1);
        Pass(frames);
        Input.Feed.Move(other, finger: 0);
        Pass(1);
        Input.Feed.Release(other);
        Input.Feed.Release(one, finger: 1);
        Pass(1);
    });

    void Press(Key key) => Note($"{key}", () =>
    {
        Input.Feed.Tap(key);
        Pass(1);
    });

    void Type(string text) => Note($"\"{text}\"", () => Input.Feed.Type(text));

    void Resize((int Width, int Height) size) =>
        Note($"{size.Width}x{size.Height}", () => Screen.Resize(size.Width, size.Height));

    /// <summary>First, since the deed may be its last.</summary>
    void Note(string deed, Action act)
    {
        deeds.Enqueue(deed);
        if (deeds.Count > Remembered) deeds.Dequeue();
        act();
    }
}
