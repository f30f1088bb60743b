using Brimvale.Engine.Rendering;
using HUD;

namespace BV;

/// <summary>
/// Composes the fight's picture. The combat camera knows two pairs of feet; this node, between its pitch group and its arm, knows bodies
/// and the HUD, and slides the arm aside and back. The hero, its target, whoever grapples with that and a boss are always whole;
/// the others if it costs little.
/// </summary>
public sealed class FightFraming(Camera camera, SceneNode arm) : Component
{
    static readonly Layout Tall = new(FreeFrom: new(0.01f, 0.27f), FreeTo: new(0.99f, 0.79f), FurthestIn: 2);
    static readonly Layout Wide = new(FreeFrom: new(0.05f, 0.15f), FreeTo: new(0.95f, 0.82f), FurthestIn: 3.6f);
    /// <summary>Hero, target and boss keep this much further from the edges: they move faster than the picture follows.</summary>
    static readonly Vector2 LeadsMargin = new(0.09f, 0.035f);
    /// <summary>Metres by which this makes them wider beside the others, whom the opposite edge would cut instead.</summary>
    const float LeadsElbows = 0.5f;

    /// <summary>
    /// Metres. For the others' sake the eye backs off and slides only so far: the fight must stay large, and in the middle.
    /// </summary>
    const float RoomForTheCast = 3, SlideForTheCast = 0.9f, FurthestBack = 10;
    /// <summary>Metres that the eye may stand behind the arena's middle: further out it would be among trees that never fade.</summary>
    const float Reach = 21;
    /// <summary>The picture of a boss's end, in the same shares.</summary>
    static readonly Vector2 BareFrom = new(0.07f, 0.1f), BareTo = new(0.93f, 0.85f);
    const float FurthestInForAFall = 6, RoomForAFriend = 1.2f;
    /// <summary>Metres above a body, for hats and life bars.</summary>
    const float HeadRoom = 0.5f;
    /// <summary>Metres within which the target and the one whom it attacks are one picture.</summary>
    const float Grappling = 2.5f;
    /// <summary>How far the middle of the picture goes from between hero and target over to the target.</summary>
    public const float TargetsPull = 0.6f;
    /// <summary>Metres by which the leads stand below the middle where there is room: what is gained above them shows the place.</summary>
    const float Lowering = 0.9f;
    /// <summary>Seconds. It makes room sooner than it takes it back, or every step of a team-mate would pump the picture.</summary>
    const float SlideSeconds = 0.6f, BackOffSeconds = 0.6f, CloseInSeconds = 2;
    /// <summary>The share of the picture's height by which it shows all higher for friends.</summary>
    const float MostLift = 0.08f;
    /// <summary>Metres above hero, target and boss that stay free meanwhile: the hero may leap.</summary>
    const float RoomForALeap = 2;
    /// <summary>Of a friend's height: the head begins there.</summary>
    const float Neck = 0.6f;
    /// <summary>For so long the player sees his own hero fall.</summary>
    const float FallSeconds = 1;
    /// <summary>The share of the way in a second, metres a second, and the seconds in which it gets up to that.</summary>
    const float CatchRate = 14, FastestCatch = 5, HasteSeconds = 0.25f;

    /// <summary>Easing towards a goal that eases itself: a new goal starts the move without a jerk.</summary>
    Vector3 easedGoal;
    float haste;

    /// <summary>The share of the picture's height by which all is shown higher, and the goal that eases itself.</summary>
    float lift, easedLift;

    /// <summary>The hero whom the picture is about.</summary>
    CharacterBehaviour? watched;

    /// <summary>Whom he aims at; one who falls meanwhile, until he lies.</summary>
    CharacterBehaviour? aimedAt;

    /// <summary>Up to where the HUD's panels reach, as a share of the picture's height. After the last blow there are none.</summary>
    public static float PanelsTop => BossFall.Current is { EndsTheFight: true } ? 0 : Free.FreeFrom.Y;

    static Layout Free => WindowShape.IsWide ? Wide : Tall;

    protected override LateOrder LateOrder => LateOrder.Cameras;

    protected override void LateStep()
    {
        if (Player.Instance is not { myCharacterBehaviour: { } hero } player) return;
        // Who lies watches the friends who fight on, and the last of them even as he falls.
        if (hero.myCharacter is { isDead: true } && !(Time.Now < hero.FellAt + FallSeconds))
            hero = FirstStanding() ?? (watched.Exists() ? watched : hero);
        watched = hero;
        var target = hero.myCharacter == player.myCharacter ? player.currentTarget : hero.myCharacter!.currentTarget;
        var fall = BossFall.Current;
        if (!aimedAt.Exists() || !aimedAt.IsFalling) aimedAt = CharacterBehaviour.FindCharacterBehaviourFromCharacter(target) ?? hero;
        easedGoal = Approach(easedGoal, fall is not null ? Hold(fall, hero) : Compose(hero, aimedAt));
        Place.LocalPosition = Approach(Place.LocalPosition, easedGoal);
        if (fall is not { EndsTheFight: true }) Place.LocalPosition = Catch(Place.LocalPosition, hero, fall is null ? aimedAt : hero);
        bool fights = fall is null && SingletonBVAPI.API.gameScheduler.phase == GameScheduler.Phase.Combat;
        Lift(fights && !WindowShape.IsWide ? LiftForFriends(hero, aimedAt) : 0);
    }

    static CharacterBehaviour? FirstStanding() =>
        CharacterBehaviour.FindCharacterBehaviourFromCharacter(Array.Find(SingletonBVAPI.API.gameScheduler.Heroes, hero => !hero.isDead));

    static bool Grapples(CharacterBehaviour view, CharacterBehaviour target) =>
        target.myCharacter?.currentTarget == view.myCharacter && Vector3.Distance(view.Place.Position, target.Place.Position) < Grappling;

    static Vector3 Approach(Vector3 now, Vector3 goal)
    {
        bool hurries = goal.Z < now.Z || BossFall.Current is not null;
        var seconds = new Vector3(SlideSeconds, SlideSeconds, hurries ? BackOffSeconds : CloseInSeconds);
        return Vector3.Lerp(goal, now, Vector3.Exp(new Vector3(-2 * Time.Delta) / seconds));
    }

    /// <summary>A swing to a new target is faster than the composing, and must sweep no lead out of the picture, the hero least.</summary>
    Vector3 Catch(Vector3 place, CharacterBehaviour hero, CharacterBehaviour target)
    {
        var way = Keeping(hero, Keeping(target, place.AsVector2())) - place.AsVector2();
        haste = way == Vector2.Zero ? 0 : Math.Min(FastestCatch, haste + FastestCatch * Time.Delta / HasteSeconds);
        return place + new Vector3(Vector2.Clamp(way * CatchRate, new(-haste), new(haste)) * Math.Min(Time.Delta, 1 / CatchRate), 0);

        Vector2 Keeping(CharacterBehaviour lead, Vector2 wish)
        {
            var frame = Frame(Free.FreeFrom + LeadsMargin * 0.7f, Free.FreeTo - LeadsMargin * 0.7f);
            // The body and not the view: in a leap his head must not go behind the target's plate.
            Include(ref frame, lead.Body.Place.Position, lead.UITargetBounds);
            return frame.Confine(wish, place.Z + arm.LocalPosition.Z);
        }
    }

    Vector3 Compose(CharacterBehaviour hero, CharacterBehaviour target)
    {
        var layout = Free;
        var leads = Frame(layout.FreeFrom + LeadsMargin, layout.FreeTo - LeadsMargin);
        var cast = Frame(layout.FreeFrom, layout.FreeTo);
        // To whichever side the player falls, he is to have room.
        if (!hero.Stands && hero == Player.Instance!.myCharacterBehaviour)
            Include(ref leads, hero.GetFeetPosition(), Vector3.UnitX * 2 * hero.UITargetBounds.Y);
        var views = CharacterBehaviour.characterBehaviourList;
        for (int i = 0; i < views.Count; i++)
        {
            var view = views[i];
            if (view != hero && view != target && !(view.Stands && (view.myCharacter!.isBoss || Grapples(view, target)))) continue;
            Include(ref leads, view);
            Include(ref cast, view.GetFeetPosition(), view.UITargetBounds + Vector3.UnitX * LeadsElbows);
        }

        // Backing off for somebody who would still be cut only makes everybody small. But who has won is worth all the room there is.
        bool won = SingletonBVAPI.API.gameScheduler is { RaidFinished: true, RaidFailed: false };
        float armsEnd = arm.LocalPosition.Z, end = Seen(Vector3.Zero).Z - Reach;
        float furthest = won ? end : Math.Min(leads.Nearest, armsEnd - RoomForTheCast);
        for (int i = 0; i < views.Count; i++)
        {
            if (!views[i].Stands) continue;
            var larger = cast;
            Include(ref larger, views[i]);
            if (larger.Nearest < furthest) continue;
            cast = larger;
            if (won) Include(ref leads, views[i]);
        }
        float z = Math.Max(end, Math.Min(Math.Min(leads.Nearest, cast.Nearest), armsEnd + layout.FurthestIn));

        var wish = new Vector2(Seen(target.GetFeetPosition()).X * TargetsPull, leads.Middle(z).Y + (hero.Stands ? Lowering : 0));
        // A team-mate in the foreground may stand behind the HUD; lifting it clear would push the fight up under the plate.
        wish.X += Math.Clamp(cast.Confine(wish, z).X - wish.X, -SlideForTheCast, SlideForTheCast);
        return new(leads.Confine(wish, z), z - armsEnd);
    }

    /// <summary>
    /// A falling boss has the middle of the picture, and shares it with hero, target and others who cost little. After the last blow the
    /// HUD is gone.
    /// </summary>
    Vector3 Hold(BossFall fall, CharacterBehaviour hero)
    {
        var frame = fall.EndsTheFight ? Frame(BareFrom, BareTo) : Frame(Free.FreeFrom, Free.FreeTo);
        Include(ref frame, fall.Ground, fall.Bounds);
        Include(ref frame, hero);
        foreach (var view in CharacterBehaviour.characterBehaviourList)
        {
            if (view == hero || !view.Stands) continue;
            var larger = frame;
            Include(ref larger, view);
            if (view.Leads || larger.Nearest >= frame.Nearest - RoomForAFriend) frame = larger;
        }
        float furthestIn = fall.EndsTheFight ? FurthestInForAFall : Free.FurthestIn;
        float armsEnd = arm.LocalPosition.Z, z = Math.Clamp(frame.Nearest, armsEnd - FurthestBack, armsEnd + furthestIn);
        return new(frame.Confine(new(Seen(fall.Ground).X, frame.Middle(z).Y), z), z - armsEnd);
    }

    /// <summary>
    /// Brings friends' heads out from behind the panels, as far as there is room above hero, target and boss. The eye stays where it is, or
    /// friends would come to stand before the fight.
    /// </summary>
    float LiftForFriends(CharacterBehaviour hero, CharacterBehaviour target)
    {
        float wanted = 0, room = MostLift;
        foreach (var view in CharacterBehaviour.characterBehaviourList)
        {
            if (!view.Stands) continue;
            if (view == hero || view == target || view.myCharacter!.isBoss)
                room = Math.Min(room, Free.FreeTo.Y - Unlifted(view, view.UITargetBounds.Y + RoomForALeap).Y);
            else if (view.myCharacter.IsTeamHero && Unlifted(view, view.UITargetBounds.Y * Neck) is { X: > 0 and < 1 } neck)
                wanted = Math.Max(wanted, Free.FreeFrom.Y - neck.Y);
        }
        return Math.Max(0, Math.Min(wanted, room));
    }

    /// <summary>Where in the picture it would be without the lift.</summary>
    Vector2 Unlifted(CharacterBehaviour view, float height) =>
        camera.WorldToScreenPoint(view.GetFeetPosition() + Vector3.UnitY * height).AsVector2() / Screen.Size - Vector2.UnitY * lift;

    void Lift(float goal)
    {
        easedLift = Ease(easedLift, goal);
        lift = Ease(lift, easedLift);
        camera.LensShift = new(0, RaidLens.Shift + lift);

        static float Ease(float now, float goal) =>
            float.Lerp(goal, now, MathF.Exp(-2 * Time.Delta / (goal < now ? BackOffSeconds : CloseInSeconds)));
    }

    Viewfinder Frame(Vector2 from, Vector2 to) => new(Slope(from), Slope(to));

    Vector2 Slope(Vector2 share) => (share * 2 - Vector2.One - Vector2.UnitY * 2 * RaidLens.Shift) * camera.HalfView;

    Vector3 Seen(Vector3 point) => ((SceneNode)Node.Parent!).ToLocal(point);

    void Include(ref Viewfinder frame, CharacterBehaviour view) => Include(ref frame, view.GetFeetPosition(), view.UITargetBounds);

    void Include(ref Viewfinder frame, Vector3 feet, Vector3 size)
    {
        var middle = Seen(feet + Vector3.UnitY * size.Y / 2);
        var aside = Vector3.UnitX * size.X / 2;
        frame.Include(Seen(feet));
        frame.Include(Seen(feet + Vector3.UnitY * (size.Y + HeadRoom)));
        frame.Include(middle - aside);
        frame.Include(middle + aside);
    }

    /// <summary>
    /// What the HUD leaves free, in shares of the picture from its lower left corner, and the metres by which the eye may close in.
    /// </summary>
    readonly record struct Layout(Vector2 FreeFrom, Vector2 FreeTo, float FurthestIn);
}
