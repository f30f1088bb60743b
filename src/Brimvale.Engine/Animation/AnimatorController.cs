namespace Brimvale.Engine.Animation;

/// <summary>A state machine as it is authored: shared by all animators that run it, and never changed by them.</summary>
public sealed class AnimatorController(params AnimatorLayer[] layers)
{
    /// <summary>Each is laid over those before it.</summary>
    public IReadOnlyList<AnimatorLayer> Layers { get; } = layers;

    /// <summary>The ints, floats and bools, with their first values.</summary>
    public Dictionary<string, float> Values { get; init; } = [];
    public HashSet<string> Triggers { get; init; } = [];
}

/// <summary>Starts in its first state.</summary>
public sealed class AnimatorLayer(params AnimatorState[] states)
{
    public IReadOnlyList<AnimatorState> States { get; } = states;
    /// <summary>Tried before a state's own, from every state.</summary>
    public Transition[] FromAnyState { get; init; } = [];

    public BoneMask Mask { get; init; } = BoneMask.All;
    public float Weight { get; init; } = 1;
    /// <summary>The seconds in which a new weight takes hold, so that limbs do not snap.</summary>
    public float WeightFade { get; init; } = 0.12f;
    /// <summary>
    /// The index of an earlier layer whose pose this one shows, through its own mask and weight, in place of states of its own.
    /// </summary>
    public int? Echoes { get; init; }
}

/// <param name="clip">null: the layers below show.</param>
public sealed class AnimatorState(string name, Clip? clip = null)
{
    public string Name { get; } = name;
    public Clip? Clip { get; } = clip;
    /// <summary>The length of a state without a clip.</summary>
    public float Seconds { get; init; } = 1;
    /// <summary>The float that the state's pace is multiplied by.</summary>
    public string? SpeedParameter { get; init; }
    /// <summary>The first that can be taken wins.</summary>
    public Transition[] Transitions { get; init; } = [];

    public Action<Animator>? OnEnter { get; init; }
    public Action<Animator>? OnExit { get; init; }
    /// <summary>Called each frame with the normalised time: this is how a state animates any number besides bones.</summary>
    public Action<Animator, float>? OnStep { get; init; }
}

/// <summary>Taken when all that it names holds. It never leads a state back into itself unless a trigger asks for that.</summary>
/// <param name="Fade">Seconds of blending.</param>
public sealed record Transition(string To, float Fade = 0.12f)
{
    /// <summary>Must be pending, and is used up.</summary>
    public string? Trigger { get; init; }
    public Func<Animator, bool>? When { get; init; }
    /// <summary>The normalised time that the state must have reached.</summary>
    public float After { get; init; }
}

/// <summary>A controller with some of its clips replaced, by the replaced clip's name. A state takes its clip when it is entered.</summary>
public sealed class AnimatorOverrideController(AnimatorController controller)
{
    readonly Dictionary<string, Clip> replacements = [];

    public AnimatorController Controller { get; } = controller;

    /// <summary>null: the controller's own clip plays.</summary>
    public Clip? this[string baseClipName]
    {
        get => replacements.GetValueOrDefault(baseClipName);
        set
        {
            if (value is null) replacements.Remove(baseClipName);
            else replacements[baseClipName] = value;
        }
    }
}
