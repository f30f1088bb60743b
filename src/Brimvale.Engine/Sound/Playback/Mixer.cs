using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Playback;

/// <summary>
/// A tree of groups whose levels and filters follow named parameters. Snapshots blend the parameters in real time;
/// one that was set by hand stays as it was set.
/// </summary>
public sealed class Mixer
{
    /// <summary>At this level, in dB, a group is silent.</summary>
    public const float Silence = -80;

    /// <summary>At this cut-off, in Hz, a filter lets everything through.</summary>
    public const float OpenFilter = 22000;

    readonly Dictionary<string, Parameter> parameters = [];
    readonly Dictionary<string, MixerSnapshot> snapshots = [];
    float blendStart, blendSeconds;

    /// <param name="output">The group of another mixer that this one plays into; null: the speakers.</param>
    public Mixer(string name, MixerGroup? output = null, string? volumeParameter = null, string? lowPassParameter = null)
    {
        Name = name;
        Output = output;
        Master = Connect("Master", output, volumeParameter, lowPassParameter);
    }

    public string Name { get; }
    public MixerGroup? Output { get; }
    public MixerGroup Master { get; }

    /// <param name="volumeParameter">In dB, 0 at first.</param>
    /// <param name="lowPassParameter">In Hz, open at first.</param>
    /// <param name="parent">null: the master group.</param>
    public MixerGroup AddGroup(string name, string? volumeParameter = null, string? lowPassParameter = null, MixerGroup? parent = null) =>
        Connect(name, parent ?? Master, volumeParameter, lowPassParameter);

    /// <summary>The parameters that it does not name return to where they began.</summary>
    public MixerSnapshot AddSnapshot(string name, params (string Parameter, float Value)[] values) =>
        snapshots[name] = new MixerSnapshot(this, name, values.ToDictionary());

    public MixerSnapshot? FindSnapshot(string name) => snapshots.GetValueOrDefault(name);

    /// <returns>False: there is no such parameter.</returns>
    public bool SetFloat(string name, float value)
    {
        if (!parameters.TryGetValue(name, out var parameter)) return false;
        parameter.Fixed = value;
        return true;
    }

    /// <returns>null: there is no such parameter.</returns>
    public float? GetFloat(string name) => parameters.GetValueOrDefault(name) is { } parameter ? ValueOf(parameter) : null;

    internal void BlendTo(Dictionary<string, float> values, float seconds)
    {
        foreach (var (name, parameter) in parameters)
            (parameter.From, parameter.To) = (ValueOf(parameter), values.GetValueOrDefault(name, parameter.Initial));
        blendStart = Time.RealNow;
        blendSeconds = seconds;
    }

    float ValueOf(Parameter parameter)
    {
        var share = blendSeconds > 0 ? Math.Clamp((Time.RealNow - blendStart) / blendSeconds, 0, 1) : 1;
        if (parameter.Fixed is not null || share == 1) return parameter.Fixed ?? parameter.To;
        // A filter moves evenly in octaves: moved in Hz, all that can be heard of it would happen in the last moment.
        var (from, to) = (parameter.From, parameter.To);
        return parameter.IsFilter ? from * MathF.Pow(to / from, share) : float.Lerp(from, to, share);
    }

    MixerGroup Connect(string name, MixerGroup? output, string? volumeParameter, string? lowPassParameter)
    {
        if (volumeParameter is not null) parameters.TryAdd(volumeParameter, new Parameter(0));
        if (lowPassParameter is not null) parameters.TryAdd(lowPassParameter, new Parameter(OpenFilter));
        return new MixerGroup(this, name, output, volumeParameter, lowPassParameter);
    }

    sealed class Parameter(float initial)
    {
        public float Initial { get; } = initial;
        public bool IsFilter => Initial == OpenFilter;
        public float From { get; set; } = initial;
        public float To { get; set; } = initial;
        public float? Fixed { get; set; }
    }
}

public sealed class MixerGroup(Mixer mixer, string name, MixerGroup? output, string? volumeParameter, string? lowPassParameter)
{
    public Mixer Mixer { get; } = mixer;
    public string Name { get; } = name;

    /// <summary>A factor on top of the parameter, for ducking.</summary>
    public float Trim { get; set; } = 1;

    /// <summary>All the way to the speakers.</summary>
    internal float Gain => (Read(volumeParameter) ?? 0) is var decibel and > Mixer.Silence
        ? Decibel.ToGain(decibel) * Trim * (output?.Gain ?? 1)
        : 0;

    internal float CutOff => Math.Min(Read(lowPassParameter) ?? Mixer.OpenFilter, output?.CutOff ?? Mixer.OpenFilter);

    float? Read(string? parameter) => parameter is null ? null : Mixer.GetFloat(parameter);
}

public sealed class MixerSnapshot(Mixer mixer, string name, Dictionary<string, float> values)
{
    public string Name { get; } = name;

    public void TransitionTo(float seconds) => mixer.BlendTo(values, seconds);
}
