/*
 * Checks where characters walk, how they avoid each other and how fear and a tornado move them.
 * Walkers prepares a fight in which only the knight walks by himself; a test then teleports him,
 * runs ticks and compares exact integer positions. Teleports have to follow Walkers, because
 * starting the fight comes last but one in it.
 */
using static Brimvale.World.Tests.Gameplay.Skirmish;

namespace Brimvale.World.Tests.Gameplay;

/// <summary>The heroes walk 10 units a tick, and 5 backwards.</summary>
public class MovementTests
{
    // The knight's target X stands at z = 200 and has a radius of 50.
    [Theory]
    [InlineData(0, 200, -300, 50)]
    [InlineData(300, 700, 0, -250)]
    [InlineData(0, 400, 0, 0)]
    [InlineData(0, 2400, -1020, -995)]
    public void A_character_walks_to_the_middle_of_its_range_and_back_into_the_arena(int nearest, int farthest, int from, int to)
    {
        // The near edge of X is at z = 150. For a range of 0 to 200 the middle is 100 from there,
        // z = 50. At 0 he is already within 0 to 400 and stays. From -1020 he is in range as well,
        // but outside the radius of 1000, and walks in to -995.
        var s = Walkers(nearest, farthest);
        s.K.TeleportToLocalPosition(At(0, from));
        s.Run(100);
        Assert.Equal((At(0, to), 0), (s.K.localGamePosition, s.K.currentSpeed));
    }

    [Theory]
    [InlineData(false, 3, 3)]
    [InlineData(true, 0, 10)]
    public void The_living_are_walked_around_at_half_speed_and_the_dead_walked_over(bool dead, int x, int z)
    {
        // Z stands beside the straight way to X. Half of 10 is 5, which split evenly over both
        // axes is 3.5 each, cut to 3.
        var s = Walkers(0, 100);
        s.K.TeleportToLocalPosition(At(0, -300));
        s.Z.TeleportToLocalPosition(At(-40, -60));
        if (dead) s.Kill(s.Z);
        s.Tick();
        Assert.Equal(At(x, z), s.K.CurrentDirection);
    }

    [Fact]
    public void A_range_without_width_can_follow_a_target_that_walks_away()
    {
        var s = Walkers(150, 150);
        s.K.TeleportToLocalPosition(At(0, -10));
        // X walks 10 a tick, as fast as K. After the first tick X is at 210 and K is put at 10,
        // exactly 150 from its edge; five ticks on they are at 260 and 60, so K must not pause
        // once he is in range.
        s.X.StartPriorityMovement(At(0, 900), 200, ignoreCollisions: true);
        s.Tick();
        s.K.TeleportToLocalPosition(At(0, 10));
        s.Run(5);
        Assert.Equal((At(0, 60), At(0, 260)), (s.K.localGamePosition, s.X.localGamePosition));
    }

    // Who has crept up to his target faces it by a hair's breadth.
    [Theory]
    [InlineData(500, 1000)]
    [InlineData(500, 1)]
    [InlineData(0, 1)]
    public void The_frightened_keep_running_and_stay_in_the_arena(int delayBetweenTurns, int facing)
    {
        var s = Walkers(0, 5000, rules => rules.delayBetweenDirectionChangeWhenFear = delayBetweenTurns);
        s.K.TeleportToLocalPosition(At(0, -950));
        // The direction may be 1 or 1000 long; the first step must be a full 10 away from X either
        // way.
        s.K.SetDirection(At(0, facing));
        s.Hit(s.X, s.K, SpellEffectType.DebuffFear);
        s.Tick();
        Assert.Equal(At(0, -960), s.K.localGamePosition);
        for (var tick = 0; tick < 200; tick++)
        {
            var before = s.K.localGamePosition;
            s.Tick();
            // The lower bound proves that he never stands still, and the next line allows one step
            // beyond the arena's edge.
            Assert.InRange(Vector3i.IntDistance(before, s.K.localGamePosition), 4, 11);
            Assert.InRange(s.K.localGamePosition.intMagnitude, 0, ArenaRadius + 10);
        }
    }

    [Fact]
    public void A_tornado_draws_enemies_to_its_core_and_keeps_them_from_casting()
    {
        var s = new Skirmish().Fight();
        // The tornado appears at tick 10, while the 20 ticks of Y's cast are still running, so K
        // keeps his 1000 health. K is inside the radius too, but as an ally of W he is not drawn.
        s.Cast(s.W, "TornadoSpell", s.X, "AOERadius=300 AOEDuration=9000 TornadoForce=400");
        s.Cast(s.Y, "GoblinStrongHitSpell", s.K, "SpellCastDuration=1000 DamageValue=100");
        s.Run(40);
        Assert.Equal((At(0, 240), At(0, 0), 1000), (s.Y.localGamePosition, s.K.localGamePosition, s.K.health));
    }

    static Skirmish Walkers(int nearest, int farthest, Action<GameParameters>? rules = null)
    {
        var s = new Skirmish(rules: rules,
            heroes: stats =>
            {
                stats.moveSpeed = Flat(200);
                stats.backwardMoveSpeed = Flat(100);
                stats.attackRange = new(nearest, farthest);
            });
        // The root lasts 60 seconds. C is then moved aside because his start, (0,-400), lies on
        // the knight's line, and only after Fight, which begins the combat from the start points.
        foreach (var bystander in new[] { s.W, s.C }) s.Hit(bystander, bystander, SpellEffectType.DebuffRoot);
        s.Fight();
        s.C.TeleportToLocalPosition(At(500, -400));
        return s;
    }
}
