using BV.Gameplay;

namespace Brimvale.Content.Authoring;

/// <summary>
/// A walk from one combat area to the next along splines, for worlds whose areas lie in one landscape.
/// A hero's path starts relative to the previous area and ends relative to the next; the points between are absolute.
/// </summary>
public sealed class InterCombatPathScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    const int Speed = 1000;

    public int interCombatPathID { get => Identifier; init => Identifier = value; }
    /// <summary>Null for the first path of a raid.</summary>
    public CombatAreaScriptable? previousCombatArea { get; init; }
    public required CombatAreaScriptable nextCombatArea { get; init; }
    public IntSplinePath[] heroesPaths { get; init; } = Careers.Each(_ => new IntSplinePath(
        [new(Vector3i.zero, MyVector3.right, MyVector3.right, 0, 0), new(new(1000, 0, 1000), MyVector3.right, MyVector3.right, 0, Speed)]));
    public SplinePath cameraPath { get; init; } = Straight(new(0, 10, 0), new(10, 10, 10));
    public SplinePath cameraLookAtPath { get; init; } = Straight(MyVector3.zero, new(10, 0, 0));

    public int travelDuration => heroesPaths.FirstOrDefault()?.cache_totalDuration ?? 0;
    public int cameraTravelDuration => cameraPath.GetTotalDuration();

    public override object GenerateDataObject()
    {
        var (from, to) = (previousCombatArea?.position ?? Vector3i.zero, nextCombatArea.position);
        foreach (var hero in heroesPaths)
        {
            if (hero.path is [.., var last]) hero.path[^1] = last with { position = new(last.position.x, 0, last.position.z) };
            hero.GenerateSpline(from, to);
        }
        cameraPath.GenerateSpline();
        cameraLookAtPath.GenerateSpline();
        return new InterCombatPathData
        {
            previousCombatAreaPosition = from,
            nextCombatAreaPosition = to,
            heroesPathsDatas = [.. heroesPaths.Select(hero => new IntSplinePathData(hero.path))],
            heroesPathsDuration = heroesPaths.Max(hero => (int?)hero.cache_totalDuration) ?? 0,
            cameraPath = cameraPath.path,
            cameraPathDuration = cameraTravelDuration,
            cameraLookAtPath = cameraLookAtPath.path,
            cameraLookAtPathDuration = cameraLookAtPath.GetTotalDuration(),
        };
    }

    static SplinePath Straight(MyVector3 from, MyVector3 to)
    {
        var tangent = new MyVector3(10, 0, 0);
        return new([new(from, tangent, MyVector3.right, 0, 0), new(to, tangent, MyVector3.right, 0, Speed)]);
    }
}
