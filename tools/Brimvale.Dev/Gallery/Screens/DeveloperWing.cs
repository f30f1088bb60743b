using Brimvale.Client.Developer;
using KYR;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The developer menu over the home page.</summary>
public sealed class DeveloperWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        Menu("screen-developer-menu", "Data"),
        Menu("screen-developer-menu-time", "Time", "Slow Down Time"),
        Menu("screen-developer-prompt", "Data", "Add Soft Currency"),
        Menu("screen-developer-console", "Perf", "Toggle FPS", "Global", "Show Debug Console"),
        Menu("spare-screens", "Global", "Open Screen"),
    ];

    /// <param name="pressed">One after another, a frame apart.</param>
    static Exhibit Menu(string name, params string[] pressed) => new(name, _ =>
    {
        DeveloperMode.Enter();
        Install.OpenMenuAs(NamedPlayer.Rich);
        BrimvaleCheatManager.Instance.Show = true;
        Stepping.Skip();
        foreach (var button in pressed)
        {
            MenuWing.Press(button);
            Stepping.Skip();
        }
    });
}
