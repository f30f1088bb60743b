namespace Brimvale.Engine.Animation;

/// <summary>Where one animator stands in one layer, and what it is still fading from.</summary>
sealed class LayerPlayer(Animator animator, AnimatorLayer layer)
{
    Track playing, leaving;
    /// <summary>What showed when a fade was cut short by the next; it stands in for <see cref="leaving"/>.</summary>
    (Pose Pose, float Presence)? frozen;
    float fade = 1, fadeSeconds;

    public AnimatorLayer Layer => layer;
    public AnimatorState? State => playing.State;
    /// <summary>Normalised: 1 is the end of the clip, and loops count on.</summary>
    public float Time => playing.Time;

    public float Weight { get; set; } = layer.Weight;
    public float ShownWeight { get; private set; } = layer.Weight;

    /// <summary>The layer's pose, and how much of it there is: none in a state without a clip.</summary>
    public (Pose Pose, float Presence) Shown { get; private set; }

    public void Enter(string name, float time = 0, float seconds = 0)
    {
        var state = Find(name);
        frozen = fade < 1 ? Shown : null;
        leaving = playing;
        playing = new(state, animator.Resolve(state.Clip), time);
        fade = seconds > 0 ? 0 : 1;
        fadeSeconds = seconds;
        leaving.State?.OnExit?.Invoke(animator);
        state.OnEnter?.Invoke(animator);
    }

    /// <summary>Takes the first transition that holds, and returns the trigger it needed.</summary>
    public string? Choose()
    {
        if (State is null || (FirstOpen(layer.FromAnyState) ?? FirstOpen(State.Transitions)) is not { } transition) return null;
        Enter(transition.To, 0, transition.Fade);
        return transition.Trigger;
    }

    public void Advance(float seconds)
    {
        float step = layer.WeightFade > 0 ? seconds / layer.WeightFade : 1;
        ShownWeight += Math.Clamp(Weight - ShownWeight, -step, step);
        if (State is not { } state) return;

        var before = playing;
        playing.Time += Pace(playing) * seconds;
        var now = Sample(playing);
        if (fade < 1)
        {
            fade = Math.Min(1, fade + seconds / fadeSeconds);
            leaving.Time += Pace(leaving) * seconds;
            var from = frozen ?? Sample(leaving);
            var share = fade * fade * (3 - 2 * fade);
            float presence = float.Lerp(from.Presence, now.Presence, share);
            if (presence > 0) now = (Pose.Blend(from.Pose, now.Pose, now.Presence * share / presence), presence);
        }
        Shown = now;
        state.OnStep?.Invoke(animator, Time);
        if (before.Clip is not null) RaiseEvents(before.Clip, before.Time, before.Time + Pace(before) * seconds);
    }

    void RaiseEvents(Clip clip, float from, float to)
    {
        foreach (var happening in clip.Events)
        {
            float next = clip.Loops ? happening.Time + MathF.Ceiling(from - happening.Time) : happening.Time;
            if (next >= from && next < to) animator.Raise(happening);
        }
    }

    float Pace(in Track track) => track.State is not { } state
        ? 0
        : (state.SpeedParameter is null ? 1 : animator.GetFloat(state.SpeedParameter)) / (track.Clip?.Seconds ?? state.Seconds);

    static (Pose Pose, float Presence) Sample(in Track track) => track.Clip is { } clip
        ? (clip.Sample(track.Time * clip.Seconds), 1)
        : (Pose.Rest, 0);

    Transition? FirstOpen(Transition[] transitions)
    {
        foreach (var transition in transitions)
        {
            bool asked = transition.Trigger is null ? transition.To != State!.Name : animator.IsPending(transition.Trigger);
            if (asked && Time >= transition.After && transition.When?.Invoke(animator) != false) return transition;
        }
        return null;
    }

    AnimatorState Find(string name)
    {
        for (int i = 0; i < layer.States.Count; i++)
            if (layer.States[i].Name == name) return layer.States[i];
        throw new ArgumentException($"{animator} has no state \"{name}\" in this layer.", nameof(name));
    }

    record struct Track(AnimatorState? State, Clip? Clip, float Time);
}
