using System.Numerics;
using Brimvale.Art.Effects;
using Brimvale.Engine;
using Brimvale.Engine.Particles;

namespace Brimvale.Dev.Gallery;

/// <summary>Each effect by itself on a dark ground, again every few seconds.</summary>
public sealed class EffectWing : Wing
{
    const float Round = 2.5f, LoopSeconds = 2;

    public override IEnumerable<Exhibit> Exhibits => EffectLibrary.All.Select(entry => new Exhibit($"effect-{entry.Key}", arguments =>
    {
        Studio.Neutral(arguments, floor: 0x55605C, haze: 0x3E4A54);
        Studio.Camera(new(0, 2.3f, -5), new(0, 0.75f, 0), 36);
        Emitter? playing = null;
        Studio.Every(Round, () => playing = EffectLibrary.Play(entry.Key, entry.Value.Layer == VisualLayer.Ground ? default : Vector3.UnitY * 0.8f));
        Studio.EachFrame(() =>
        {
            if (playing.Exists() && playing.Age > LoopSeconds) playing.Stop();
        });
    }) { Seconds = entry.Value.Draw == null ? 0.13f : 1, Size = (560, 520) });
}
