using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas.Building;

/// <summary>
/// Where an arena is built, in metres and degrees. A prop is sculpted on the origin and faces -z;
/// <see cref="At"/> and its kin move the origin for a while, and those that take a bearing turn the prop towards the fight.
/// </summary>
sealed partial class Site
{
    const double FullFineness = 1.7;

    readonly Dictionary<Layer, MeshBuilder> layers = [];
    readonly List<(Vector3 Middle, double Radius)> taken = [];
    readonly RenderProfile profile;
    State state = new(Matrix4x4.Identity, new(Material.Scenery), new(1));

    Site(RenderProfile profile) => this.profile = profile;

    /// <summary>So many in the light profile, more in the full one.</summary>
    public int Count(double light) => (int)Math.Round(profile == RenderProfile.Full ? light * FullFineness : light);

    public double Between(double least, double most) => least + (most - least) * state.Dice.NextDouble();
    public double Jitter(double most) => Between(-most, most);
    public bool Chance(double share) => Between(0, 1) < share;
    public Paint OneOf(params ReadOnlySpan<Paint> paints) => paints[state.Dice.Next(paints.Length)];
    public Paint Blend(Paint one, Paint other) => one with { Color = one.Color.Mix(other.Color, (float)Between(0, 1)) };

    public Vector3 InWorld(Xyz at) => Vector3.Transform(at, state.Frame);

    /// <summary>
    /// Sculpts somewhere else: rolled first, then pitched, then turned. It has dice of its own, so both profiles get one layout.
    /// </summary>
    public Site At(Xyz at, Action sculpt, double yaw = 0, double scale = 1, double pitch = 0, double roll = 0)
    {
        var placing = Matrix4x4.CreateScale((float)scale)
            * Matrix4x4.CreateFromYawPitchRoll(Radians(yaw), Radians(pitch), Radians(roll))
            * Matrix4x4.CreateTranslation(at);
        return Within(state with { Frame = placing * state.Frame, Dice = new(state.Dice.Next()) }, sculpt);

        static float Radians(double degrees) => (float)double.DegreesToRadians(degrees);
    }

    /// <summary>Stands a prop on the terrain and keeps <paramref name="room"/> round it free of what is strewn later.</summary>
    public Site Stand(double bearing, double radius, Action sculpt, double scale = 1, double room = 1, double yaw = 0)
    {
        var at = OnTerrain(Plan.Polar(bearing, radius));
        taken.Add((at, room));
        return At(at, sculpt, bearing + yaw, scale);
    }

    /// <summary>Stands a prop on either side of the way.</summary>
    public Site Pair(double bearing, double radius, Action sculpt, double scale = 1, double room = 1) =>
        Stand(bearing, radius, sculpt, scale, room).Stand(-bearing, radius, sculpt, scale, room);

    /// <summary>Stands the four landmarks beside the main one. About four metres of their height show below the HUD.</summary>
    public Site Landmarks(Action farLeft, Action left, Action right, Action farRight)
    {
        foreach (var (at, sculpt) in Arena.Landmarks.Skip(1).Zip([farLeft, left, right, farRight]))
            Stand(at.Bearing, at.Radius, () => Tall(sculpt), room: 3.8);
        return this;
    }

    /// <summary>Strews props evenly round the fight, except where they would stand in the way, the camp or another prop's room.</summary>
    /// <param name="girth">Half the width of the prop at size 1.</param>
    public Site Strew(int count, (double Near, double Far) radius, (double Least, double Most) size, Action sculpt, double girth = 1)
    {
        const double PathHalfWidth = 2.4;
        for (int i = 0; i < count; i++)
        {
            var bearing = 360 * (i + Between(0.15, 0.85)) / count;
            var scale = Between(size.Least, size.Most);
            var at = OnTerrain(Plan.Polar(bearing, Between(radius.Near, radius.Far)));
            var half = girth * scale;
            if (at.FromWay < PathHalfWidth + half || at.FromCamp < Plan.CampRadius + half) continue;
            if (taken.TrueForAll(other => at.DistanceTo(other.Middle.X, other.Middle.Z) > other.Radius + half / 2))
                At(at, sculpt, bearing, scale);
        }
        return this;
    }

    /// <summary>Litters the floor with things so flat that they may lie anywhere, each turned by chance.</summary>
    public Site Litter(int count, (double Near, double Far) radius, (double Least, double Most) size, Action sculpt)
    {
        for (int i = 0; i < count; i++)
        {
            double outward = double.Lerp(radius.Near, radius.Far, Math.Sqrt((i + 0.5) / count));
            At(Plan.Polar(i * Plan.GoldenAngle + Jitter(40), outward), sculpt, Between(0, 360), Between(size.Least, size.Most));
        }
        return this;
    }

    /// <summary>Sculpts, and again mirrored in x.</summary>
    public Site Both(Action sculpt) => At(0, sculpt).Within(state with { Frame = Matrix4x4.CreateScale(-1, 1, 1) * state.Frame }, sculpt);

    /// <summary>Repeats something all the way round the origin, at a distance from it.</summary>
    public Site Around(int count, double radius, Action sculpt, double start = 0)
    {
        for (int i = 0; i < count; i++) At(Plan.Polar(start + 360.0 * i / count, radius), sculpt, start + 360.0 * i / count);
        return this;
    }

    /// <summary>Spreads what is sculpted upright like a hand of cards; each gets its distance from the middle, 0 to 1.</summary>
    public Site Fan(int count, double spread, Action<double> sculpt)
    {
        for (int i = 0; i < count; i++)
        {
            double place = 2.0 * i / (count - 1) - 1;
            At(0, () => sculpt(Math.Abs(place)), roll: place * spread / 2);
        }
        return this;
    }

    /// <summary>
    /// One thing that fades as a whole when it gets between the camera and the fight. Between the camera and the camp there is none.
    /// </summary>
    public Site Tall(Action sculpt) => InWorld(0).IsBeforeCamp ? this
        : state.Layer.Obstacle is not null || InWorld(0).Radius > Plan.CameraReach ? At(0, sculpt)
        : Within(state with { Layer = state.Layer with { Obstacle = new() } }, sculpt);

    /// <summary>It turns round the z axis through the origin.</summary>
    public Site Turning(float degreesASecond, Action sculpt)
    {
        var axle = new Axle(InWorld(0), Vector3.Normalize(InWorld((0, 0, 1)) - InWorld(0)), degreesASecond);
        return Within(state with { Layer = state.Layer with { Axle = axle } }, sculpt);
    }

    /// <summary>Too flat or too far away to throw a shadow on the fight.</summary>
    public Site Shadowless(Action sculpt) => MadeOf(Material.Backdrop, sculpt);

    public Site MadeOf(Material material, Action sculpt, float opacity = 1) =>
        Within(state with { Layer = state.Layer with { Material = material, Opacity = opacity } }, sculpt);

    /// <summary>Snow or moss settles on whatever faces up.</summary>
    public Site Coated(Paint coat, Action sculpt, float thickness = 1) => Within(state with { Coat = new(coat.Color, thickness) }, sculpt);

    Site Within(State inner, Action sculpt)
    {
        var outer = state;
        state = inner;
        sculpt();
        state = outer;
        return this;
    }

    /// <summary>What ends up in one mesh.</summary>
    /// <param name="Flat">Paving: it is shaded by others, but would only stain the ground that it lies on.</param>
    readonly record struct Layer(Material Material, float Opacity = 1, bool Flat = false, Obstacle? Obstacle = null, Axle? Axle = null);

    readonly record struct State(Matrix4x4 Frame, Layer Layer, Random Dice, Vector4 Coat = default);
}
