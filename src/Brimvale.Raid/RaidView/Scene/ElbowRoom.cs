namespace BV;

/// <summary>
/// The simulation lets characters run into each other. Their views keep a little apart, above all side by side as the camera sees them,
/// and never far from their true places.
/// </summary>
public sealed class ElbowRoom : Component
{
    /// <summary>Metres from the true place, and metres a second.</summary>
    const float Furthest = 0.6f, Fastest = 1.4f;
    /// <summary>How fast they give way and how fast they come back, by the second.</summary>
    const float Push = 7, Return = 1;
    /// <summary>Beside what the two circles need.</summary>
    const float Room = 1.1f;
    /// <summary>One behind the other, they may stand closer than side by side.</summary>
    const float DepthCounts = 0.7f;

    protected override void LateStep()
    {
        var views = CharacterBehaviour.characterBehaviourList;
        bool fighting = SingletonBVAPI.API.gameScheduler is { phase: GameScheduler.Phase.Combat, RaidFinished: false };
        for (int i = 0; i < views.Count; i++)
            if (!fighting) views[i].Aside = Vector3.Zero;
            else if (Stands(views[i])) views[i].Aside = Eased(views, i, GameCamera.Instance!.Place.Right);
    }

    static bool Stands(CharacterBehaviour view) => view.myCharacter is { Allocated: true, isDead: false };

    static Vector3 Eased(IReadOnlyList<CharacterBehaviour> views, int own, Vector3 right)
    {
        var aside = views[own].Aside;
        var speed = -aside * Return;
        for (int i = 0; i < views.Count; i++)
            // On one spot, the older view goes to the left.
            if (i != own && Stands(views[i])) speed += Push * Way(views[i], views[own], right, own < i ? -right : right);
        return Limited(aside + Limited(speed, Fastest) * Math.Min(Time.Delta, 1 / Push), Furthest);
    }

    /// <summary>How far the second is to be from where it stands, for the first one's sake.</summary>
    static Vector3 Way(CharacterBehaviour other, CharacterBehaviour view, Vector3 right, Vector3 wayOut)
    {
        float ownPart = Yielding(view), share = ownPart == 0 ? 0 : ownPart / (ownPart + Yielding(other));
        var way = view.Place.Position - other.Place.Position;
        way -= (1 - DepthCounts) * (way - right * Vector3.Dot(way, right));
        float apart = way.Length(), missing = (RadiusOf(view) + RadiusOf(other)) * Room - apart;
        return missing <= 0 ? Vector3.Zero : (apart > 0.01f ? way / apart : wayOut) * missing * share;
    }

    /// <summary>The others make room for the hero and its target, and all of them for a boss.</summary>
    static float Yielding(CharacterBehaviour view) => view.myCharacter is { isBoss: true } ? 0
        : view.myCharacter == Player.Instance?.myCharacter || view.myCharacter == Player.Instance?.currentTarget ? 0.5f : 1;

    static float RadiusOf(CharacterBehaviour view) => view.myCharacter!.Radius.ToEngineWorld();

    static Vector3 Limited(Vector3 way, float longest) => way.Length() is var length && length > longest ? way * (longest / length) : way;
}
