namespace Brimvale.Engine.Sound.Score;

/// <summary>Spreads chords over a range so that each voice moves as little as it can.</summary>
public sealed class Voicing(int low, int high)
{
    int[] last = [];

    public int[] Next(Chord chord)
    {
        int[] best = [];
        var least = float.MaxValue;
        foreach (var voices in Candidates([.. chord.Tones], 0, []))
        {
            var cost = Cost(voices);
            if (cost >= least) continue;
            least = cost;
            best = voices;
        }
        return last = best;
    }

    IEnumerable<int[]> Candidates(int[] tones, int at, int[] chosen)
    {
        if (at == tones.Length)
        {
            yield return [.. chosen.Order()];
            yield break;
        }
        for (var note = low + (tones[at] - low % 12 + 12) % 12; note <= high; note += 12)
            foreach (var voices in Candidates(tones, at + 1, [.. chosen, note]))
                yield return voices;
    }

    float Cost(int[] voices)
    {
        var cost = 0f;
        for (var i = 1; i < voices.Length; i++)
        {
            var gap = voices[i] - voices[i - 1];
            if (gap < 3) cost += 3;                            // close seconds grate
            if (gap < 4 && voices[i - 1] < 55) cost += 4;      // low thirds turn to mud
            if (gap > 9) cost += 3;                            // holes
        }
        if (last.Length == 0) return cost + Math.Abs(voices.Sum() / (float)voices.Length - (low + high) / 2f);
        foreach (var voice in voices) cost += last.Min(before => Math.Abs(before - voice));
        foreach (var before in last) cost += 0.5f * voices.Min(voice => Math.Abs(before - voice));
        return cost + 0.15f * Math.Abs(voices.Sum() / (float)voices.Length - (low + high) / 2f);
    }
}
