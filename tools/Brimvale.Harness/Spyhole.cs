using System.Numerics;
using Brimvale.Engine.Ui;
using KYR;
using Raylib_cs;
using Veltrane;

namespace Brimvale.Harness;

/// <summary>
/// A view into a game that runs in a process of its own. It answers a line of input with a line of output, between two frames, and only
/// looks: whoever wants something done takes pointer and keys.
/// </summary>
public static class Spyhole
{
    /// <summary>What its lines begin with, among those of the log.</summary>
    public const string Seen = "seen ", Fault = "fault ";

    /// <summary>In units: how far a scroll view glides.</summary>
    const float NotchLength = 220;

    static readonly Dictionary<string, Func<string, string>> Questions = new()
    {
        ["window"] = static _ => string.Join(' ', Corner.X, Corner.Y, Screen.Width, Screen.Height),
        ["button"] = static names => Places(names.Split('|').SelectMany(Reach.Named)),
        ["newcomer"] = static _ => Places(Newcomer.Wanted is { } wanted && !Newcomer.IsStillToBeTold ? [wanted] : []),
        ["raider"] = static _ => SingletonBVAPI.IsReady ? Places(Reach.WantedInRaid()) : "",
        ["text"] = static text => Find.All<Label>().Exists(label => label.Text.Contains(text, StringComparison.Ordinal)) ? text : "",
        ["belongings"] = static _ => RunningGame.Hero is { } hero ? Belongings(hero) : "",
    };

    static Vector2 Corner => Raylib.GetWindowPosition();

    public static void Open()
    {
        EngineLog.Written += static line =>
        {
            if (line.Type is LogType.Error or LogType.Exception && RunningGame.IsFault(line.Text))
                Console.WriteLine(Fault + line.Text.ReplaceLineEndings(" | "));
        };
        new Thread(AnswerAll) { IsBackground = true, Name = nameof(Spyhole) }.Start();
    }

    static void AnswerAll()
    {
        while (Console.ReadLine() is { } question)
        {
            // Before that, there are no frames, and a run that begins forgets what was posted.
            if (Window.IsOpen) MainThread.Post(() => Answer(question));
            else Console.WriteLine(Seen);
        }
        // Whoever was looking has gone, and nobody else would end the game.
        Environment.Exit(1);
    }

    static void Answer(string question)
    {
        var words = question.Split(' ', 2);
        Console.WriteLine(Seen + Questions[words[0]](words.ElementAtOrDefault(1) ?? ""));
    }

    /// <summary>
    /// The first that can be tapped, or brought into view: its place on the whole screen, how far to turn the mouse wheel there, and its
    /// name.
    /// </summary>
    static string Places(IEnumerable<RectNode> nodes)
    {
        foreach (var node in nodes)
        {
            var place = node.ScreenRect.Center;
            if (Reach.ViewsAround(node).LastOrDefault(view => !view.ScreenRect.Contains(place)) is { } view)
            {
                var way = view.ScreenRect.Center - place;
                var notches = (MathF.Abs(way.Y) > MathF.Abs(way.X) ? -way.Y : way.X) / NotchLength / UiScale.Factor;
                return Place(view.ScreenRect.Center, Math.Sign(notches) * Math.Max(1, (int)MathF.Abs(notches)), node.Name);
            }
            if (Reach.IsBare(node)) return Place(place, wheel: 0, node.Name);
        }
        return "";
    }

    /// <summary>All that must still be there after the next start.</summary>
    static string Belongings(BVModels.Character hero)
    {
        var profile = BVCharacterController.Instance;
        var online = OnlineServicesInterface.Instance;
        var pieces = profile.EquipmentController.GetCareerEquipmentSetsState(hero.CurrentActiveCareerType);
        return string.Join(' ', GameJson.Write(hero), GameJson.Write(pieces), GameJson.Write(profile.GetCharacterCusto()),
            $"{AudioManager.Instance!.GetGlobalMusicVolume():0.#} dB", online.Friends.GetCurrentUserAcceptInviteFlag());
    }

    static string Place(Vector2 pixel, int wheel, string name) =>
        $"{Corner.X + pixel.X:0} {Corner.Y + Screen.Height - pixel.Y:0} {wheel} {name}";
}
