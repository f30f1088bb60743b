namespace BV.UI;

public sealed partial class Screen_ChestOpening
{
    /// <summary>Game time. A new lock takes the place of one that still holds.</summary>
    public void LockTapScreenForSeconds(float delay)
    {
        room.Interactable = false;
        Tween.Run(room, nameof(LockTapScreenForSeconds), delay, static _ => { }).Then(() => room.Interactable = true);
    }

    /// <summary>The open chest shines no longer.</summary>
    public void StopFX()
    {
        foreach (var light in (RectNode[])[glow, backBeam, frontBeam, sparkles]) light.Active = false;
    }
}
