/*
 * Searches for the manager on each read, and exposes its frames for reading.
 */
namespace HUD;

public sealed partial class WorldQTEManager
{
    public static WorldQTEManager? Instance => Find.First<WorldQTEManager>();

    public IReadOnlyList<UI_WorldFrameQTE> GetWorldFrameQTEs() => worldFrameQTEs;
}
