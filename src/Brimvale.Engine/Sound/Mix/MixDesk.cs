using Brimvale.Engine.Sound.Sketches;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Mix;

/// <summary>How one sound is to start. <paramref name="Stop"/> names the one that must make room for it.</summary>
/// <param name="Pan">-1 left to 1 right.</param>
public readonly record struct Start(SoundPlan Plan, int Version, float Volume, float Pitch, float Pan, (SoundPlan Plan, int Version)? Stop);

/// <summary>
/// Decides which sounds play, and how: it keeps crowded fights readable.
/// It knows no sound card, so tests can run it as fast as they like.
/// </summary>
public sealed class MixDesk(uint seed)
{
    private const int MostVoices = 14;
    private const float DuckIn = 0.05f, DuckOut = 0.7f;

    private readonly List<Voice> _voices = [];
    private readonly Dictionary<SoundPlan, (double Time, int Version)> _last = [];
    private Dice _dice = new(seed);
    private double _now, _duckUntil;
    private float _duck, _wanted;

    private sealed record Voice(SoundPlan Plan, int Version, double End, double Start);

    /// <summary>Factor for the music, which steps back for great moments.</summary>
    public float MusicVolume => Decibel.ToGain(-_duck);

    public int Voices => _voices.Count;

    public void Advance(float seconds)
    {
        _now += seconds;
        _voices.RemoveAll(voice => voice.End <= _now);
        if (_now > _duckUntil) _wanted = 0;
        var time = _wanted > _duck ? DuckIn : DuckOut;
        _duck += (_wanted - _duck) * (1 - MathF.Exp(-3 * seconds / time));
    }

    /// <param name="length">Seconds that the sound lasts.</param>
    /// <param name="pan">Place on the screen, -1 left to 1 right.</param>
    /// <param name="far">0 for the player's own deeds, 1 for those at the screen's edge.</param>
    /// <returns>Null when the sound would only add noise.</returns>
    public Start? Ask(SoundPlan plan, float length, float pan = 0, float far = 0)
    {
        var rules = plan.Class;
        if (_last.TryGetValue(plan, out var last) && _now - last.Time < rules.Gap) return null;

        var rival = _voices.Count(voice => voice.Plan.Class == rules) >= rules.Voices
            ? _voices.Where(voice => voice.Plan.Class == rules).MinBy(voice => voice.Start)
            : _voices.Count >= MostVoices ? _voices.OrderBy(voice => voice.Plan.Class.Rank).ThenBy(voice => voice.Start).First() : null;
        if (rival != null && rival.Plan.Class.Rank > rules.Rank) return null;
        if (rival != null) _voices.Remove(rival);

        var version = Choose(plan, _last.ContainsKey(plan) ? last.Version : -1);
        // Each voice beyond the fourth takes half a decibel from the new one.
        var crowd = Math.Clamp((_voices.Count - 4) * 0.5f, 0, 4);
        var start = new Start(plan, version, Decibel.ToGain(-8 * far - crowd), MathF.Pow(2, _dice.Next() * rules.Spread / 12),
            Math.Clamp(pan, -1, 1) * 0.7f, rival == null ? null : (rival.Plan, rival.Version));
        _voices.Add(new Voice(plan, version, _now + length, _now));
        _last[plan] = (_now, version);
        if (rules.Duck * (1 - far) >= _wanted)
        {
            _wanted = rules.Duck * (1 - far);
            _duckUntil = _now + rules.DuckSeconds;
        }
        return start;
    }

    /// <summary>Never the same version twice in a row, and one that is silent if there is any.</summary>
    private int Choose(SoundPlan plan, int last)
    {
        var free = Enumerable.Range(0, plan.Versions).Where(i => i != last).ToList();
        var silent = free.Where(i => !_voices.Any(voice => voice.Plan == plan && voice.Version == i)).ToList();
        if (silent.Count > 0) free = silent;
        return free[(int)(_dice.Share() * (free.Count - 0.001f))];
    }
}
