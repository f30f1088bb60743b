using Brimvale.Look.Effects;
using Brimvale.Look.Figures;
using Brimvale.Look.Render;
using Brimvale.Look.Scenes;
using Brimvale.Sound.Playback;
using Brimvale.Sound.Sounds;
using Brimvale.Ui.Screens;
using Brimvale.Ui.Toolkit;
using Raylib_cs;

Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
Raylib.SetConfigFlags(ConfigFlags.Msaa4xHint);
Raylib.InitWindow(720, 1280, "Brimvale");
var renderer = new Renderer();
var raid = new Raid(new EffectBatch(), Heroes.MakeKnight(), Heroes.MakeWizard(), Heroes.MakeCook(), Monsters.MakeGoblin(), Monsters.MakeFatGoblin(), JungleKing.Make(), .33f);
var ui = new Interface();
Screens.Open(ui.Root, "hud");
var sounds = new SoundFactory();
var voice = new SoundPlayer(sounds);
for (var frame = 0; !Raylib.WindowShouldClose(); frame++)
{
    ui.Update(1 / 60f);
    voice.Update(1 / 60f);
    if (frame == 30) voice.Play(SoundShelf.All[0]);
    Raylib.BeginDrawing();
    renderer.Time += 1 / 60f;
    raid.Update(1 / 60f);
    renderer.Draw(raid.Stage, raid.Camera);
    ui.Draw();
    Raylib.EndDrawing();
}
// Both free what raylib holds: after the window is gone that would crash.
voice.Dispose();
ui.Dispose();
Raylib.CloseWindow();
