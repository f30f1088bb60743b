namespace BV;

public sealed partial class VFX
{
    public void PlayDelayed(float startDelay, Vector3 position)
    {
        untilPlay = startDelay;
        Place.Position = position;
    }
}
