namespace Brimvale.Client.Tests.Ui;

/// <summary>A run with the pop-up manager and its canvas, and a record of what happened.</summary>
public abstract class WindowTest : IDisposable
{
    protected WindowTest()
    {
        PopupManager.Build();
        Canvas = PopupManager.BuildMainCanvas();
    }

    protected HeadlessRun Run { get; } = new();
    protected Canvas Canvas { get; }
    protected List<string> Heard { get; } = [];

    public void Dispose()
    {
        Run.Dispose();
        GC.SuppressFinalize(this);
    }

    protected Action Note(string what) => () => Heard.Add(what);

    /// <summary>Until whatever opens or closes has done so.</summary>
    protected void Settle() => Run.Run(0.5f);

    protected void Tap(RectNode node) => Run.Tap(node.ScreenRect.Center);
    protected void Tap(string name) => Tap(Find.All<RectNode>().Last(node => node.Name == name));

    protected void Strike(Key key)
    {
        Input.Feed.Tap(key);
        Run.Step(2);
    }
}
