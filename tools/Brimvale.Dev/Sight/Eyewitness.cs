using Brimvale.Art.Arenas;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Ui;
using HUD;
using SkiaSharp;

namespace Brimvale.Dev.Sight;

/// <summary>
/// Says what a player can make out in this frame. It judges by the picture and asks the game for no opinion, so whatever covers a figure
/// counts: bodies, scenery, effects, the HUD.
/// </summary>
sealed class Eyewitness(Window window)
{
    /// <summary>Of 255, in any channel.</summary>
    const int LeastDifference = 16;
    /// <summary>The share of a figure's colour that whoever makes way for it may take.</summary>
    const float Tinge = 0.5f;
    /// <summary>Of the smaller number's area.</summary>
    const float CoveredShare = 0.1f;
    const float LeastOpacity = 0.25f;
    /// <summary>The share of a line's height that its digits fill.</summary>
    const float DigitsHeight = 0.7f;
    /// <summary>Metres above the ground.</summary>
    const float LandmarksMiddle = 2.5f;

    public static bool NumbersCoverEachOther()
    {
        var numbers = Find.All<UI_HitFeedback>().Where(hit => hit.rectTransform.Opacity >= LeastOpacity)
            .Select(hit => AreaOf(hit.Node.Children.OfType<Counter>().Single())).ToList();
        return numbers.Index().Any(one => numbers.Skip(one.Index + 1)
            .Any(other => Size(one.Item.Intersect(other)) > CoveredShare * Math.Min(Size(one.Item), Size(other))));

        static float Size(Rect rect) => rect.Width * rect.Height;
    }

    public static bool KnightStandsInsideAnother() =>
        Screening.Standing.FirstOrDefault(
            view => view.myCharacter is { IsTeamHero: true, characterRole: (int)CareerType.Knight }) is { } knight
        && Screening.Standing.Any(other => other != knight
            && Vector3.Distance(other.GetFeetPosition(), knight.GetFeetPosition()) < other.myCharacter!.Radius.ToEngineWorld());

    /// <summary>Its middle is inside the window and beyond the hero, so half of it or more is the fight's backdrop.</summary>
    public static bool ALandmarkIsBehind(CharacterBehaviour hero)
    {
        var camera = GameCamera.Instance!.GetCamera();
        float herosDepth = camera.WorldToScreenPoint(hero.GetFeetPosition()).Z;
        return Arena.Landmarks.Select(foot => camera.WorldToScreenPoint(foot with { Y = LandmarksMiddle }))
            .Any(seen => seen.Z > herosDepth && new Rect(Vector2.Zero, Screen.Size).Contains(seen.AsVector2()));
    }

    /// <summary>
    /// Looks at one figure. What shows of it is what changes when it is taken away; and it is really drawn where the picture is about the
    /// same as with no other figure in the world. Where it changes the picture otherwise, it is painted over others.
    /// </summary>
    public Appearance LookAt(CharacterBehaviour view)
    {
        var parts = PartsOf(view);
        var others = CharacterBehaviour.characterBehaviourList.Where(other => other != view).SelectMany(PartsOf).ToList();
        var looks = parts.Concat(others).Select(part => (Part: part, part.Material)).ToList();
        foreach (var (part, material) in looks) part.Material = material with { CastsShadow = false };
        var with = Pixels();
        var without = PixelsWithout(parts);
        var alone = PixelsWithout(others);
        foreach (var (part, material) in looks) part.Material = material;

        var shape = ShapeOf(parts);
        var width = Screen.Width;
        var area = 0;
        var areaShown = 0;
        var drawn = 0;
        var stained = 0;
        var edge = 0;
        var edgeShown = 0;
        for (int i = width; i < shape.Length - width; i++)
        {
            if (!shape[i]) continue;
            area++;
            if (Differ(with[i], without[i]))
            {
                areaShown++;
                if (Difference(with[i], alone[i]) <= Math.Max(LeastDifference, Tinge * Difference(alone[i], without[i]))) drawn++;
                else stained++;
            }
            foreach (int outside in (ReadOnlySpan<int>)[i - 1, i + 1, i - width, i + width])
                if (!shape[outside])
                {
                    edge++;
                    edgeShown += Differ(with[outside], without[outside]) ? 1 : 0;
                }
        }
        return new(2 * areaShown <= area && 2 * edgeShown <= edge, drawn / (float)Math.Max(1, area), stained / (float)Math.Max(1, area));
    }

    static List<SkinnedMeshRenderer> PartsOf(CharacterBehaviour view) =>
        [.. view.Body.Node.AllBelow<SkinnedMeshRenderer>().Where(part => part.Enabled)];

    SKColor[] PixelsWithout(List<SkinnedMeshRenderer> parts)
    {
        var opacities = parts.ConvertAll(part => part.Overrides.Opacity);
        foreach (var part in parts) part.Overrides.Opacity = 0;
        var pixels = Pixels();
        foreach (var (part, opacity) in parts.Zip(opacities)) part.Overrides.Opacity = opacity;
        return pixels;
    }

    static Rect AreaOf(Counter number)
    {
        var size = new Vector2(number.Measure(Axis.Horizontal).Preferred, number.Measure(Axis.Vertical).Preferred * DigitsHeight);
        return new Rect(-size / 2, size).Transform(number.World);
    }

    static bool Differ(SKColor a, SKColor b) => Difference(a, b) >= LeastDifference;

    static int Difference(SKColor a, SKColor b) =>
        Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));

    /// <summary>The pixels that a figure would fill if it were alone in the world.</summary>
    bool[] ShapeOf(List<SkinnedMeshRenderer> parts)
    {
        var camera = GameCamera.Instance!.GetCamera();
        var hud = UI_MainCanvas.Instance!.canvas;
        var dark = new Stage { Lighting = new() { Sun = default, Fog = default, FogTowardsSun = default, Sky = new(Vector3.Zero) } };
        foreach (var part in parts) dark.Attach(new SkinnedMeshRenderer(part.Figure, part.Model)).Overrides.Emission = Color.White;
        dark.Add(new SceneNode { Position = camera.Place.Position, Rotation = camera.Place.Rotation })
            .Attach(new Camera { FieldOfView = camera.FieldOfView, LensShift = camera.LensShift, Near = camera.Near });
        camera.Enabled = false;
        hud.Opacity = 0;
        var shape = Array.ConvertAll(Pixels(), pixel => Differ(pixel, SKColors.Black));
        camera.Enabled = true;
        hud.Opacity = 1;
        dark.Active = false;
        dark.Destroy();
        return shape;
    }

    SKColor[] Pixels()
    {
        using var picture = window.Capture();
        return picture.Pixels;
    }
}
