using Brimvale.Engine.Ui;

namespace KYR;

// Components that only carry something for whoever finds them.

public sealed class ChildrenActivation : KYRMono
{
    public List<string> objectsToActivate { get; } = [];
}

public sealed class UIParticle(Image particleImage) : KYRMono
{
    public Image particleImage { get; } = particleImage;
    public Vector2 destination { get; set; }
}
