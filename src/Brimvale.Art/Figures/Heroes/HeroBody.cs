using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>The measures that all heroes share, so that any piece of gear fits any of them.</summary>
static class HeroBody
{
    public static readonly Skeleton Skeleton = new(
        hips: 0.52f, waist: 0.61f, chest: 0.75f, neck: 0.965f, shoulder: new(0.225f, 0.89f), upperArm: 0.19f, forearm: 0.18f,
        hipWidth: 0.11f, knee: 0.29f, ankle: 0.09f, trail: new(0, 0.92f, -0.15f));

    /// <summary>Measured from the head's joint. Hair that fits under hats keeps within 4.5 of it.</summary>
    public static readonly Egg Skull = new((0, 26, 1), (29.5, 27, 26.5), Square: 2.3, Taper: 0.02);

    /// <summary>Stands in for the rest of the hero while one part is made.</summary>
    public static void Mannequin(Sculptor s)
    {
        s.On(Bone.Head).Ball(Stuff.Skin, Skull.Grown(-0.3), detail: 1.2);
        s.On(Bone.Spine).Ball(Stuff.Skin, (0, 6, 0), (16, 26, 13));
    }
}
