using Brimvale.Art.Music;
using Brimvale.Content.Authoring;
using Brimvale.Engine.Sound.Playback;

namespace Brimvale.Ui;

/// <summary>Stocks the music manager. Each land has two tunes that take turns, and a boss's; only one land's are kept in memory.</summary>
public sealed class Soundtrack
{
    public const string Menu = "MainMenuMusic", Raid = "RaidMusic", Boss = "BossMusic", Victory = "VictoryMusic", Defeat = "DefeatMusic";

    /// <summary>The fight is in front, the music behind it.</summary>
    const float UnderAFight = 0.78f;

    readonly MusicManager manager;
    readonly Music menu, victory, defeat;
    Music? story;
    Music[] tunes = [];
    Music? boss;
    int turn = -1;

    public Soundtrack(MusicManager manager, MixerGroup group)
    {
        this.manager = manager;
        menu = new(Menu, MusicShelf.Recording("menu"), group) { resumes = true };
        victory = new(Victory, MusicShelf.Recording("podium"), group) { intro = MusicShelf.Recording("victory") };
        defeat = new(Defeat, MusicShelf.Recording("solace"), group) { intro = MusicShelf.Recording("defeat") };
        Stock();
    }

    /// <summary>Of the latest raid; null before the first.</summary>
    public Element? Land { get; private set; }

    /// <summary>The tune that is heard first.</summary>
    internal AudioClip Opening => (story ?? menu).main;

    internal AudioClip AtHome => menu.main;

    internal void ExpectStory() => story = new("StoryMusic", MusicShelf.Recording("story"), menu.audioMixerGroup);

    /// <summary>It is heard only once, so whoever takes it is the only one to keep it.</summary>
    public Music TakeStory()
    {
        if (story is null) ExpectStory();
        var taken = story!;
        story = null;
        return taken;
    }

    /// <param name="arenaScene">Its name begins with that of its land.</param>
    /// <returns>Completes with the first tune; the others follow while the heroes prepare.</returns>
    public Task PrepareRaid(string arenaScene)
    {
        var land = Enum.GetValues<Element>().FirstOrDefault(known => arenaScene.StartsWith($"{known}", StringComparison.OrdinalIgnoreCase));
        if (land != Land)
        {
            Music Piece(string name, string kind) =>
                new(name, MusicShelf.Recording($"{kind}-{land}".ToLowerInvariant()), menu.audioMixerGroup) { volume = UnderAFight };
            Land = land;
            tunes = [Piece(Raid, "raid"), Piece(Raid, "trail")];
            boss = Piece(Boss, "boss");
            turn = -1;
        }
        TurnToNextTune();
        var first = GameAudio.Await(tunes[turn].main);
        GameAudio.Prepare(boss!.main, defeat.intro!, defeat.main, victory.intro!, victory.main, tunes[1 - turn].main);
        return first;
    }

    /// <summary>From now on the raid's music is the land's other tune.</summary>
    public void TurnToNextTune()
    {
        turn = (turn + 1) % tunes.Length;
        Stock();
    }

    void Stock() => manager.musics = [menu, victory, defeat, boss, tunes.ElementAtOrDefault(turn)];
}
