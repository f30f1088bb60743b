namespace BV;

public sealed partial class RaidViewBlackOverlay
{
    /// <summary>0 is clear, 1 black.</summary>
    public float Darkness => blackOverlayImage.Active ? blackOverlayImage.Tint.a : 0;
}
