using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Score;

namespace Brimvale.Art.Music;

/// <summary>The game's scores, by name.</summary>
public static class MusicShelf
{
    const string Ending = ".score";

    public static string[] Names =>
    [
        .. from file in typeof(MusicShelf).Assembly.GetManifestResourceNames()
           where file.EndsWith(Ending, StringComparison.Ordinal)
           orderby file
           select file[..^Ending.Length],
    ];

    /// <summary>A new clip at each call: a piece takes some 16 MB, which are free again when its holder lets go of it.</summary>
    public static AudioClip Recording(string name) => new(name, () => Performance.Render(Read(name)));

    public static Song Read(string name) => ScoreReader.Read(name, TextOf);

    static string TextOf(string name)
    {
        using var stream = typeof(MusicShelf).Assembly.GetManifestResourceStream(name + Ending)
            ?? throw new ArgumentException($"There is no score \"{name}\".", nameof(name));
        return new StreamReader(stream).ReadToEnd();
    }
}
