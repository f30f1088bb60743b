namespace Brimvale.Engine.Sound.Synth;

public static class Decibel
{
    public static float ToGain(float decibel) => MathF.Pow(10, decibel / 20);

    public static float FromGain(float gain) => 20 * MathF.Log10(MathF.Max(gain, 1e-9f));
}
