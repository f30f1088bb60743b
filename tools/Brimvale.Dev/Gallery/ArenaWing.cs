using System.Numerics;
using Brimvale.Art.Arenas;
using Brimvale.Engine;

namespace Brimvale.Dev.Gallery;

/// <summary>Each arena as the fight's camera sees it, once round in twelve seconds.</summary>
public sealed class ArenaWing : Wing
{
    const float DegreesASecond = 30;

    public override IEnumerable<Exhibit> Exhibits => Arena.All.Select(arena => new Exhibit($"arena-{arena.Name}", arguments =>
    {
        Studio.Set(arguments, arena);
        var camera = Studio.Camera(new(0, 6.5f, -12.5f), Vector3.UnitY);
        (camera.PostProcessing, camera.Near) = (arena.PostProcessing, 4.5f);
        var turntable = new SceneNode("Turntable");
        turntable.Add(camera.Node);
        Studio.EachFrame(() => turntable.Rotation = Rotations.Euler(0, Time.Now * DegreesASecond, 0));
    }) { Seconds = 0 });
}
