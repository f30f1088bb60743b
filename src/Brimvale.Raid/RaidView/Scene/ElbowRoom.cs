namespace BV;

/// <summary>
/// The simulation lets characters run into each other. Their views keep a little apart, above all side by side as the camera sees them,
/// and never far from their true places. In the picture nobody stands before the player's hero or its target, however far apart they are,
/// if a step aside is enough.
/// </summary>
public sealed class ElbowRoom : Component
{
    /// <summary>Metres from the true place, and metres a second; who stands shuffles.</summary>
    const float Furthest = 1.2f, Fastest = 2.2f, FastestStanding = 0.8f;
    /// <summary>How fast they give way and how fast they come back, by the second.</summary>
    const float Push = 7, Return = 1;
    /// <summary>Beside what the two circles need.</summary>
    const float Room = 1.15f;
    /// <summary>More metres round a boss, for he leans far over whom he strikes.</summary>
    const float RoomToLean = 1.3f;
    /// <summary>One behind the other, they may stand closer than side by side.</summary>
    const float DepthCounts = 0.6f;
    /// <summary>Beside what two need in order not to cover each other in the picture.</summary>
    const float RoomForLeads = 1.4f;
    /// <summary>Metres between the middles of two heroes who lie.</summary>
    const float RoomToLie = 1.2f;

    protected override void LateStep()
    {
        var views = CharacterBehaviour.characterBehaviourList;
        bool fighting = SingletonBVAPI.API.gameScheduler is { phase: GameScheduler.Phase.Combat, RaidFinished: false };
        for (int i = 0; i < views.Count; i++)
            if (views[i] is { FellAt: not null, myCharacter.IsTeamHero: true }) LieApart(views[i]);
            else if (!fighting) views[i].Aside -= Limited(views[i].Aside, FastestStanding * Time.Delta);
            // Nobody closes up on a falling boss: he comes down about where he stood.
            else if (views[i].Stands && BossFall.Current is null)
                views[i].Aside = Eased(views[i], views[i].TruePlace, views[i].Aside, Time.Delta);
    }

    /// <summary>How far aside somebody is to come down who leaps to a place.</summary>
    public static Vector3 AsideAt(Vector3 place, CharacterBehaviour view)
    {
        var aside = Vector3.Zero;
        for (int i = 0; i < 10; i++) aside = Eased(view, place, aside, 1 / Push);
        return aside;
    }

    /// <summary>Who falls over another rolls off him.</summary>
    static void LieApart(CharacterBehaviour view)
    {
        foreach (var other in CharacterBehaviour.characterBehaviourList)
        {
            if (other == view || other.myCharacter is not { IsTeamHero: true } || !(other.FellAt <= view.FellAt)) continue;
            var way = (view.Place.Position - other.Place.Position).ToXZ();
            float apart = way.Length(), step = Math.Min(RoomToLie - apart, Fastest * Time.Delta);
            if (step <= 0) continue;
            way = (apart > 0.01f ? way / apart : other.Place.Right) * step;
            view.Aside += way;
            view.Place.Position += way;
        }
    }

    static Vector3 Eased(CharacterBehaviour view, Vector3 place, Vector3 aside, float seconds)
    {
        if (GameCamera.Instance is not { Place: var eye }) return Vector3.Zero;
        var speed = -aside * Return;
        var views = CharacterBehaviour.characterBehaviourList;
        // On one spot, the older view goes to the left.
        var wayOut = -eye.Right;
        for (int i = 0; i < views.Count; i++)
            if (views[i] == view) wayOut = eye.Right;
            else if (views[i].Stands)
                speed += Push * (Way(views[i], view, place + aside, eye.Right, -wayOut) + WayInPicture(views[i], view, place + aside, eye));
        float fastest = view.animator?.GetInteger(Parameter.Motion) == 0 ? FastestStanding : Fastest;
        return Limited(aside + Limited(speed, fastest) * Math.Min(seconds, 1 / Push), Furthest);
    }

    static Vector3 PlaceOf(CharacterBehaviour other) => other.TruePlace + other.Aside;

    /// <summary>How far the second is to be from where it stands, for the first one's sake.</summary>
    static Vector3 Way(CharacterBehaviour other, CharacterBehaviour view, Vector3 place, Vector3 right, Vector3 wayOut)
    {
        float ownPart = Yielding(view), share = ownPart == 0 ? 0 : ownPart / (ownPart + Yielding(other));
        var way = place - PlaceOf(other);
        float room = (RadiusOf(view) + RadiusOf(other)) * Room;
        if (other.myCharacter!.isBoss) room += RoomToLean;
        else way -= (1 - DepthCounts) * (way - right * Vector3.Dot(way, right));
        float apart = way.Length(), missing = room - apart;
        return missing <= 0 ? Vector3.Zero : (apart > 0.01f ? way / apart : wayOut) * missing * share;
    }

    static Vector3 WayInPicture(CharacterBehaviour other, CharacterBehaviour view, Vector3 place, SceneNode eye)
    {
        if (view.myCharacter!.isBoss) return Vector3.Zero;
        Vector3 own = eye.ToLocal(place), others = eye.ToLocal(PlaceOf(other));
        var hidden = own.Z < others.Z ? other : view;
        if (Math.Min(own.Z, others.Z) < 1 || !hidden.Leads || hidden.myCharacter!.isBoss) return Vector3.Zero;
        float aside = own.X / own.Z - others.X / others.Z;
        float missing = (RadiusOf(view) / own.Z + RadiusOf(other) / others.Z) * RoomForLeads - MathF.Abs(aside);
        return missing <= 0 ? Vector3.Zero : eye.Right * (MathF.CopySign(missing, aside) / (1 / own.Z + 1 / others.Z));
    }

    /// <summary>The others make room for the hero and its target, and all of them for a boss.</summary>
    static float Yielding(CharacterBehaviour view) => view.myCharacter is { isBoss: true } ? 0
        : view.Leads ? 0.5f : 1;

    static float RadiusOf(CharacterBehaviour view) => view.myCharacter!.Radius.ToEngineWorld();

    static Vector3 Limited(Vector3 way, float longest) => way.Length() is var length && length > longest ? way * (longest / length) : way;
}
