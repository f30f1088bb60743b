using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Effects;

/// <summary>Widens a sound with one slowly moving echo a side; the two move against each other.</summary>
public static class Chorus
{
    const int Size = 2048;

    public static void Spread(Span<float> left, Span<float> right, float delay, float depth, float speed, float mix = 0.42f)
    {
        var line = new float[Size];
        var other = new float[Size];
        var turn = 0f;
        float a = 0, b = 0;
        for (var i = 0; i < left.Length; i++)
        {
            if ((i & 7) == 0)
            {
                turn += speed * 8 / Clip.Rate;
                var swing = Wave.Sine(turn) * depth;
                a = (delay + swing) * Clip.Rate;
                b = (delay * 1.13f - swing) * Clip.Rate;
            }
            line[i & Size - 1] = left[i];
            other[i & Size - 1] = right[i];
            left[i] = left[i] * (1 - mix) + mix * 1.3f * Read(line, i - a);
            right[i] = right[i] * (1 - mix) + mix * 1.3f * Read(other, i - b);
        }
    }

    static float Read(float[] line, float at)
    {
        var whole = (int)MathF.Floor(at);
        var part = at - whole;
        return line[whole & Size - 1] * (1 - part) + line[whole + 1 & Size - 1] * part;
    }
}
