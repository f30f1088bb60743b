namespace HUD;

/// <summary>Everything that is read and pressed in a raid.</summary>
public static class RaidHud
{
    // The HUD itself has order 0. Life bars lie below it, and the markers on them 200 above their bars.
    internal const int MarkerOrder = 100, BalloonOrder = 250, MenuOrder = 300;

    /// <summary>Call it before the game is initialised: the widgets bind themselves to the raid then.</summary>
    public static UI_MainCanvas Build()
    {
        var canvas = new Canvas("Raid HUD") { CoversWindow = true };
        var main = canvas.Attach<UI_MainCanvas>();
        canvas.Attach<Clearance>();
        Add<TouchHitBoxManager>();
        Add<UI_WorldLifeBarManager>();
        Add<WorldQTEManager>();
        Add<UI_PlayerPanel>();
        Add<UI_PreparationPhasePanel>();
        canvas.Add(main.Status);
        Add<UI_RaidProgression>(main.Status);
        Add<UI_RaidTimer>(main.Status);
        Add<UI_AdditionalInfos>();
        Add<UI_RaidMenu>();
        return main;

        void Add<T>(RectNode? parent = null) where T : Component, new() => (parent ?? canvas).Add(new RectNode(typeof(T).Name)).Attach<T>();
    }
}
