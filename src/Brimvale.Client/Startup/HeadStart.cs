using Brimvale.Content;
using BV.UI;

namespace Brimvale.Client.Startup;

/// <summary>The slow things on the way to the home page, begun on other threads before the window is up. All are made only once.</summary>
public static class HeadStart
{
    public static void Begin()
    {
        if (LocalServer.IsWanted) _ = LocalServer.Start();
        Workers.Run(() => (Texts.Title, IconFile.Names));
        Workers.Run(() => Authored.Game);
        Showroom.Prepare();
    }
}
