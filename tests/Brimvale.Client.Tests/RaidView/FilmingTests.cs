using System.Numerics;
using Brimvale.Art.Effects;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Particles;
using HUD;

namespace Brimvale.Client.Tests.RaidView;

/// <summary>Whole raids, watched frame by frame.</summary>
public sealed class FilmingTests : IDisposable
{
    /// <summary>The shares of the portrait frame's height that the HUD leaves free.</summary>
    const float FreeFrom = 0.26f, FreeTo = 0.78f;
    /// <summary>Metres and radians from one frame to the next.</summary>
    const float LongestCameraStep = 0.7f, WidestCameraTurn = 0.045f;

    /// <summary>Of the full one. Legs that come to rest are below it for a few frames.</summary>
    const float SlowestStride = 0.2f;

    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(CareerType.Knight, 4, 1)]
    [InlineData(CareerType.Knight, 4, 6)]
    [InlineData(CareerType.Wizard, 8, 6)]
    [InlineData(CareerType.Cook, 11, 2)]
    public void From_camp_to_podium_nothing_jumps_or_slides_and_the_fight_stays_in_the_frame(CareerType career, int gate, int seed)
    {
        LocalRaids.Launch(new(career, Packaged.Gates[gate]) { PlayedByAI = true, TeamLevel = 27, Seed = seed });
        game.Until(() => RunningGame.World.RaidStarted);
        var camera = GameCamera.Instance!;
        var overlay = Find.First<RaidViewBlackOverlay>()!;
        var hero = Player.Instance!.myCharacterBehaviour!;
        var film = new List<Frame>();
        game.Until(() =>
        {
            var leads = CharacterBehaviour.characterBehaviourList.Where(view => view == hero
                || view.myCharacter == Player.Instance.currentTarget
                || view.myCharacter is { Allocated: true, isBoss: true, isDead: false });
            film.Add(new(camera.GetPosition(), camera.Place.Forward, hero.Body.Place.Position, hero.animator!.StateOf() is "run" or "back"
                    && hero.animator.GetFloat(Parameter.Stride) > SlowestStride,
                overlay.Darkness > 0.85f || hero.renderers[0].Overrides.Opacity == 0, RunningGame.IsFighting,
                BossFall.Current is { EndsTheFight: true } || leads.All(IsWhole),
                hero.renderers.All(part => part.Overrides.Contour.a > 0), CharacterBehaviour.characterBehaviourList.Any(other =>
                    other != hero && other.myCharacter is { Allocated: true, isDead: false } body
                    && Vector3.Distance(other.Place.Position, hero.Place.Position) < body.Radius.ToEngineWorld())));
            // Only the podium is higher than the ground.
            return hero.Place.Position.Y > 0;
        });

        var steps = film.Zip(film.Skip(1)).Where(pair => !pair.First.Hidden && !pair.Second.Hidden).ToList();
        Assert.InRange(steps.Max(pair => Vector3.Distance(pair.First.Eye, pair.Second.Eye)), 0, LongestCameraStep);
        Assert.InRange(steps.Max(pair => Vector3.Distance(pair.First.Forward, pair.Second.Forward)), 0, WidestCameraTurn);
        // A leap, or a new target far from the boss, is outside for the moment that the camera takes to follow.
        Assert.InRange(film.Count(frame => frame.Fighting && !frame.Framed), 0, film.Count(frame => frame.Fighting) / 20);
        Assert.InRange(film.Count(frame => frame.Fighting != frame.ShowsThrough), 0, film.Count / 20);
        Assert.InRange(film.Count(frame => frame.Fighting && frame.InsideAnother), 0, film.Count / 100);

        // Feet that are a frame late to stop or to set off are seen by nobody; a tenth of a second of it is a slide.
        int wrongFrames = 0, longest = 0;
        foreach (var (first, second) in steps)
        {
            float metres = Vector3.Distance(first.Feet, second.Feet);
            bool wrong = second.Feet.Y < 0.01f && (second.Walks ? metres < 0.002f : metres > 0.08f);
            wrongFrames = wrong ? wrongFrames + 1 : 0;
            longest = Math.Max(longest, wrongFrames);
        }
        Assert.InRange(longest, 0, 2);
    }

    [Theory]
    [InlineData(CareerType.Wizard, 6, 5, 720, 1280)]
    [InlineData(CareerType.Wizard, 15, 2, 720, 1280)]
    [InlineData(CareerType.Wizard, 24, 6, 720, 1280)]
    [InlineData(CareerType.Knight, 24, 2, 1600, 900)]
    public void A_boss_comes_down_beside_everybody_and_shows_his_face(CareerType career, int gate, int seed, int width, int height)
    {
        Screen.Resize(width, height);
        LocalRaids.Launch(new(career, Packaged.Gates[gate]) { PlayedByAI = true, TeamLevel = 30, Seed = seed });
        CharacterBehaviour? boss = null;
        game.Until(() => (boss = CharacterBehaviour.characterBehaviourList.FirstOrDefault(view => view.myCharacter!.isBoss)) is not null);
        var giant = boss!.myCharacter!;
        var figure = boss.Body.Figure;
        var body = boss.renderers[0];
        var camera = GameCamera.Instance!;
        game.Until(() => giant.isDead);
        var standing = figure.At(Socket.Eyes).Y;
        var face = figure.NodeAt(Socket.Eyes);

        game.Until(() => Find.All<Emitter>().Any(emitter => ReferenceEquals(emitter.Effect, MonsterEffects.Thud)));
        Assert.False(IsCheering());
        game.Pass(1);
        Assert.InRange(figure.At(Socket.Eyes).Y, 0, standing * 0.75f);
        Assert.Equal(1, body.Overrides.Opacity);
        Assert.InRange(Vector3.Dot(face.Forward, camera.Place.Forward), -1, -0.6f);
        Assert.DoesNotContain(CharacterBehaviour.characterBehaviourList, view => view.Stands
            && (Covers(view, face.Position) || IsInHisArm(view, figure)));
        Assert.True(IsWhole(Player.Instance!.myCharacterBehaviour!, lowest: 0, highest: 1));
        // His followers may fight on: then their bars are needed, and the camera is back with them.
        if (BossFall.Current is not { EndsTheFight: true }) return;
        Assert.True(IsCheering());
        // A spell may still heal.
        var hero = Player.Instance!.myCharacter!;
        SingletonBVAPI.Events.characterTakesHeal.Invoke(new(hero, hero, 1, false, 0, 0, 8, 9));
        game.Run.Step();
        Assert.All(Find.All<UI_WorldLifeBar>(), bar => Assert.Equal(0, bar.rectTransform.Opacity));
        // The heroes have the other third of the picture.
        Assert.InRange(camera.WorldToScreenPoint(figure.At(Socket.Heart)).X / Screen.Size.X, 0.25f, 0.75f);

        static bool IsCheering() => Player.Instance!.myCharacterBehaviour!.animator!
            .StateOf(CharacterAnimations.FateLayer) == CharacterAnimations.Cheering;
    }

    [Fact]
    public void A_boss_shows_a_heros_strong_hit_and_hardly_a_scratch()
    {
        LocalRaids.Launch(new(CareerType.Knight, Packaged.Gates[24]) { PlayedByAI = true, TeamLevel = 30 });
        CharacterBehaviour? boss = null;
        game.Until(() => (boss = CharacterBehaviour.characterBehaviourList.FirstOrDefault(view => view.myCharacter!.isBoss)) is not null);
        var hero = Player.Instance!.myCharacter!;
        var giant = boss!.myCharacter!;
        Assert.InRange(FlashAfter(0.02f), 0.01f, 0.3f);
        Assert.InRange(FlashAfter(0.15f, 0.02f), 0.6f, 1);

        float FlashAfter(params float[] sharesOfHerosHealth)
        {
            foreach (float share in sharesOfHerosHealth)
                SingletonBVAPI.Events.characterTakesDamage.Invoke(new(hero, giant, (int)(share * hero.maxHealth), false, 0, 0, 9, 9));
            game.Run.Step();
            return boss.renderers[0].Overrides.Emission.a;
        }
    }

    static bool IsInHisArm(CharacterBehaviour view, Figure figure)
    {
        Vector3 heart = figure.At(Socket.Heart).ToXZ(), arm = figure.At(Socket.Grip).ToXZ() - heart, feet = view.Place.Position - heart;
        var nearest = arm * Math.Clamp(Vector3.Dot(feet, arm) / arm.LengthSquared(), 0, 1);
        return Vector3.Distance(feet, nearest) < view.myCharacter!.Radius.ToEngineWorld();
    }

    static bool Covers(CharacterBehaviour view, Vector3 point)
    {
        var eye = GameCamera.Instance!.Place;
        Vector3 feet = eye.ToLocal(view.Body.Place.Position), seen = eye.ToLocal(point);
        // Where the line of sight passes the body.
        var passing = seen * (feet.Z / seen.Z) - feet;
        return feet.Z < seen.Z && MathF.Abs(passing.X) < view.UITargetBounds.X / 2 && passing.Y > 0 && passing.Y < view.UITargetBounds.Y;
    }

    static bool IsWhole(CharacterBehaviour view) => IsWhole(view, FreeFrom, FreeTo);

    static bool IsWhole(CharacterBehaviour view, float lowest, float highest)
    {
        var camera = GameCamera.Instance!;
        var size = view.UITargetBounds;
        var feet = view.GetFeetPosition();
        var up = Vector3.UnitY * size.Y / 2;
        var aside = camera.Place.Right * size.X / 2;
        return Array.TrueForAll([feet, feet + 2 * up, feet + up - aside, feet + up + aside], point =>
            camera.WorldToScreenPoint(point).AsVector2() / Screen.Size is { X: > 0.04f and < 0.96f } seen
            && seen.Y > lowest && seen.Y < highest);
    }

    readonly record struct Frame(
        Vector3 Eye, Vector3 Forward, Vector3 Feet, bool Walks, bool Hidden, bool Fighting, bool Framed, bool ShowsThrough,
        bool InsideAnother);
}
