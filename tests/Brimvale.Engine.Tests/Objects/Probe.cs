namespace Brimvale.Engine.Tests.Objects;

/// <summary>Writes down its callbacks, and does in them what a test wants.</summary>
sealed class Probe(List<string> diary, string prefix = "") : Component
{
    public Action<string>? On { get; set; }
    public LateOrder Late { get; init; } = LateOrder.Followers;

    protected override LateOrder LateOrder => Late;

    protected override void OnCreate() => Note("create");
    protected override void OnEnable() => Note("enable");
    protected override void OnStart() => Note("start");
    protected override void FixedStep() => Note("fixed");
    protected override void Step() => Note("step");
    protected override void LateStep() => Note("late");
    protected override void OnDisable() => Note("disable");
    protected override void OnDestroy() => Note("destroy");
    protected override void OnQuit() => Note("quit");

    void Note(string callback)
    {
        diary.Add(prefix + callback);
        On?.Invoke(callback);
    }
}

/// <summary>A fresh run and a diary for each test.</summary>
public abstract class EngineTest : IDisposable
{
    protected HeadlessRun Run { get; } = new();
    protected List<string> Diary { get; } = [];

    public void Dispose()
    {
        Run.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>What was written since the last look.</summary>
    protected void AssertDiary(string expected)
    {
        Assert.Equal(expected, string.Join(' ', Diary));
        Diary.Clear();
    }
}
