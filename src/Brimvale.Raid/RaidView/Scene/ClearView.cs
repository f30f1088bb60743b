using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>
/// In a fight one sees the player's hero and its target: whoever hides one of them fades, and so does a friend who stands in the foreground
/// behind the HUD's panels. The solid things in effects make way, too.
/// </summary>
public sealed class ClearView : Component
{
    /// <summary>What is left of a figure that makes way.</summary>
    const float Faint = 0.22f, FaintGiant = 0.4f;
    /// <summary>The hidden share of a lead at which others make way.</summary>
    const float MostHidden = 0.22f;
    /// <summary>Things fly past, so they must be faint at once.</summary>
    const float MostHiddenByThing = 0.1f, FaintThing = 0.1f, ThingSeconds = 0.08f;
    /// <summary>Who has made way stays so until this share of that is left, so that nobody flickers.</summary>
    const float Patience = 0.6f;
    /// <summary>The share of a friend in the foreground that may be behind the HUD's panels.</summary>
    const float MostBehindPanels = 0.4f;
    /// <summary>In heights of the hero, and of whom the gap shows.</summary>
    const float LeastGiant = 1.3f, GapHeight = 1.5f;
    const float OpenSeconds = 0.25f;
    /// <summary>How far a boss's arms reach before his feet and to each side of his box, beside its width.</summary>
    const float Reach = 0.8f, ReachAside = 0.3f;
    /// <summary>The share of the box round a body that it fills.</summary>
    const float Fullness = 0.8f;

    protected override LateOrder LateOrder => LateOrder.Interface;

    public static bool IsGiant(CharacterBehaviour view) => view.myCharacter is { IsTeamEnemy: true }
        && view.UITargetBounds.Y > LeastGiant * Player.Instance?.myCharacterBehaviour?.UITargetBounds.Y;

    protected override void LateStep()
    {
        if (Player.Instance is not { myCharacterBehaviour: { } hero } player || GameCamera.Instance?.GetCamera() is not { } camera) return;
        bool filmed = BossFall.Current != null
            || SingletonBVAPI.API.gameScheduler is { phase: GameScheduler.Phase.Combat, RaidFinished: false };
        var target = CharacterBehaviour.FindCharacterBehaviourFromCharacter(player.currentTarget);
        var own = Look.At(hero, camera);
        var aimedAt = target != null && target != hero && Stands(target) ? Look.At(target, camera) : default;
        var views = CharacterBehaviour.characterBehaviourList;
        for (int i = 0; i < views.Count; i++)
        {
            var view = views[i];
            var look = Look.At(view, camera);
            bool boss = view.myCharacter is { isBoss: true };
            if (boss) look = look.WithArms(view.UITargetBounds.X * Reach);
            float ofHero = look.HiddenShareOf(own), ofTarget = view == target ? 0 : look.HiddenShareOf(aimedAt);
            bool counts = filmed && Stands(view) && Stands(hero);
            if (boss)
                Open(view.renderers[0].Overrides, ofHero >= ofTarget ? own : aimedAt, counts ? Math.Max(ofHero, ofTarget) : 0);
            else view.Body.Solidity = counts ? SolidityOf(view, look, Math.Max(ofHero, ofTarget)) : 1;
        }

        if (VFXPool.Instance is not { } pool) return;
        for (int i = 0; i < pool.Node.Children.Count; i++)
        {
            if (pool.Node.Children[i].Get<Emitter>() is not { Obstacle: { } thing } emitter) continue;
            var look = Look.At(thing, camera);
            bool inTheWay = filmed && Math.Max(look.HiddenShareOf(own), look.HiddenShareOf(aimedAt)) > MostHiddenByThing;
            emitter.Solidity = Math.Clamp(emitter.Solidity + (inTheWay ? -Time.Delta : Time.Delta) / ThingSeconds, FaintThing, 1);
        }

        float SolidityOf(CharacterBehaviour view, Look look, float hidden)
        {
            // The camera sees to it that neither hides the other for long.
            if (view == hero || view == target) return 1;
            float patience = view.Body.Solidity < 1 ? Patience : 1;
            float behindPanels = (FightFraming.PanelsTop * Screen.Size.Y - look.Area.Min.Y) / look.Area.Height;
            bool inTheWay = view.myCharacter!.IsTeamHero && look.Depth < own.Depth && behindPanels > MostBehindPanels * patience;
            return inTheWay || hidden > MostHidden * patience ? IsGiant(view) ? FaintGiant : Faint : 1;
        }
    }

    /// <summary>A boss is too much of the picture to fade: one looks through him just where the lead stands.</summary>
    static void Open(MaterialOverrides boss, Look lead, float hidden)
    {
        float height = boss.Gap.Z, fullHeight = Math.Max(lead.Area.Height, lead.Area.Width) / Screen.Size.Y * GapHeight;
        float step = fullHeight * Time.Delta / OpenSeconds;
        bool opens = hidden > MostHidden * (height > 0 ? Patience : 1);
        if (opens) boss.Gap = new(lead.Area.Center / Screen.Size * 2 - Vector2.One, Math.Min(height + step, fullHeight), lead.Depth);
        else if (height > 0) boss.Gap = boss.Gap with { Z = Math.Max(0, height - Math.Max(step, 0.01f)) };
    }

    static bool Stands(CharacterBehaviour view) => view.myCharacter is { Allocated: true, isDead: false };

    /// <summary>Where a figure is in the picture.</summary>
    readonly record struct Look(Rect Area, float Depth)
    {
        public static Look At(CharacterBehaviour view, Camera camera)
        {
            var feet = camera.WorldToScreenPoint(view.Body.Place.Position);
            var size = view.UITargetBounds.AsVector2() * MetreAt(feet.Z, camera);
            size.X *= Fullness;
            return new(new(feet.AsVector2() - Vector2.UnitX * size.X / 2, size), feet.Z);
        }

        public static Look At(MeshRenderer thing, Camera camera)
        {
            var middle = camera.WorldToScreenPoint(thing.Place.Position);
            float size = thing.Place.WorldScale.X;
            var area = new Vector2(size * MetreAt(middle.Z, camera));
            return new(new(middle.AsVector2() - area / 2, area), middle.Z - size / 2);
        }

        public Look WithArms(float reach)
        {
            var aside = Vector2.UnitX * Area.Width * ReachAside;
            return new(new(Area.Min - aside, Area.Size + 2 * aside), Depth - reach);
        }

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
