/*
 * Lists the exhibits that match a name, or shows them one at a time in a window. Each pass of the
 * loop opens a page and runs the window until a key turns the page or restarts it; otherwise the
 * command ends.
 */
using Brimvale.Dev.Gallery;

namespace Brimvale.Dev.Commands;

public static class GalleryCommand
{
    const int FrameRate = 60;

    public static DevCommand Command { get; } = new(
        "gallery",
        "[NAME] [--list] [--size WxH]",
        "Opens a window on every widget, figure, animation and effect. Page Down and Page Up turn the pages, F5 starts one anew.",
        Run);

    static int Run(Arguments arguments)
    {
        var exhibits = Wing.Matching(arguments.Words.Count > 0 ? arguments.Words[0] : "*");
        if (arguments.Has("list"))
        {
            exhibits.ForEach(exhibit => Console.WriteLine(exhibit.Name));
            return 0;
        }

        using var window = new Window("Brimvale", arguments.Size("size"));
        // Adding the count keeps the remainder from going negative: of 12 pages, back from 0 gives
        // 11. After F5 the turn is 0, so the same page opens anew.
        for (var page = 0; ; page = (page + Turn() + exhibits.Count) % exhibits.Count)
        {
            Window.SetTitle($"{exhibits[page].Name} ({page + 1} of {exhibits.Count}, Page Down for the next)");
            exhibits[page].Open(arguments);
            if (Time.TargetFrameRate == 0) Time.TargetFrameRate = FrameRate;
            if (!window.Run(until: () => Turn() != 0 || Input.WasPressed(Key.F5))) return 0;
        }
    }

    static int Turn() => Input.WasTyped(Key.PageDown) ? 1 : Input.WasTyped(Key.PageUp) ? -1 : 0;
}
