using Brimvale.Client.Startup;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Sound.Playback;
using BV.UI;

const int LoadingFrameRate = 60;

LastWords.SayWhenCrashing();
if (!Options.TryParse(args, out var options, out var complaint))
{
    LastWords.Say($"{complaint}\n\n{Options.Usage}");
    return 2;
}
if (options.Help)
{
    LastWords.Say(Options.Usage, isComplaint: false);
    return 0;
}
if (!options.Verbose) EngineLog.Sink = EngineLog.WriteComplaintsToConsole;

FrameLoop.Reset();
options.Apply();
using var folder = new DataFolder();
var isOurs = folder.TryOpen();
if (isOurs && !options.Join)
{
    // His preferences tell what he looks like, and he is sculpted first.
    folder.OpenHero();
    HeadStart.Begin();
}

using var window = new Window("Brimvale", beginsRun: false) { IsInHurry = () => GameLoadingJob.IsRunning };
Window.SetIcon(Icons.Get("hero-knight"));
Time.TargetFrameRate = LoadingFrameRate;
for (; !isOurs; isOurs = folder.TryOpen())
{
    var notice = ConnectionPanels.ShowAlreadyRunning();
    if (!window.Run(until: () => !notice.Exists())) return 0;
}
if (options.Join)
{
    var question = FriendsServer.Ask();
    if (!window.Run(until: () => !question.Exists())) return 0;
}
folder.OpenHero();
GameLoader.OnHardRestart += folder.OpenHero;
FrameLoop.Use<RenderSystem>().PrepareAhead();
FrameLoop.Use<SoundSystem>().OpenDevice();
GameSetup.Launch();
if (!window.Run(until: () => GameStart.MetaGameLoaded && LoadingScreen.Instance!.IsHidden)) return 0;

Precompiler.Begin();
window.Run();
return 0;
