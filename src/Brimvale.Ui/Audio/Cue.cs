using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Ui;

/// <summary>
/// One of the game's sounds as an effect. It never picks the same version twice in a row, and knows how often it was heard lately.
/// </summary>
public sealed class Cue : SFX
{
    /// <summary>Seconds in which the ear forgets one play.</summary>
    const float Memory = 2.5f;
    const float MostWear = 6;

    int lastPick;

    public Cue(SoundPlan plan)
    {
        var spread = MathF.Pow(2, plan.Class.Spread / 12) - 1;
        Plan = plan;
        sounds = [.. plan.Clips.Select(clip => new Sound(clip))];
        randomizePitch = spread > 0;
        randomPitchRange = new(-spread, spread);
    }

    public SoundPlan Plan { get; }
    public float LastHeard { get; private set; } = float.NegativeInfinity;
    /// <summary>How far away that was: 0 for what concerns the player, up to 1.</summary>
    public float LastFar { get; private set; }

    /// <summary>The number of plays that are not forgotten yet, the latest aside.</summary>
    public float Wear { get; private set; }

    /// <summary>Versions are made in their order.</summary>
    public bool IsReady => Plan.Clips[^1].IsReady;

    public void NoteHeard(float now, float far = 0)
    {
        Wear = Math.Clamp(Wear + 1 - (now - LastHeard) / Memory, 0, MostWear);
        LastHeard = now;
        LastFar = far;
    }

    public override int GetRandomSoundIndex() =>
        lastPick = onlyOneSound ? 0 : (lastPick + Random.Shared.Next(1, sounds.Length)) % sounds.Length;
}
