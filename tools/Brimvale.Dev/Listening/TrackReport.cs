using Brimvale.Engine.Sound.Effects;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Listening;

/// <summary>The figures that tell whether a finished clip is sound.</summary>
public sealed record TrackReport(
    float Seconds, float Lufs, float PeakDb, float DcDb, float Seam, float Slope, float Presence, float SideDb,
    float Correlation, float MonoLoss)
{
    public static TrackReport Of(Clip clip)
    {
        double mid = 0, side = 0, left = 0, right = 0, both = 0, sum = 0;
        for (var i = 0; i < clip.Length; i++)
        {
            double l = clip.Left[i], r = clip.Right[i];
            mid += (l + r) * (l + r);
            side += (l - r) * (l - r);
            left += l * l;
            right += r * r;
            both += l * r;
            sum += l + r;
        }
        var spectrum = new Spectrum(clip);
        var mono = new float[clip.Length];
        for (var i = 0; i < mono.Length; i++) mono[i] = (clip.Left[i] + clip.Right[i]) * 0.5f;
        var lufs = Loudness.Integrated(clip);
        return new TrackReport(
            clip.Seconds, lufs, Decibel.FromGain(clip.Peak()), Decibel.FromGain((float)Math.Abs(sum / clip.Length / 2)),
            SeamJump(clip), spectrum.Slope(), spectrum.Bump(2000, 4000),
            (float)(10 * Math.Log10(side / mid)), (float)(both / Math.Sqrt(left * right)),
            Loudness.Integrated(new Clip(mono, mono)) - lufs);
    }

    /// <summary>The bend of the wave across the seam against the largest bend in the 20 ms around it; a click is well above 1.</summary>
    static float SeamJump(Clip clip)
    {
        var x = clip.Left;
        var n = x.Length;
        float Bend(int i) => MathF.Abs(x[(i + 1 + n) % n] - 2 * x[(i + n) % n] + x[(i - 1 + n) % n]);
        var around = 1e-6f;
        for (var i = 3; i < 480; i++) around = MathF.Max(around, MathF.Max(Bend(i), Bend(-i)));
        return MathF.Max(Bend(-1), Bend(0)) / around;
    }
}
