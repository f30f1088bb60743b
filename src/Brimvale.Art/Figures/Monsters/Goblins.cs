/*
 * Builds two goblins, a small thief with a sack and a fat cook with a club, each drawn straight
 * through in Body, Head and Weapon. The constructors hand Monster the proportions, a role and two
 * sizes. All shapes go to the Sculptor passed in, which remembers the last bone chosen, so
 * statements without an On belong to the bone above them. Shared eggs, Skull for the faces and
 * Belly for the braces, keep details on the surface they decorate.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>All ears and appetite, with the loot on his back.</summary>
internal sealed class Goblin() : Monster(new(34, 64, (17, 59), 32, 9.5f, 4), Roles.Rusher, 1.2f, 0.4f)
{
    static readonly Paint Green = ((Paint)0x7FB43A).To(0xB9E04A), Limbs = 0xA2D044, Sack = Paint.Rough(0xD2A868);

    /// <summary>
    /// Canvas, grin and brows are fitted to this egg. Ears, nose, earring and topknot aren't, and
    /// need moving when it changes.
    /// </summary>
    protected override Egg Skull { get; } = new((0, 21, 3), (28, 22, 23), 2.3, 0.1);
    protected override float Reach => 48;

    protected override void Body(Sculptor s)
    {
        s.Legs(Limbs, 7, 4.4).Paws(Limbs, Ivory, 7.5, 6.8).Arms(Limbs, 5.6, 4.2, 4.8).Hands(Limbs, 6.6);
        s.OnTrunk().Ball(Green, (0, 8, 1), (17, 18, 15), taper: 0.1);
        // The leather flares from 15 at the waist to 19 at the hem, wide of the legs, with five
        // waves around it.
        s.OnSkirt(14).Lathe(Leather, [(19, -11), (15, 6)], 0.92, waves: 5, ripple: 0.14);
        s.On(Bone.Chest).Hoop(Threat, 12.5, 12, 5).At((4, 10, 15), () => s.Leaf(Threat, 21, 6.5), -12, roll: 190);
        s.On(Bone.Trail).Ball(Sack, (0, -8, -15), (17, 17, 14), taper: 0.2);
        // Bread and sausage start inside the sack and lean out to either side, at x = 17 and x =
        // -14. They rely on Trail still being chosen.
        s.Tube(0xE8A850, [(4, 0, -16, 4.5), (17, 26, -24, 4.5)], round: true).Tube(0xC8503C, [(-4, 2, -18, 3.5), (-14, 16, -24, 3.5)], round: true);
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Green, Skull).Glare(Anatomy.YellowEye, Ink, (11.5, 24), 7.4);
        new Decals(s, Skull).Grin(10, 17, 7, 4.5, 5);
        s.Brows(0x4E8430, Skull, (11.5, 24), 7).Ears(Limbs, (22, 23, 0), 42, 20);
        s.Tube(Limbs.To(0xE8A850), [(0, 20, 23, 4), (0, 18, 32, 4.4), (0, 15, 40, 0)]).At((42, 21, -1), () => s.Hoop(Gold, 3.6, 0, 1.1), 90);
        // The three tufts differ only in the height of the tip, 19 less 4 for each step of place,
        // so at 1 it is 15.
        s.At((0, 42, 0), () => s.Band(Threat, 5, 1, 5).Fan(3, 30, place => s.Tube(0x5A2C50, [(0, 0, 0, 2.5), (0, 9, -1, 4.5), (0, 19 - 4 * place, -6, 0)])));
    }

    protected override void Weapon(Sculptor s)
    {
        // The blade's outline starts at height 10, below the shaft's end at 12, so the two
        // overlap. The step in to -11 at height 28 is a notch in the edge.
        s.Shaft(Wood, -9, 12, 2.4).Plate(Steel, [(4, 10), (-16, 11), (-17, 24), (-11, 28), (-18, 32), (-19, 50), (4, 48)], 3.4);
        s.Gem(Ink, (-2, 42, 0), (2.6, 2.6, 3));
    }
}

/// <summary>The belly is the figure. The cook wants her pot back.</summary>
internal sealed class FatGoblin() : Monster(new(42, 122, (42, 110), 56, 20, 10), Roles.Tank, 1.8f, 0.6f)
{
    static readonly Paint Green = ((Paint)0x5E9850).To(0x9ACA5C), Limbs = 0x8FBF5A, Breeches = 0x7B4F94;
    /// <summary>
    /// Both the skin and the braces are taken from this one egg, so the straps stay on the belly
    /// when it is resized.
    /// </summary>
    static readonly Egg Belly = new((0, 24, 7), (50, 47, 46), 2.1, 0.14);

    protected override Egg Skull { get; } = new((0, 17, 8), (31, 25, 26), 2.4, 0.18);
    protected override float Palm => 10;
    protected override float Reach => 90;

    protected override void Body(Sculptor s)
    {
        s.Legs(Breeches, 19, 12).Paws(Limbs, Ivory, 13, 8.4).Arms(Limbs, 16, 12, 11).Hands(Limbs, 13);
        s.OnTrunk().Canvas(Green, Belly).Oval(((Paint)0xC4D47C).To(0xE8EEA4), (0, 22), (30, 26)).Stroke(0x6E9048, (0, 14), 3.5, 2.4, -1.5);
        // Each strap is four knots from the top of the belly down. The division pulls them
        // outwards as down shrinks: 112 gives about 35.6, 80 gives 37, 52 about 39.7 and 30 about
        // 45.3. The cast gives the list its type, and doubles keep the fractions: in whole numbers
        // 400 / 112 would be 3. No value may be 0.
        s.Both(() => s.Tube(Threat, [.. ((double[])[112, 80, 52, 30]).Select(down => Belly.Surface(32 + 400 / down, down, 0.5).Thick(5))], 0.35));
        s.On(Bone.Spine).Lathe(Breeches, [(22, -27), (43, -16), (50, 2)], 0.98).At((0, 0, 6), () => s.Band(Leather, 49, 1, 9, 0.96, 3.5));
        // Drawn after the At has closed, so its depth of 54 counts from the spine and not from the
        // belt's shifted centre.
        s.Box(Gold, (0, 1, 54), (20, 15, 5), 2);
        s.Both(() => s.On(Bone.ForearmL).Band(Leather, 13, -18, 14, flare: 1).Spike(Ivory, (12, -18, 0), (24, -16, 0), 4));
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Green, Skull).Glare(Anatomy.YellowEye, Ink, (11.5, 22), 5.8, 0.3).Stroke(Maw, (0, 3), 18, 5, 3.5);
        s.Ball(0xC8B460, (0, 15, 35), (7.5, 5.5, 6)).Ears(Limbs, (27, 19, 4), 28, -12);
        s.Both(() => s.Tube(Ivory, [(13, 2, 29, 4), (15, 9, 34, 3.4), (15, 17, 35, 0)]));
        s.At((0, 31, 5), () =>
        {
            s.Lathe(Copper, [(30, -1), (30, 2.5), (26, 3), (26, 20), (21, 25)]);
            // The handle begins at 24, within the pan's wall of 26, which hides the join.
            s.Tube(Iron, [(24, 14, 0, 3), (52, 18, 0, 3.6)], round: true);
        }, -16, roll: 9);
    }

    protected override void Weapon(Sculptor s)
    {
        s.Tube(Wood, [(0, -20, 0, 4.5), (0, 22, 0, 5.5), (0, 62, 0, 13), (0, 88, 0, 16)], round: true).Band(Iron, 9, 38, 7, flare: 1.5);
        // Even spikes sit low, from 66 to 69, and odd ones high, from 86 to 92, making two rings
        // of four. An odd count would break the alternation where the circle closes.
        s.Around(8, i => s.Spike(Ivory, (0, 66 + 20 * (i % 2), 11), (0, 69 + 23 * (i % 2), 28), 5));
    }
}
