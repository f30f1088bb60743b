namespace BV;

/// <summary>
/// Looks for the best seat. The combat camera's yaw knows only the line from hero to target; this node, between its turntable and its pitch
/// group, leans a little from there: towards the landmark and a boss's face, and away from where one lead would hide the other.
/// </summary>
public sealed class FightAngle(CombatCameraBehaviour_Tazel rig) : Component
{
    /// <summary>Degrees.</summary>
    const float WidestLean = 35, Notch = 5, FastestLean = 25;
    const float Rate = 1.4f;
    /// <summary>What each flaw of a picture weighs, the landmark behind one's back counting 2.</summary>
    const float Hiding = 1.3f, Sprawl = 0.25f, BossesBack = 0.7f, Restlessness = 0.12f;
    /// <summary>Metres across the picture that hero and target may be apart before the eye has to back off.</summary>
    const float SnugWidth = 2.2f;

    float chosen, easedGoal, lean;

    protected override LateOrder LateOrder => LateOrder.Cameras;

    protected override void LateStep()
    {
        // The player's own swipe is not to be argued with.
        if (BossFall.Current != null || !rig.cameraFollowsTargets || Player.Instance is not { myCharacterBehaviour: { } hero } player)
            return;
        var target = CharacterBehaviour.FindCharacterBehaviourFromCharacter(player.currentTarget);
        var boss = Boss();
        var (best, least) = (chosen, float.MaxValue);
        for (float tried = -WidestLean; tried <= WidestLean; tried += Notch)
        {
            float flaws = Flaws(rig.yRotation + tried, hero, target, boss) + Restlessness * MathF.Abs(tried - chosen) / WidestLean;
            if (flaws < least) (best, least) = (tried, flaws);
        }
        chosen = best;
        easedGoal += Way(chosen - easedGoal);
        lean += Way(easedGoal - lean);
        Place.LocalRotation = Rotations.Euler(0, lean, 0);

        static float Way(float left) => Math.Clamp(left * Rate, -FastestLean, FastestLean) * Time.Delta;
    }

    float Flaws(float yaw, CharacterBehaviour hero, CharacterBehaviour? target, CharacterBehaviour? boss)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, Rotations.Euler(0, yaw, 0));
        float flaws = MathF.Abs(yaw.NormalizeAngleInDegrees(-180)) / 90;
        if (boss != null) flaws += BossesBack * Vector3.Dot(boss.Place.Forward, ahead);
        if (boss != null && boss != target) flaws += Sprawl * Math.Max(0, Across(boss.Place.Position - rig.barycenter) - SnugWidth / 2);
        if (target == null || target == hero) return flaws;

        var line = rig.transformsVector;
        var (near, far) = Vector3.Dot(line, ahead) > 0
            ? (hero.UITargetBounds, target.UITargetBounds)
            : (target.UITargetBounds, hero.UITargetBounds);
        float apart = Across(line), overlap = Math.Max(0, 1 - apart / ((near.X + far.X) / 2));
        return flaws + Hiding * overlap * Math.Min(1, near.Y / far.Y) + Sprawl * Math.Max(0, apart - SnugWidth);

        float Across(Vector3 way) => MathF.Abs(Vector3.Cross(ahead, way).Y);
    }

    static CharacterBehaviour? Boss()
    {
        var views = CharacterBehaviour.characterBehaviourList;
        for (int i = 0; i < views.Count; i++)
            if (views[i].myCharacter is { Allocated: true, isBoss: true, isDead: false }) return views[i];
        return null;
    }
}
