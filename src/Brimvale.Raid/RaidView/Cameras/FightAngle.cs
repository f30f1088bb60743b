using Brimvale.Art.Arenas;

namespace BV;

/// <summary>
/// Looks for the best seat. The combat camera's yaw knows only the line from hero to target; this node, between its turntable and its pitch
/// group, leans from there: towards a landmark and a boss's face, and away from where hero or target would be hidden. When a boss falls it
/// goes for the <see cref="FallSeat"/>.
/// </summary>
public sealed class FightAngle(CombatCameraBehaviour_Tazel rig) : Component
{
    /// <summary>Degrees, and degrees a second.</summary>
    const float Notch = 5, FastestLean = 35;
    const float Rate = 1.4f, FallRate = 3;
    /// <summary>While a lead is hidden as much as this, and between two waves, it goes twice as fast, after a moment.</summary>
    const float HidingInHaste = 2, HasteSeconds = 0.3f;
    /// <summary>
    /// What each flaw of a picture weighs: hero or target hidden, by whomever; a friend who may be aimed at next; a friend cut off by its
    /// edge; a metre by which the eye is too far from the hero. The last two count by the quarter turn: from the way out, from where the
    /// eye is.
    /// </summary>
    const float Hiding = 5, HidingFriend = 1, CuttingFriend = 2, Smallness = 1.2f;
    const float BossesBack = 1.6f, NoLandmark = 0.6f, Turning = 0.6f, Restlessness = 1.5f;
    /// <summary>
    /// What each further quarter turn weighs: there the eye would stand in the heroes' way out. After a boss there mostly is none.
    /// </summary>
    const float InTheWay = 20;
    /// <summary>What the worst moment on the way to a seat weighs, as a share of that flaw in the seat itself.</summary>
    const float Passing = 0.8f;
    /// <summary>Arms and weapons reach further than the box in which somebody is tapped.</summary>
    const float Reach = 1.2f;
    /// <summary>How far to the side a landmark is well in the picture, and where it is lost, in metres for each metre ahead.</summary>
    const float WellInside = 0.04f, Outside = 0.2f;
    /// <summary>Metres at which the hero is large enough, and by which the eye closes in on the fight where there is room.</summary>
    const float NearEnough = 8, ClosingIn = 1.5f;
    /// <summary>The share of the picture's width in which hero, target and boss have to fit.</summary>
    const float FreeWidth = 0.76f;
    /// <summary>How far below the eye the HUD's panels begin, in metres for each metre ahead.</summary>
    const float AbovePanels = 0.5f;
    /// <summary>
    /// Metres from the middle of the fight: about where the eye is, and the least for which looks are compared.
    /// </summary>
    const float EyeDistance = 12, NearestEye = 8;

    /// <summary>Who stands, and how each would look from the seat that is being tried.</summary>
    readonly List<CharacterBehaviour> cast = [];
    readonly List<(Rect Area, float Depth)> looks = [];
    float turntable, chosen, easedGoal, lean, haste;
    BossFall? attended;

    protected override LateOrder LateOrder => LateOrder.Cameras;

    protected override void LateStep()
    {
        var ahead = rig.Place.Forward;
        float turned = (float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)) - turntable).NormalizeAngleInDegrees(-180);
        turntable += turned;
        // The player's own swipe is not to be argued with.
        if (BossFall.Current is { } fall)
        {
            haste = 0;
            Attend(fall);
            return;
        }
        attended = null;
        if (!rig.cameraFollowsTargets || Player.Instance is not { myCharacter: not null } player) return;
        var views = CharacterBehaviour.characterBehaviourList;
        cast.Clear();
        for (int i = 0; i < views.Count; i++)
            if (views[i].Stands) cast.Add(views[i]);

        // A good seat is kept while the turntable swings beneath it.
        chosen -= turned;
        easedGoal -= turned;
        lean -= turned;
        var (best, least) = (chosen, float.MaxValue);
        var raid = SingletonBVAPI.API.gameScheduler;
        bool fighting = raid.phase == GameScheduler.Phase.Combat;
        if (fighting)
        {
            Search(-Notch);
            Search(Notch);
            chosen = best;
        }
        // The next wave comes down the path; after the last one there is nothing to turn to.
        else chosen = raid.RaidFinished ? lean : lean - (turntable + lean).NormalizeAngleInDegrees(-180);
        Flaws(turntable + lean, player, out float now);
        bool hurries = !fighting || now > HidingInHaste;
        haste = Math.Clamp(haste + (hurries ? Time.Delta : -Time.Delta) / HasteSeconds, 0, 1);
        LeanOver(Rate);

        // Both ways round, for on one of them the hero may pass before his target.
        void Search(float step)
        {
            float worstHiding = 0, nearest = MathF.Round(lean / Notch) * Notch;
            for (float way = 0; MathF.Abs(way) <= 180; way += step)
            {
                float tried = nearest + way;
                float flaws = Flaws(turntable + tried, player, out float hiding) + Restlessness * MathF.Abs(tried - lean) / 90;
                worstHiding = Math.Max(worstHiding, hiding);
                flaws += Passing * worstHiding;
                if (flaws < least) (best, least) = (tried, flaws);
            }
        }
    }

    void LeanOver(float rate)
    {
        easedGoal += Way(chosen - easedGoal);
        lean += Way(easedGoal - lean);
        Place.LocalRotation = Rotations.Euler(0, lean, 0);

        float Way(float left) => Math.Clamp(left * rate, -FastestLean, FastestLean) * (1 + haste) * Time.Delta;
    }

    /// <summary>The seat is chosen once: a fall is too short for a second thought.</summary>
    void Attend(BossFall fall)
    {
        if (attended != fall && Player.Instance?.myCharacterBehaviour is { } hero)
        {
            attended = fall;
            var seat = FallSeat.Find(fall, hero, turntable + lean);
            chosen = seat.Yaw - turntable;
            fall.Reel(seat.Bed, seat.TowardsEye);
        }
        LeanOver(FallRate);
    }

    float Flaws(float yaw, Player player, out float hiding)
    {
        var toSeat = Rotations.Euler(0, -yaw, 0);
        var middle = rig.barycenter;
        var eye = GameCamera.Instance!.GetPosition();
        float eyeDistance = Math.Max(NearestEye, (eye - middle).ToXZ().Length());
        float slide = Vector3.Transform(rig.targetPos - middle, toSeat).X * FightFraming.TargetsPull;
        looks.Clear();
        foreach (var view in cast)
        {
            var feet = Seen(view.Place.Position);
            var size = view.UITargetBounds.AsVector2() * new Vector2(Reach, 1);
            float depth = Math.Max(1, feet.Z + eyeDistance);
            looks.Add((new(new Vector2(feet.X - slide - size.X / 2, -eye.Y) / depth, size / depth), depth));
        }

        hiding = 0;
        float turns = MathF.Abs(yaw.NormalizeAngleInDegrees(-180)) / 90;
        float flaws = Turning * turns + NoLandmark * LandmarkLost(toSeat, middle);
        if (!cast.Exists(static view => view.myCharacter!.isBoss)) flaws += InTheWay * Math.Max(0, turns - 1);
        float edge = GameCamera.Instance.GetCamera().HalfView.X;
        var picture = new Rect(-edge, -AbovePanels, 2 * edge, AbovePanels);
        var frame = new Viewfinder(new(-edge * FreeWidth, -1), new(edge * FreeWidth, 1));
        for (int i = 0; i < cast.Count; i++)
        {
            var character = cast[i].myCharacter!;
            bool leads = cast[i].Leads;
            if (character.isBoss) flaws += BossesBack * Vector3.Transform(cast[i].Place.Forward, toSeat).Z;
            else if (leads || character.IsTeamHero) hiding += (leads ? Hiding : HidingFriend) * HiddenShareOf(looks[i]);
            if (!leads && character.IsTeamHero) flaws += CuttingFriend * (1 - ShareWithin(picture, looks[i].Area));
            if (!leads && !character.isBoss) continue;
            var feet = Seen(cast[i].Place.Position);
            var aside = Vector3.UnitX * cast[i].UITargetBounds.X / 2;
            frame.Include(feet - aside);
            frame.Include(feet + aside);
        }
        float herosDistance = Math.Max(rig.cameraDistance - ClosingIn, -frame.Nearest) + Seen(rig.playerPos).Z;
        return flaws + hiding + Smallness * Math.Max(0, herosDistance - NearEnough);

        Vector3 Seen(Vector3 point) => Vector3.Transform(point - middle, toSeat);
    }

    /// <summary>0 with a landmark behind the fight, 1 with none in the picture.</summary>
    static float LandmarkLost(Quaternion toSeat, Vector3 middle)
    {
        float aside = Outside;
        for (int i = 0; i < Arena.Landmarks.Count; i++)
            if (Vector3.Transform(Arena.Landmarks[i] - middle, toSeat) is { Z: > 0 } seen)
                aside = Math.Min(aside, MathF.Abs(seen.X) / (seen.Z + EyeDistance));
        return Math.Max(0, aside - WellInside) / (Outside - WellInside);
    }

    float HiddenShareOf((Rect Area, float Depth) look)
    {
        float hidden = 0;
        foreach (var other in looks)
            if (other.Depth < look.Depth) hidden += ShareWithin(other.Area, look.Area);
        return Math.Min(1, hidden);
    }

    static float ShareWithin(Rect frame, Rect area)
    {
        var share = area.Intersect(frame).Size / area.Size;
        return share.X * share.Y;
    }
}
