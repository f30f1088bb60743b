using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>
/// In a fight one sees the player's hero and its target: whoever hides one of them fades, or is open where that one stands. A friend who
/// stands in the foreground behind the HUD's panels fades, and the solid things in effects make way, too.
/// </summary>
public sealed class ClearView : Component
{
    /// <summary>What is left of a figure that makes way.</summary>
    const float Faint = 0.22f, FaintGiant = 0.4f;
    /// <summary>The hidden share at which others make way. Half a target is a better sight than one behind glass.</summary>
    const float MostHidden = 0.22f, MostHiddenOfTarget = 0.5f;
    /// <summary>The same for a foe, arms included, before a target who is a friend. It costs the foe little, for he only opens.</summary>
    const float MostHiddenOfFriend = 0.25f;
    /// <summary>The same for his target before the hero: the camera is on its way round.</summary>
    const float MostHiddenByTarget = 0.5f;
    /// <summary>Things fly past, so they must be faint at once.</summary>
    const float MostHiddenByThing = 0.1f, FaintThing = 0.1f, ThingSeconds = 0.08f;
    /// <summary>Who has made way stays so until this share of that is left, so that nobody flickers.</summary>
    const float Patience = 0.6f;
    /// <summary>The share of a friend in the foreground that may be behind the HUD's panels.</summary>
    const float MostBehindPanels = 0.4f;
    /// <summary>In heights of the hero, and of whom the gap shows.</summary>
    const float LeastGiant = 1.3f, BossesGap = 1.5f, TargetsGap = 1.1f;
    const float OpenSeconds = 0.25f;
    /// <summary>How far arms reach to each side of the box, and before the feet, beside its width.</summary>
    const float ReachAside = 0.3f, Reach = 0.8f;
    /// <summary>The share of the box round a body that it fills.</summary>
    const float Fullness = 0.8f;

    protected override LateOrder LateOrder => LateOrder.Interface;

    public static bool IsGiant(CharacterBehaviour view) => view.myCharacter is { IsTeamEnemy: true }
        && view.UITargetBounds.Y > LeastGiant * Player.Instance?.myCharacterBehaviour?.UITargetBounds.Y;

    protected override void LateStep()
    {
        if (Player.Instance is not { myCharacterBehaviour: { } hero } player || GameCamera.Instance?.GetCamera() is not { } camera) return;
        bool filmed = BossFall.Current is not null
            || SingletonBVAPI.API.gameScheduler is { phase: GameScheduler.Phase.Combat, RaidFinished: false };
        var target = CharacterBehaviour.FindCharacterBehaviourFromCharacter(player.currentTarget);
        var own = Look.At(hero, camera);
        var aimedAt = target is not null && Stands(target) ? Look.At(target, camera) : default;
        var views = CharacterBehaviour.characterBehaviourList;
        bool aimsAtFriend = target?.myCharacter is { IsTeamHero: true };
        for (int i = 0; i < views.Count; i++)
        {
            var view = views[i];
            var look = Look.At(view, camera);
            bool boss = view.myCharacter is { isBoss: true };
            bool leads = view == hero || view == target;
            bool opensForFriend = aimsAtFriend && view.myCharacter is { IsTeamEnemy: true };
            var reach = look.WithArms(view.UITargetBounds.X * Reach);
            if (boss) look = reach;
            bool counts = filmed && Stands(view) && Stands(hero);
            // Above 1 it is too much.
            float ofHero = counts ? look.HiddenShareOf(own) / (view == target && !boss ? MostHiddenByTarget : MostHidden) : 0;
            float ofTarget = !counts || leads ? 0
                : opensForFriend ? reach.HiddenShareOf(aimedAt) / MostHiddenOfFriend : look.HiddenShareOf(aimedAt) / MostHiddenOfTarget;
            float gapForHero = boss || view == target ? ofHero : 0, gapForTarget = boss || opensForFriend ? ofTarget : 0;
            Open(view, gapForHero >= gapForTarget ? own : aimedAt, Math.Max(gapForHero, gapForTarget), boss ? BossesGap : TargetsGap);
            if (!boss)
                view.Body.Solidity = counts && !leads ? SolidityOf(view, look, opensForFriend ? ofHero : Math.Max(ofHero, ofTarget)) : 1;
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
            float patience = view.Body.Solidity < 1 ? Patience : 1;
            float behindPanels = (FightFraming.PanelsTop * Screen.Size.Y - look.Area.Min.Y) / look.Area.Height;
            bool inTheWay = view.myCharacter!.IsTeamHero && look.Depth < own.Depth && behindPanels > MostBehindPanels * patience;
            return inTheWay || hidden > patience ? IsGiant(view) ? FaintGiant : Faint : 1;
        }
    }

    /// <summary>
    /// A boss or a target is too important to fade, and a friend without foes would seem to fight nobody: one looks through them just where
    /// the lead stands.
    /// </summary>
    static void Open(CharacterBehaviour view, Look lead, float hidden, float size)
    {
        var gap = view.renderers[0].Overrides.Gap;
        float height = gap.Z, fullHeight = Math.Max(lead.Area.Height, lead.Area.Width) / Screen.Size.Y * size;
        float step = fullHeight * Time.Delta / OpenSeconds;
        if (hidden > (height > 0 ? Patience : 1))
            gap = new(lead.Area.Center / Screen.Size * 2 - Vector2.One, Math.Min(height + step, fullHeight), lead.Depth);
        else if (height > 0) gap.Z = Math.Max(0, height - Math.Max(step, 0.01f));
        else return;
        foreach (var part in view.renderers) part.Overrides.Gap = gap;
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
            var bounds = thing.Model!.Full.Bounds.Transformed(thing.Place.World);
            var middle = camera.WorldToScreenPoint(bounds.Center);
            float width = Math.Max(bounds.Size.X, bounds.Size.Z);
            var area = new Vector2(width, bounds.Size.Y) * MetreAt(middle.Z, camera);
            return new(new(middle.AsVector2() - area / 2, area), middle.Z - width / 2);
        }

        public Look WithArms(float ahead)
        {
            var more = Vector2.UnitX * Area.Width * ReachAside;
            return new(new(Area.Min - more, Area.Size + 2 * more), Depth - ahead);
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
