using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Effects;

/// <summary>The last step of a track: rumble out, gentle levelling, the wanted loudness, no peak too high.</summary>
public static class Mastering
{
    const float Ceiling = 0.7f;

    /// <param name="air">Lift of the highs in dB.</param>
    /// <param name="loops">The end is heard before the start, so the tools start as if they had just played it.</param>
    public static Clip Finish(Clip clip, float loudness, float air, bool loops)
    {
        clip.Scale(Decibel.ToGain(-20 - Loudness.Sampled(clip.Left, clip.Right)));
        var left = new Channel(air);
        var right = new Channel(air);
        var levelling = 1f;
        var energy = 0.01f;
        for (var i = loops ? -Clip.Rate : 0; i < clip.Length; i++)
        {
            var at = i < 0 ? i + clip.Length : i;
            var l = left.Next(clip.Left[at]);
            var r = right.Next(clip.Right[at]);
            energy += 0.0004f * (l * l + r * r - energy);
            if ((i & 31) == 0)
            {
                // Above a mean level of -17 dB, 2 dB more come out as 1.3.
                var over = MathF.Max(1, energy / 0.04f);
                levelling += 0.006f * (MathF.Pow(over, -0.18f) - levelling);
            }
            if (i < 0) continue;
            clip.Left[i] = l * levelling;
            clip.Right[i] = r * levelling;
        }
        clip.Scale(Decibel.ToGain(loudness - Loudness.Integrated(clip)));
        Limit(clip);
        return clip;
    }

    /// <summary>Rumble out, a little air in.</summary>
    struct Channel(float air)
    {
        Resonant rumble = new(32);
        Equaliser air = Equaliser.HighShelf(2200, air);

        public float Next(float x) => air.Next(rumble.High(x));
    }

    /// <summary>Rounds the rare peaks above the ceiling instead of cutting them.</summary>
    public static void Limit(Clip clip, float ceiling = Ceiling)
    {
        if (clip.Peak() <= ceiling) return;
        var knee = ceiling * 0.7f;
        foreach (var side in (ReadOnlySpan<float[]>)[clip.Left, clip.Right])
            foreach (ref var x in side.AsSpan())
            {
                var size = MathF.Abs(x);
                if (size <= knee) continue;
                var room = ceiling - knee;
                x = MathF.CopySign(knee + room * MathF.Tanh((size - knee) / room), x);
            }
    }
}
