namespace BV.UI;

/// <summary>A page whose things enter one after another.</summary>
public abstract class Page_LevelUp(Ramp mood) : RectNode
{
    const float PopSeconds = 0.3f;

    readonly List<(RectNode Thing, float At, float FromScale)> entrances = [];
    float age;

    /// <summary>All has entered. From then on a tap turns the page.</summary>
    public event Action? Ended;

    public Ramp Mood => mood;

    /// <summary>Its entrance has ended, or was cut short.</summary>
    public bool endPage { get; private set; }

    float Seconds => entrances.Max(entrance => entrance.At) + PopSeconds;

    public virtual void InitPage()
    {
        Active = true;
        Opacity = 1;
        age = 0;
        Enter();
    }

    public void EndPage() => age = Seconds;

    /// <param name="fromScale">Above 1 it drops onto the page.</param>
    protected T Entering<T>(T thing, float at, float fromScale = 0.6f) where T : RectNode
    {
        entrances.Add((thing, at, fromScale));
        return thing;
    }

    /// <param name="to">As players read it, from 1.</param>
    protected Label EnteringLevels(int to, float at) =>
        Entering(new Label($"Level {to - 1} <color=#FFE39A>to {to}</color>", Texts.Title), at);

    protected override void Step(float realSeconds)
    {
        age += Time.Delta;
        Enter();
        if (!endPage && age >= Seconds) AutoEnd();
    }

    void AutoEnd()
    {
        endPage = true;
        Ended?.Invoke();
    }

    void Enter()
    {
        foreach (var (thing, at, fromScale) in entrances)
        {
            var t = Math.Clamp((age - at) / PopSeconds, 0, 1);
            thing.Scale = new(float.Lerp(fromScale, 1, Ease.OutBack.Apply(t)));
            thing.Opacity = MathF.Min(1, t * 3);
        }
    }
}
