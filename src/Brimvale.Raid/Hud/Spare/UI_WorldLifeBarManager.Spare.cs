/*
 * Searches for the manager on each read; null when none is found.
 */
namespace HUD;

public sealed partial class UI_WorldLifeBarManager
{
    public static UI_WorldLifeBarManager? Instance => Find.First<UI_WorldLifeBarManager>();
}
