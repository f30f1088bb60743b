using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Sketches;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Raid;

/// <summary>The player of a fight's sounds. It decides which of them play, and how loud, so that a crowded fight stays readable.</summary>
public sealed class MixDesk(GameAudio audio) : SFXAbstractPlayer
{
    public const int MostVoices = 14;

    // In dB: what the farthest sound loses, each voice beyond the first few takes from a new one, and each recent repetition.
    const float FarLoss = 8, CrowdLoss = 0.5f, WearLoss = 0.7f;
    /// <summary>In dB, for each sound of its rank or above that began in the same frame: their first strokes add up.</summary>
    const float UnisonLoss = 1.5f;
    const int FewVoices = 4;
    const float StereoWidth = 0.7f;

    readonly List<Start> begun = [];

    public event Action<SoundPlan>? Played;

    public int Voices => currentlyPlaying.Count;

    /// <param name="pan">Place on the screen, -1 left to 1 right.</param>
    /// <param name="far">0 for what concerns the player, up to 1 for what does not.</param>
    /// <returns>null: it would only add noise, or is not made yet and would come too late.</returns>
    public Voice? Play(SoundPlan? plan, float pan = 0, float far = 0)
    {
        if (plan is null) return null;
        var cue = audio.CueOf(plan);
        var rules = plan.Class;
        if (!cue.IsReady) return null;
        if (Time.RealNow - cue.LastHeard < rules.Gap)
        {
            if (far >= cue.LastFar) return null;
            // A blow on a friend gives way to the same on the player's hero.
            foreach (var start in begun) Stop(start.Voice, plan);
        }
        if (!MakeRoomFor(rules, far)) return null;

        var crowd = Math.Max(0, Voices - FewVoices);
        var unison = Math.Min(begun.Count(start => start.Rank >= rules.Rank), FewVoices);
        if (Internal_Play(cue, audio.Mixers.Fight) is not { } voice) return null;
        begun.Add(new(voice, rules.Rank, far));
        cue.NoteHeard(Time.RealNow, far);
        voice.Volume *= Decibel.ToGain(-FarLoss * far - CrowdLoss * crowd - WearLoss * cue.Wear - UnisonLoss * unison);
        voice.Pan = Math.Clamp(pan, -1, 1) * StereoWidth;
        audio.Duck(rules, 1 - far);
        Played?.Invoke(plan);
        return voice;
    }

    /// <summary>Ends a play early, unless its voice has gone on to another sound.</summary>
    public void Stop(Voice voice, SoundPlan plan)
    {
        if (voice.Clip?.Name == plan.Name) StopAudioSource(voice);
    }

    /// <summary>What speaks more deeply than its clip also takes longer. Its pitch is set after its start.</summary>
    protected override IEnumerator WaitForEndOfSound(Voice source, SFX sfx)
    {
        yield return null;
        if (source.Pitch < 1) yield return Wait.Seconds(source.Clip!.Seconds / source.Pitch - source.Clip.Seconds);
        yield return base.WaitForEndOfSound(source, sfx);
    }

    protected override void LateStep() => begun.Clear();

    /// <summary>A full class loses its oldest; a full desk the oldest of its lowest rank, unless that outranks the newcomer.</summary>
    bool MakeRoomFor(SoundClass rules, float far)
    {
        var ofClass = 0;
        var oldestOfClass = 0;
        var humblest = 0;
        for (var i = 0; i < Voices; i++)
        {
            if (ReferenceEquals(RulesAt(i), rules) && ofClass++ == 0) oldestOfClass = i;
            if (RulesAt(i).Rank < RulesAt(humblest).Rank) humblest = i;
        }
        if (ofClass < rules.Voices && Voices < MostVoices) return true;
        var rival = ofClass >= rules.Voices ? oldestOfClass : humblest;
        var voice = currentlyPlaying[rival].audioSource;
        // Of equals that begin together the first stays, unless the next is nearer.
        if (RulesAt(rival).Rank > rules.Rank
            || begun.Exists(start => start.Voice == voice && start.Rank == rules.Rank && start.Far <= far)) return false;
        StopAudioSource(voice);
        return true;
    }

    SoundClass RulesAt(int index) => ((Cue)currentlyPlaying[index].sfx).Plan.Class;

    /// <summary>A sound that began in this frame.</summary>
    readonly record struct Start(Voice Voice, int Rank, float Far);
}
