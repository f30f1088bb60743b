namespace HUD;

/// <summary>Everything that is read and pressed in a raid.</summary>
public static class RaidHud
{
    // The HUD itself has order 0. Life bars lie below it, and the markers on them 200 above their bars.
    internal const int MarkerOrder = 100, BalloonOrder = 250, MenuOrder = 300;

    /// <summary>Call it before the game is initialised: the widgets bind themselves to the raid then.</summary>
    /// <param name="addControls">What is pressed, and what shows the characters: <see cref="AddControls"/>, or another layout.</param>
    public static UI_MainCanvas Build(Action<Canvas> addControls)
    {
        var canvas = new Canvas("Raid HUD") { CoversWindow = true };
        var main = canvas.Attach<UI_MainCanvas>();
        canvas.Attach<Clearance>();
        addControls(canvas);
        canvas.Add(main.Status);
        AddWidget<UI_RaidProgression>(main.Status);
        AddWidget<UI_RaidTimer>(main.Status);
        AddWidget<UI_AdditionalInfos>(canvas);
        AddWidget<UI_Leavers>(canvas);
        AddWidget<UI_RaidMenu>(canvas);
        return main;
    }

    public static void AddControls(Canvas canvas)
    {
        AddWidget<TouchHitBoxManager>(canvas);
        AddWidget<UI_WorldLifeBarManager>(canvas);
        AddWidget<WorldQTEManager>(canvas);
        AddWidget<UI_PlayerPanel>(canvas);
        AddWidget<UI_PreparationPhasePanel>(canvas);
    }

    internal static void AddWidget<T>(RectNode parent) where T : Component, new() =>
        parent.Add(new RectNode(typeof(T).Name)).Attach<T>();
}
