using System.Text.RegularExpressions;
using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Startup;

/// <summary>Asks a player who has no use for a command line on whose server he plays.</summary>
public static partial class FriendsServer
{
    static readonly SavedString LastAddress = new("FriendsServer", shared: true);

    /// <returns>It is destroyed once a server is chosen.</returns>
    public static Node Ask()
    {
        var copied = AddressIn(Platform.Clipboard.Text);
        // What else has been copied may be any page of the web.
        var address = new AddressField(copied?.Contains('@') == true ? copied : LastAddress.Value);
        var screen = ConnectionPanels.ShowAlone("add-friend", "Join a friend",
            "The friend who has started the server sees its address there. Let him send it to you, and paste it here.",
            "Join", Choose, address);
        address.Select();
        return screen;

        void Choose(Node screen)
        {
            if (TryChoose(address)) screen.Destroy();
        }
    }

    /// <summary>Makes the entered server the one that the next start looks for.</summary>
    /// <returns>False: the player has been told what is wrong with it.</returns>
    public static bool TryChoose(AddressField address)
    {
        if (AddressIn(address.Text) is not { } chosen)
        {
            address.Refuse(address.Text.Contains("https://")
                ? "A part of the address is missing. Paste all of it."
                : "Paste all of the address, from https:// on.");
            return false;
        }
        LastAddress.Value = chosen;
        OnlineConstantValues.ServerEndpoints = [chosen];
        return true;
    }

    /// <summary>Friends copy whatever stands around it, too. Null: there is none, or only a part.</summary>
    public static string? AddressIn(string text) => Address().Match(text) is { Success: true } found ? found.Value : null;

    // A server among friends names its certificate, then its address or name; any other's name has a dot or a port behind it.
    // Where one has been pasted into another, the last one is meant.
    [GeneratedRegex(@"https?://(?!\S*https?://)("
        + @"[0-9a-f]{32}@(\d+(\.\d+){3}|\[[0-9a-f:.]+\]|[^\s""'<>@/:]*[a-z][^\s""'<>@/:]*)(:\d+)?/?"
        + @"|([^\s""'<>@/.:]+[.:]|localhost)[^\s""'<>]*)", RegexOptions.IgnoreCase)]
    private static partial Regex Address();
}
