using System.Numerics;
using Brimvale.Content.Game;
using Brimvale.Engine.Animation;
using Brimvale.Harness.Fights;

namespace Brimvale.Client.Tests.RaidView;

/// <summary>What the player's hero does between the click on a spell and the simulation's answer.</summary>
public sealed class WishTests : IDisposable
{
    const int FramesUntilAnswer = 14;

    readonly HeadlessRun run = new(720, 1280) { FrameSeconds = 1 / 60f };

    public enum Answer { Begins, Never, BrokenOff, HeroFalls, FightEnds }

    static CoreEventHolder Events => SingletonBVAPI.Events;

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(Answer.Begins, 1)]
    [InlineData(Answer.Never, 0)]
    [InlineData(Answer.BrokenOff, 0)]
    [InlineData(Answer.HeroFalls, 0)]
    [InlineData(Answer.FightEnds, 0)]
    public void He_begins_at_the_click_winds_up_once_and_strikes_only_with_his_spell(Answer answer, int blows)
    {
        var (fight, view) = Begin(lively: false);
        var knight = view.myCharacter!;
        int windups = 0, strikes = 0;
        float windup = float.MaxValue, hit = 0, strike = 0;
        view.animator!.EventReached += _ => (strikes, strike) = (strikes + 1, Time.Now);
        view.Listen(Events.characterTakesDamage, _ => hit = Time.Now);

        var tip = WeaponTip(view);
        var cast = Click(fight, knight);
        Step(2);
        Assert.InRange(Vector3.Distance(tip, WeaponTip(view)), 0.03f, 1);
        if (answer == Answer.FightEnds) Events.combatPhaseEnded.Invoke(null!);
        Step(FramesUntilAnswer);
        if (answer is Answer.Begins or Answer.BrokenOff or Answer.FightEnds) Events.castingSpell.Invoke(cast);
        if (answer == Answer.HeroFalls) knight.CheatKillCharacter(fight.FirstMonster);
        Step(12);
        if (answer == Answer.BrokenOff) knight.InterruptCastingSpell();
        Step(110);

        Assert.Equal((1, blows), (windups, strikes));
        if (blows > 0) Assert.InRange(strike - hit, -0.034f, 0.034f);
        Assert.Equal(CharacterAnimations.Nothing, view.animator.StateOf(CharacterAnimations.ActionLayer));

        void Step(int frames)
        {
            for (; frames > 0; frames--)
            {
                run.Step();
                bool gathers = view.animator.StateOf(CharacterAnimations.ActionLayer) == "start 0";
                float time = gathers ? view.animator.TimeOf(CharacterAnimations.ActionLayer) : float.MaxValue;
                if (time < windup) windups++;
                windup = time;
            }
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_swing_that_lands_before_the_spell_can_begin_is_not_cut_short(bool isToLand)
    {
        var (fight, view) = Begin(lively: true);
        var knight = view.myCharacter!;
        bool hasStruck = false;
        run.RunUntil(() => knight.delayUntilNextAutoAttack > 1000, 20);
        run.RunUntil(() => knight.delayUntilNextAutoAttack < 150, 2);
        view.animator!.EventReached += _ => hasStruck = true;
        if (!isToLand) Events.combatPhaseEnded.Invoke(null!);
        Click(fight, knight);
        run.RunUntil(() => view.animator.StateOf(CharacterAnimations.ActionLayer) == "start 0", isToLand ? 0.25f : 2.5f * run.FrameSeconds);
        Assert.Equal(isToLand, hasStruck);
    }

    static Vector3 WeaponTip(CharacterBehaviour view) => view.Body.Figure.At(Socket.WeaponTip);

    static SpellCast Click(Rehearsal fight, Character knight)
    {
        knight.combatDeck.CheatSetDeckContent(new([new(KnightSpells.Smash.spellID, 0, 1)]));
        SpellCast cast = new(knight.combatDeck, fight.FirstMonster, fight.FirstMonster.localGamePosition, 0, 0);
        Events.playerWantsToCastSpell.Invoke(cast);
        return cast;
    }

    (Rehearsal Fight, CharacterBehaviour Knight) Begin(bool lively)
    {
        var fight = Rehearsal.Begin([Monsters.Snowman], lively);
        new Node(nameof(Player)).Attach(new Player());
        SingletonBVAPI.API.gameScheduler.playerCharacterID = (int)CareerType.Knight;
        run.Run(2);
        return (fight, Player.Instance!.myCharacterBehaviour!);
    }
}
