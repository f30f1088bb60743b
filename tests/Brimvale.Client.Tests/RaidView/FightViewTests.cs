using System.Numerics;
using Brimvale.Engine.Rendering;

namespace Brimvale.Client.Tests.RaidView;

/// <summary>The first fight of a raid, in which nobody plays the knight.</summary>
public sealed class FightViewTests : IDisposable
{
    static readonly Vector2 Middle = new(360, 800);

    readonly RunningGame game = new();
    readonly Node listener = new();

    public FightViewTests()
    {
        listener.MakePersistent();
        LocalRaids.Launch(new(CareerType.Knight, Packaged.Gates[4]) { TeamLevel = 5 });
        game.Until(() => RunningGame.IsFighting);
    }

    static Player Me => Player.Instance!;
    static CoreEventHolder Events => SingletonBVAPI.Events;
    static List<Character> Monsters => RunningGame.World.CharacterList.FindAll(character => character.IsTeamEnemy);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Of_two_taps_the_nearer_wins_is_the_target_at_once_and_waits_for_the_running_spell()
    {
        var wishes = new List<CharacterTarget>();
        listener.Listen(Events.playerWantsToChangeTarget, wishes.Add);
        var friend = RunningGame.World.Heroes[1];
        var foe = Monsters[0];
        var rules = SingletonBVAPI.API.gameParameters;
        int castTicks = Me.myCharacter!.GetSpellCastDuration(Me.combatDeck!.GetSpell(0)!, Me.combatDeck.GetSpellRank(0)).MilliToTick(rules);
        int now = RunningGame.World.CurrentTick;

        Events.playerWantsToCastSpell.Invoke(new(Me.combatDeck, foe, default, 0, now));
        Me.PlayerClickedOnCharacter(foe);
        Me.PlayerClickedOnCharacter(friend);
        game.Run.Step(2);

        Assert.Equal((friend, now + castTicks), (Assert.Single(wishes).targetCharacter, wishes[0].tick));
        Assert.Equal(friend, Me.currentTarget);
        Assert.NotEqual(friend, Me.myCharacter.currentTarget);
        game.Run.Run(1.5f);
        Assert.Equal(friend, Me.myCharacter.currentTarget);
        Assert.Equal(ViewOf(friend).Place, Find.First<TargetManager>()!.currentTarget);
    }

    [Fact]
    public void Of_the_targets_named_during_a_spell_the_last_is_marked_faced_and_taken()
    {
        var friend = RunningGame.World.Heroes[1];
        var foe = Monsters[0];
        var markers = Find.First<TargetManager>()!;
        Events.playerWantsToCastSpell.Invoke(new(Me.combatDeck!, foe, default, 0, RunningGame.World.CurrentTick));
        foreach (var named in new[] { friend, foe })
        {
            Me.PlayerClickedOnCharacter(named);
            game.Run.Step(2);
        }

        var confirmed = new List<Character?>();
        listener.Listen(Events.characterChangedTarget, change =>
        {
            if (change.character == Me.myCharacter) confirmed.Add(change.targetCharacter);
        });
        for (int frame = 0; frame < 90; frame++)
        {
            var facing = Me.myCharacterBehaviour!.Place.Forward;
            game.Run.Step();
            Assert.Equal(ViewOf(foe).Place, markers.currentTarget);
            if (Me.myCharacter!.currentTarget == friend) Assert.Equal(facing, Me.myCharacterBehaviour.Place.Forward);
        }
        Assert.Equal([friend, foe], confirmed);
    }

    [Theory]
    [InlineData(60, 0, false, false, false)]
    [InlineData(250, 0, false, true, false)]
    [InlineData(85, 0, false, true, false)]
    [InlineData(85, 0, true, false, false)]
    [InlineData(250, 0, true, true, false)]
    [InlineData(30, -250, false, false, true)]
    public void A_swipe_turns_or_zooms_once_it_is_long_enough(float x, float y, bool captured, bool turns, bool zooms)
    {
        var camera = Find.First<CombatCameraBehaviour_Tazel>()!;
        listener.Listen(Events.firstFingerTouchedEarly, () => InputManager.Instance!.firstFingerCaptured = captured);
        Input.Feed.Press(Middle);
        game.Run.Step();
        var yaw = camera.yRotation;
        var zoom = camera.zoom;

        Input.Feed.Move(Middle + new Vector2(x, y));
        game.Run.Step(2);
        Input.Feed.Release(Middle + new Vector2(x, y));
        game.Run.Run(0.5f);

        Assert.Equal((turns, zooms), (camera.yRotation != yaw, camera.zoom != zoom));
    }

    [Fact]
    public void Fingers_are_announced_in_order_and_a_widget_keeps_its_touches()
    {
        var heard = new List<string>();
        foreach (var (name, finger) in new Dictionary<string, CoreEvent>
        {
            ["early"] = Events.firstFingerTouchedEarly, ["late"] = Events.firstFingerTouchedLate, ["up"] = Events.firstFingerReleased,
            ["second"] = Events.secondFingerTouched, ["second up"] = Events.secondFingerReleased,
        }) listener.Listen(finger, () => heard.Add(name));

        Input.Feed.Press(Middle);
        Input.Feed.Press(Middle + Vector2.One * 20, finger: 1);
        game.Run.Step();
        Assert.Equal(Middle / UiScale.Factor, InputManager.Instance!.firstFingerPosition);
        InputManager.Instance.SetIsListening(false);
        InputManager.Instance.SetIsListening(true);
        new Canvas().Add(new Image { BlocksTouches = true });
        game.Run.Step(2);

        Assert.Equal(["early", "late", "second", "up", "second up"], heard);
    }

    [Fact]
    public void Who_falls_over_a_fallen_friend_comes_to_lie_beside_him()
    {
        var (first, second) = (RunningGame.World.Heroes[0], RunningGame.World.Heroes[1]);
        foreach (var hero in (Character[])[first, second])
        {
            hero.CheatKillCharacter(Monsters[0]);
            game.Run.Step(2);
        }
        var bed = ViewOf(first).Place.Position;
        ViewOf(second).Place.Position = bed;
        game.Run.Run(1.5f);
        Assert.Equal(bed, ViewOf(first).Place.Position);
        Assert.InRange(Vector3.Distance(bed, ViewOf(second).Place.Position), 1, 1.5f);
    }

    [Fact]
    public void A_fallen_hero_gets_up_after_the_fight_and_stays_up_and_the_monsters_leave_nothing_behind()
    {
        var hero = Me.myCharacterBehaviour!;
        var monster = ViewOf(Monsters[0]);
        Me.myCharacter!.CheatKillCharacter(Monsters[0]);
        game.Run.Step(2);
        Assert.True(hero.renderers[0].Overrides.Emission is { r: 1, g: 0, a: > 0 });
        game.Run.Run(0.5f);
        Assert.Equal(CharacterAnimations.Dead, hero.animator!.StateOf(CharacterAnimations.FateLayer));

        Character.KillAllEnemies(SingletonBVAPI.API);
        game.Until(() => !RunningGame.IsFighting);
        Assert.Equal((false, true), (monster.Exists(), monster.Body.Exists()));
        game.Run.Run(2);

        Assert.Equal(CharacterAnimations.Nothing, hero.animator.StateOf(CharacterAnimations.FateLayer));
        Assert.False(monster.Body.Exists());
    }

    [Fact]
    public void A_fallen_player_is_told_to_count_on_his_friends_while_one_stands()
    {
        var panel = GameSchedulerView.Instance!.deadPanel;
        List<bool> shown = [];
        foreach (var hero in RunningGame.World.Heroes.OrderByDescending(hero => hero == Me.myCharacter))
        {
            hero.CheatKillCharacter(Monsters[0]);
            game.Run.Run(1);
            shown.Add(panel.Active);
        }
        Assert.Equal([true, true, false], shown);
    }

    [Fact]
    public void Who_still_runs_when_a_fight_ends_does_not_slide_into_the_next()
    {
        game.Until(IsOnHisWay);
        Events.playerWantsToSendSimpleCommand.Invoke(CharacterSimpleCommandInput.SkipCurrentNodeCommand);
        game.Until(() => !RunningGame.IsFighting);
        game.Until(() => RunningGame.IsFighting && IsOnHisWay());
        game.Pass(0.2f);
        Assert.Equal("run", Me.myCharacterBehaviour!.animator!.StateOf());

        static bool IsOnHisWay() => Me.myCharacter!.currentSpeed > 0;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_stands_at_the_end_rejoices_if_the_raid_is_won(bool won)
    {
        var heroes = Array.ConvertAll(RunningGame.World.Heroes, ViewOf);
        heroes[1].myCharacter!.CheatKillCharacter(Monsters[0]);
        game.Run.Run(1);
        Character.KillAllEnemies(SingletonBVAPI.API);
        // The end of the fight makes the fallen get up.
        game.Until(() => !RunningGame.IsFighting);
        (won ? Events.raidFinished : Events.raidFailed).Invoke();
        game.Run.Run(1);
        Assert.Equal([won, false, won], heroes.Select(IsCheering));
    }

    [Theory]
    [InlineData(1, 1, 0, true)]
    [InlineData(5, 1, 0, true)]
    [InlineData(1, 50, 49, false)]
    [InlineData(1, 0, 0, false)]
    public void A_killing_blow_jolts_the_picture_once_however_many_fall(int victims, int healthBefore, int healthAfter, bool jolts)
    {
        var lens = Find.First<RaidLens>()!.Place;
        for (int i = 0; i < victims; i++)
            Events.characterTakesDamage.Invoke(new(Me.myCharacter!, Monsters[0], 1, false, 0, 0, healthBefore, healthAfter));
        float farthest = 0;
        for (int frame = 0; frame < 6; frame++)
        {
            game.Run.Step();
            farthest = Math.Max(farthest, lens.LocalPosition.Length());
        }
        Assert.InRange(farthest, jolts ? 0.03f : 0, jolts ? 0.1f : 0);
    }

    [Fact]
    public void A_cast_that_comes_too_late_for_the_fight_is_not_shown_for_ever()
    {
        static void Skip() => Events.playerWantsToSendSimpleCommand.Invoke(CharacterSimpleCommandInput.SkipCurrentNodeCommand);
        var leftAt = int.MaxValue;
        listener.Listen(Events.combatPhaseStarted, Skip);
        listener.Listen(Events.moveOutOfCombatPhaseStarted, () => leftAt = RunningGame.World.CurrentTick);
        Skip();
        game.Until(() => RunningGame.World.CurrentTick > leftAt);
        Events.castingSpell.Invoke(new(Me.combatDeck!, RunningGame.World.Heroes[1], default, 0));
        game.Run.Run(1.5f);
        Assert.Equal(CharacterAnimations.Nothing, Me.myCharacterBehaviour!.animator!.StateOf(CharacterAnimations.ActionLayer));
    }

    [Fact]
    public void A_spell_that_begins_in_a_long_frame_is_still_seen_to_strike()
    {
        Events.playerWantsToCastSpell.Invoke(new(Me.combatDeck!, Monsters[0], default, 0, RunningGame.World.CurrentTick));
        game.Run.FrameSeconds = 0.35f;
        game.Run.RunUntil(Me.myCharacter!.IsCastingSpell);
        game.Run.FrameSeconds = Stepping.FrameSeconds;
        game.Run.RunUntil(() => Me.myCharacterBehaviour!.animator!.StateOf(CharacterAnimations.ActionLayer) == "end 0", 1);
    }

    [Fact]
    public void A_developer_sees_whom_a_monster_holds_what_against()
    {
        var seen = ViewOf(Monsters[0]).Node.Attach<ThreatSystemView>();
        Assert.Equal((Monsters[0].characterName, 3), (seen.myCharacterName, seen.allTargets.Count));
    }

    /// <summary>On a slow machine the next fight's panel is filled while the heroes are still on their way.</summary>
    [Fact]
    public void A_portrait_taken_inside_the_beam_has_a_face()
    {
        var hero = RunningGame.World.Heroes[1];
        int parts = PartsOfPortrait();
        Events.teleportCharactersPhaseStarted.Invoke(null!);
        hero.TeleportToLocalPosition(default, true);
        game.Run.Step(2);

        Assert.InRange(parts, 2, int.MaxValue);
        Assert.Equal(parts, PartsOfPortrait());
        Assert.All(ViewOf(hero).Node.AllBelow<MeshRenderer>(), part => Assert.Equal(0, part.Overrides.Opacity));
        game.Run.Run(2);
        Assert.Contains(ViewOf(hero).Node.AllBelow<MeshRenderer>(), part => part.Overrides.Opacity > 0);

        int PartsOfPortrait()
        {
            var portrait = new HUD.Portrait();
            portrait.Show(hero);
            return portrait.AllBelow<MeshRenderer>().Count;
        }
    }

    static bool IsCheering(CharacterBehaviour hero) =>
        hero.animator!.StateOf(CharacterAnimations.FateLayer) == CharacterAnimations.Cheering;

    static CharacterBehaviour ViewOf(Character character) => CharacterBehaviour.FindCharacterBehaviourFromCharacter(character)!;
}
