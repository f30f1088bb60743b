namespace Brimvale.Engine.Animation;

/// <summary>Runs a state machine and poses the figure on its node, if there is one. Steps after the routines, before the cameras.</summary>
public sealed partial class Animator : Component
{
    readonly Dictionary<string, float> values = [];
    readonly HashSet<string> pending = [];
    readonly List<string> used = [];
    LayerPlayer[] layers = [];
    AnimatorOverrideController? overrides;
    Figure? figure;

    public Animator(AnimatorController? controller = null) => Controller = controller ?? new();

    /// <summary>A playing clip has passed one of its events.</summary>
    public event Action<ClipEvent>? EventReached;

    public AnimatorController Controller { get; private set; }
    public float Speed { get; set; } = 1;
    public int LayerCount => Layers.Length;

    /// <summary>The layers are entered as late as can be, so that their hooks find the animator on its node.</summary>
    LayerPlayer[] Layers => layers.Length == Controller.Layers.Count ? layers : Start();

    /// <summary>Begins anew with another machine.</summary>
    public void Run(AnimatorOverrideController replaced)
    {
        Controller = replaced.Controller;
        overrides = replaced;
        layers = [];
        values.Clear();
        pending.Clear();
    }

    public float GetFloat(string name) => values.TryGetValue(name, out float value) ? value : Controller.Values.GetValueOrDefault(name);
    public int GetInteger(string name) => (int)GetFloat(name);
    public bool GetBool(string name) => GetFloat(name) != 0;

    public void SetFloat(string name, float value) => values[name] = value;
    public void SetInteger(string name, int value) => SetFloat(name, value);
    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    /// <summary>It stays pending until a transition uses it or it is reset. A name that the machine lacks is ignored.</summary>
    public void SetTrigger(string name)
    {
        if (Controller.Triggers.Contains(name)) pending.Add(name);
    }

    public void ResetTrigger(string name) => pending.Remove(name);
    public bool IsPending(string trigger) => pending.Contains(trigger);

    public void SetLayerWeight(int layer, float weight) => Layers[layer].Weight = weight;

    public string? StateOf(int layer = 0) => Layers[layer].State?.Name;
    /// <summary>Of its state: 1 is the end of the clip, and loops count on.</summary>
    public float TimeOf(int layer = 0) => Layers[layer].Time;

    /// <summary>Jumps into a state without blending; at time 1, to its end.</summary>
    public void Play(string state, int layer = 0, float normalizedTime = 0) => Layers[layer].Enter(state, normalizedTime);

    internal Clip? Resolve(Clip? clip) => clip is null ? null : overrides?[clip.Name] ?? clip;

    internal void Raise(ClipEvent happening) => EventReached?.Invoke(happening);

    protected override void OnEnable()
    {
        figure = Node.Get<Figure>();
        FrameLoop.Use<AnimationSystem>().Animators.Add(this);
    }

    protected override void OnDisable() => FrameLoop.Use<AnimationSystem>().Animators.Remove(this);

    LayerPlayer[] Start()
    {
        layers = [.. Controller.Layers.Select(layer => new LayerPlayer(this, layer))];
        foreach (var player in layers)
            if (player.Layer.States is [var first, ..]) player.Enter(first.Name);
        return layers;
    }

    void Advance()
    {
        // Every layer sees a trigger before it is used up.
        var players = Layers;
        foreach (var player in players)
            if (player.Choose() is { } trigger) used.Add(trigger);
        foreach (string trigger in used) pending.Remove(trigger);
        used.Clear();

        var pose = Pose.Rest;
        foreach (var player in players)
        {
            player.Advance(Time.Delta * Speed);
            var (shown, presence) = (player.Layer.Echoes is { } source ? players[source] : player).Shown;
            pose.Overlay(shown, player.Layer.Mask, presence * player.ShownWeight);
        }
        if (figure.Exists()) figure.Apply(pose);
    }

    sealed class AnimationSystem : FrameSystem
    {
        readonly List<Animator> due = [];

        public List<Animator> Animators { get; } = [];

        protected internal override void Animate()
        {
            // Hooks and events may switch animators on and off.
            due.AddRange(Animators);
            foreach (var animator in due)
                if (animator.IsRunning) EngineLog.Guard(animator, static running => running.Advance());
            due.Clear();
        }
    }
}
