using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Score;

namespace Brimvale.Art.Music;

/// <summary>The game's scores, by name.</summary>
public static class MusicShelf
{
    public static readonly string[] Names = ["menu", "story", "raid", "boss", "victory", "defeat"];

    private static readonly Dictionary<string, AudioClip> Recordings = [];

    /// <summary>The piece, ready to play. Its synthesis begins at the first call and takes a second or two.</summary>
    public static AudioClip Recording(string name) =>
        Recordings.GetValueOrDefault(name) ?? (Recordings[name] = AudioClip.Synthesise(name, () => Performance.Render(Read(name))));

    public static Song Read(string name)
    {
        using var stream = typeof(MusicShelf).Assembly.GetManifestResourceStream(name + ".score")
            ?? throw new ArgumentException($"There is no score \"{name}\".", nameof(name));
        return ScoreReader.Read(name, new StreamReader(stream).ReadToEnd());
    }
}
