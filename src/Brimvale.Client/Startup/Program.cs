using Brimvale.Client.Startup;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Sound.Playback;
using BV.UI;

const int LoadingFrameRate = 60;

var reading = Task.Run(GameSetup.ReadGameData);
if (!args.Contains("--verbose")) EngineLog.Sink = EngineLog.WriteComplaintsToConsole;

using var preferences = PreferenceStore.Open(Path.Combine(Platform.DataFolder, "preferences"));
using var window = new Window("Brimvale");
Window.SetIcon(Icons.Get("hero-knight"));
(Preferences.Store, Time.TargetFrameRate) = (preferences, LoadingFrameRate);
FrameLoop.Use<RenderSystem>().PrepareAhead();
var curtain = LoadingScreen.Build();
curtain.ShowInstantly(true);
if (preferences.Trouble is { } trouble) StartupNotices.Show(trouble);
if (!window.Run(until: () => reading.IsCompleted)) return 0;

if (reading.Exception?.InnerException is { } failure)
{
    EngineLog.Exception(failure);
    LoadingScreen.SafeOverrideProgressText("The game's data cannot be read. Please install Brimvale anew.");
    window.Run();
    return 1;
}

FrameLoop.Use<SoundSystem>().OpenDevice();
GameSetup.Build(reading.Result).ShowStartScreen();
if (!window.Run(until: () => !curtain.IsShown)) return 0;

Precompiler.Begin();
window.Run();
return 0;
