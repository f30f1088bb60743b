using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>
/// The camera looks for a seat from which the player's hero and its target show. Where it finds none, or is still on its way, a friend who
/// stands before one of them fades with all that hangs on him, and so do loose things in effects. Foes never do.
/// </summary>
public sealed class ClearView : Component
{
    /// <summary>What is left of a friend who makes way, and the hidden share of a lead at which he does.</summary>
    const float Faint = 0.06f, MostHidden = 0.4f;
    /// <summary>Things fly past, so they must be faint at once.</summary>
    const float FaintThing = 0.1f, MostHiddenByThing = 0.1f, ThingSeconds = 0.08f;
    /// <summary>Who has made way stays so until this share of that is left, so that nobody flickers.</summary>
    const float Patience = 0.6f;
    /// <summary>The share of the box round a body that it fills.</summary>
    const float Fullness = 0.8f;

    /// <summary>A falling boss needs all the width of his bounds, and half the height.</summary>
    static readonly Vector3 LyingDown = new(1, 0.5f, 1);

    protected override LateOrder LateOrder => LateOrder.Interface;

    protected override void LateStep()
    {
        if (Player.Instance is not { myCharacterBehaviour: { } hero } player || GameCamera.Instance?.GetCamera() is not { } camera) return;
        bool filmed = BossFall.Current is not null
            || SingletonBVAPI.API.gameScheduler is { phase: GameScheduler.Phase.Combat, RaidFinished: false };
        var target = CharacterBehaviour.FindCharacterBehaviourFromCharacter(player.currentTarget);
        var own = filmed && hero.Stands ? Look.At(hero, camera) : default;
        var aimedAt = BossFall.Current is { } fall ? Look.At(fall.Ground, fall.Bounds * LyingDown, camera)
            : filmed && target is { Stands: true } ? Look.At(target, camera) : default;
        var views = CharacterBehaviour.characterBehaviourList;
        for (int i = 0; i < views.Count; i++)
        {
            var view = views[i];
            bool mayFade = view.myCharacter is { IsTeamHero: true } && view != hero && view != target && view.Stands;
            view.Body.Solidity = mayFade && Hides(Look.At(view, camera), MostHidden * (view.Body.Solidity < 1 ? Patience : 1)) ? Faint : 1;
        }

        if (VFXPool.Instance is not { } pool) return;
        for (int i = 0; i < pool.Node.Children.Count; i++)
        {
            if (pool.Node.Children[i].Get<Emitter>() is not { IsAlive: true } emitter) continue;
            emitter.Veiled = emitter.Follows.Exists() && IsFaint(emitter.Follows);
            if (emitter.Obstacle is not { } thing) continue;
            bool inTheWay = Hides(Look.At(thing, camera), MostHiddenByThing);
            emitter.Solidity = Math.Clamp(emitter.Solidity + (inTheWay ? -Time.Delta : Time.Delta) / ThingSeconds, FaintThing, 1);
        }

        bool Hides(Look look, float most) => look.HiddenShareOf(own) > most || look.HiddenShareOf(aimedAt) > most;
    }

    static bool IsFaint(Node? anchor)
    {
        while (anchor is not null && anchor.Get<CharacterBehaviour>() is null) anchor = anchor.Parent;
        return anchor?.Get<CharacterBehaviour>() is { Body.Solidity: < 1 };
    }

    /// <summary>Where a figure is in the picture.</summary>
    readonly record struct Look(Rect Area, float Depth)
    {
        public static Look At(CharacterBehaviour view, Camera camera) =>
            At(view.Body.Place.Position, view.UITargetBounds * new Vector3(Fullness, 1, 1), camera);

        public static Look At(Vector3 place, Vector3 bounds, Camera camera)
        {
            var feet = camera.WorldToScreenPoint(place);
            var size = bounds.AsVector2() * MetreAt(feet.Z, camera);
            return new(new(feet.AsVector2() - Vector2.UnitX * size.X / 2, size), feet.Z);
        }

        public static Look At(MeshRenderer thing, Camera camera)
        {
            var bounds = thing.Model!.Full.Bounds.Transformed(thing.Place.World);
            var middle = camera.WorldToScreenPoint(bounds.Center);
            float width = Math.Max(bounds.Size.X, bounds.Size.Z);
            var area = new Vector2(width, bounds.Size.Y) * MetreAt(middle.Z, camera);
            return new(new(middle.AsVector2() - area / 2, area), middle.Z - width / 2);
        }

        /// <summary>0 for a lead who is not there.</summary>
        public float HiddenShareOf(Look lead)
        {
            if (Depth >= lead.Depth) return 0;
            var both = Area.Intersect(lead.Area);
            return both.Width * both.Height / (lead.Area.Width * lead.Area.Height);
        }

        /// <summary>In pixels.</summary>
        static float MetreAt(float depth, Camera camera) => Screen.Size.Y / 2 / camera.HalfView.Y / Math.Max(depth, camera.Near);
    }
}
