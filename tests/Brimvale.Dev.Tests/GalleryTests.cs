using Brimvale.Art.Interface;
using Brimvale.Dev.Gallery;

namespace Brimvale.Dev.Tests;

/// <summary>Apart from the trials, whose clients would write into the one engine's log.</summary>
[CollectionDefinition(DisableParallelization = true)]
[Collection<GalleryTests>]
public sealed class GalleryTests
{
    public static TheoryData<string> Names => [.. Wing.AllExhibits.Select(exhibit => exhibit.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void An_exhibit_opens_runs_past_its_picture_and_closes_without_an_error(string name)
    {
        var exhibit = Assert.Single(Wing.Matching(name));
        using var run = new HeadlessRun(exhibit.Size.Width, exhibit.Size.Height);

        exhibit.Open(new Arguments([]));
        Stepping.Pass(exhibit.Seconds + 1);
        FrameLoop.Quit();

        var misspelt = run.Logged(LogType.Warning).Where(line => line.StartsWith(Icons.UnknownWarning, StringComparison.Ordinal));
        var errors = run.Errors.Where(line => !IsWhatItShows(line)).Concat(misspelt).Distinct().ToList();
        Assert.True(errors.Count == 0, string.Join('\n', errors));

        bool IsWhatItShows(string error) =>
            name is "screen-matchmaking-failed" or "screen-raid-refused"
            && error.StartsWith("[Matchmaking] ", StringComparison.Ordinal);
    }
}
