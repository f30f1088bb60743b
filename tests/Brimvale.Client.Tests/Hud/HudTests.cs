using System.Numerics;
using Brimvale.Art.Interface;
using BV.UI;
using HUD;
using UI_Spell = HUD.UI_Spell;

namespace Brimvale.Client.Tests.Hud;

/// <summary>A wizard's raid, played with the pointer.</summary>
public sealed class HudTests : IDisposable
{
    readonly RunningGame game = new();

    public HudTests()
    {
        LocalRaids.Launch(new(BVModels.CareerType.Wizard, Packaged.Gates[3]));
        game.Until(() => Find.First<UI_PreparationPhasePanel>() is { isHidden: false } && LoadingScreen.Instance!.IsHidden);
        game.Run.Run(0.5f);
    }

    static CoreEventHolder Events => SingletonBVAPI.Events;
    static Character Hero => Player.Instance!.myCharacter!;
    static UI_PlayerPanel Panel => Find.First<UI_PlayerPanel>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_tapped_potion_is_drunk_a_held_one_explained_and_ready_is_said_once()
    {
        var potions = (ItemsDeck)Hero.itemsDeck!;
        var bottle = Find.First<UI_PreparationPhasePanel_PotionButton>()!.rectTransform;
        int before = potions.GetQuantityForSpell(0);
        Hold(bottle, seconds: 0.7f);
        Assert.Contains(potions.GetSpell(0)!.spellName, TextsOf(bottle));
        game.Run.Run(0.5f);
        Assert.Equal(before, potions.GetQuantityForSpell(0));

        game.Tap(bottle);
        game.Tap(bottle);
        game.Run.Run(0.5f);
        Assert.Equal(before - 1, potions.GetQuantityForSpell(0));
        Assert.Contains($"x{before - 1}", TextsOf(bottle));

        var readies = Heard(Events.playerWantsToBeReadyInPreparation);
        game.Tap("Ready");
        Find.First<UI_PreparationPhasePanel>()!.OnPlayerReadyClicked();
        Assert.Equal([Hero], readies);
    }

    [Fact]
    public void A_spell_is_cast_alone_cools_down_and_comes_back()
    {
        StartFight();
        var buttons = Panel.Node.AllBelow<UI_Spell>();
        var wishes = Heard(Events.playerWantsToCastSpell);
        Hold(buttons[0].rectTransform, seconds: 1.2f);
        Assert.Empty(wishes);

        game.Until(() => buttons[0].SpellCanBeUsed() && buttons[1].SpellCanBeUsed(), 10);
        TapInHaste(buttons[1].rectTransform);
        game.Tap(buttons[0].rectTransform);
        Assert.Equal(1, Assert.Single(wishes).spellIndex);
        Assert.Equal((UI_Spell.Look.Busy, UI_Spell.Look.Casting), (buttons[0].CurrentLook, buttons[1].CurrentLook));

        var deck = (CoolDownDeck)Hero.combatDeck;
        game.Until(() => deck.SpellIsCoolingDown(1), 5);
        game.Run.Run(1);
        Assert.Contains($"{deck.SpellCoolDownTimeRemaining(1) / 1000 + 1}", TextsOf(buttons[1].Node));
        Assert.Equal((UI_Spell.Look.Ready, UI_Spell.Look.CoolingDown), (buttons[0].CurrentLook, buttons[1].CurrentLook));
        game.Until(() => Panel.Node.AllBelow<UI_Spell>()[1].SpellCanBeUsed(), 60);
        Hero.characterStats.Mana = 0;
        game.Run.Step(1);
        Assert.Equal(UI_Spell.Look.ShortOfMana, Panel.Node.AllBelow<UI_Spell>()[1].CurrentLook);
    }

    [Fact]
    public void A_spell_pressed_before_the_wrong_target_says_whom_to_click()
    {
        StartFight();
        var fireball = Panel.Node.AllBelow<UI_Spell>()[0];
        var friend = Panel.Node.AllBelow<UI_EntityFrame>()
            .First(frame => frame.myCharacter is { IsTeamEnemy: false } other && other != Hero);
        game.Tap(friend.rectTransform);
        game.Until(() => Player.Instance!.currentTarget == friend.myCharacter, 2);
        game.Run.Step(3);
        game.Tap(fireball.rectTransform);
        Assert.Contains("Click a foe first.", TextsOf(fireball.Node));
    }

    public enum CastEnd { Completed, TargetDies, Refused, NewDeck, FightEnds, HeroFalls, HeroLeaves }

    [Theory]
    [InlineData(CastEnd.Completed)]
    [InlineData(CastEnd.TargetDies)]
    [InlineData(CastEnd.Refused)]
    [InlineData(CastEnd.NewDeck)]
    [InlineData(CastEnd.FightEnds)]
    [InlineData(CastEnd.HeroFalls)]
    [InlineData(CastEnd.HeroLeaves)]
    public void However_a_cast_ends_it_holds_up_nothing_more(CastEnd end)
    {
        StartFight();
        var deck = Panel.Node.GetBelow<UI_SpellDeck>()!;
        var cost = Find.First<UI_PlayerManaBar>()!.Node.AllBelow<Image>().Single(image => image.Tint == Theme.Ward.Base);
        var casts = Heard(Events.castingSpell);
        var aims = Heard(Events.playerWantsToChangeTarget);
        game.Until(() => Longest().SpellCanBeUsed(), 10);
        if (end == CastEnd.Refused) UseUpThisTicksInputs();
        Longest().CastSpell();
        AimAtAnother();
        Assert.True(deck.IsCastingASpell() && cost.FillAmount > 0);
        Assert.DoesNotContain(deck.Node.AllBelow<UI_Spell>(), button => button.SpellCanBeUsed());
        var named = Assert.Single(aims);
        Assert.True(named.tick > RunningGame.World.CurrentTick + 10);

        switch (end)
        {
            case CastEnd.NewDeck: Events.playerChangedDeckInRaid.Invoke(); break;
            case CastEnd.FightEnds: Events.combatPhaseEnded.Invoke(null!); break;
            case CastEnd.HeroFalls: Hero.CheatKillCharacter(Hero); break;
            case CastEnd.HeroLeaves: GameSchedulerView.Instance!.Node.Destroy(); break;
            case CastEnd.TargetDies:
                game.Until(() => Hero.IsCastingSpell(), 1);
                casts.Last(cast => cast.deck == Hero.combatDeck).targetCharacter!.CheatKillCharacter(Hero);
                game.Run.Run(0.2f);
                break;
            default: game.Until(() => !deck.IsCastingASpell(), 4); break;
        }
        Assert.False(deck.IsCastingASpell());
        game.Run.Step(1);
        if (end == CastEnd.HeroLeaves) return;
        Assert.Equal(0, cost.FillAmount);
        if (end == CastEnd.NewDeck) Assert.Empty(deck.castingPosition.Children);
        if (end is CastEnd.FightEnds or CastEnd.HeroFalls) return;

        // The target that was named during the cast waits for its end, but not for one that does not come.
        Assert.Equal(end != CastEnd.Completed, aims.Exists(aim => aim.targetCharacter == named.targetCharacter && aim.tick < named.tick));
        aims.Clear();
        AimAtAnother();
        Assert.InRange(aims[0].tick - RunningGame.World.CurrentTick, -3, 1);
        game.Until(() => Hero.currentTarget == aims[0].targetCharacter, 0.5f);
        if (end != CastEnd.Refused) return;
        Assert.DoesNotContain(casts, cast => cast.deck == Hero.combatDeck);
        game.Until(() => Longest().SpellCanBeUsed(), 1);

        void AimAtAnother()
        {
            Player.Instance!.PlayerClickedOnCharacter(
                RunningGame.World.CurrentCombatArea!.characters.First(foe => foe != Player.Instance.currentTarget && !foe.isDead));
            game.Run.Step(3);
        }
    }

    static UI_Spell Longest() => Panel.Node.AllBelow<UI_Spell>(includeInactive: true)[
        Enumerable.Range(0, Hero.combatDeck.DeckLength).MaxBy(slot => Hero.combatDeck.GetSpell(slot)?.GetCastDurationAtRank(0) ?? 0)];

    [Fact]
    public void Of_two_foes_tapped_around_the_early_end_of_a_cast_the_later_is_fought()
    {
        StartFight();
        game.Until(() => Longest().SpellCanBeUsed(), 10);
        var first = Hero.currentTarget!;
        var others = RunningGame.World.CurrentCombatArea!.characters.Where(foe => foe != first && !foe.isDead).Take(2).ToList();
        Longest().CastSpell();
        game.Until(() => Hero.IsCastingSpell(), 1);
        Player.Instance!.PlayerClickedOnCharacter(others[0]);
        game.Run.Step(3);
        var aims = Heard(Events.playerWantsToChangeTarget);
        // Both fall into one tick.
        game.Run.FrameSeconds = 1 / 400f;
        first.CheatKillCharacter(Hero);
        game.Until(() => aims.Exists(aim => aim.targetCharacter == others[0]), 1);
        Player.Instance.PlayerClickedOnCharacter(others[1]);
        game.Run.Run(0.3f);
        Assert.Equal(others[1], Hero.currentTarget);
    }

    [Fact]
    public void Who_falls_right_after_the_tap_on_him_is_aimed_at_no_longer()
    {
        StartFight();
        game.Until(() => Panel.Node.AllBelow<UI_Spell>().Exists(spell => spell.SpellCanBeUsed()), 10);
        Panel.Node.AllBelow<UI_Spell>().Find(spell => spell.SpellCanBeUsed())!.CastSpell();
        var doomed = RunningGame.World.CurrentCombatArea!.characters.First(foe => foe != Hero.currentTarget && !foe.isDead);
        Player.Instance!.PlayerClickedOnCharacter(doomed);
        game.Run.Step(2);
        Assert.Equal(doomed, Player.Instance.currentTarget);
        doomed.CheatKillCharacter(Hero);
        Assert.Equal(Hero.currentTarget, Player.Instance.currentTarget);
        Assert.Equal(Hero.currentTarget, Assert.Single(Panel.Node.AllBelow<UI_EntityFrame>(), frame => frame.IsSelected()).myCharacter);
    }

    [Fact]
    public void After_a_refused_potion_another_can_be_drunk()
    {
        var panel = Find.First<UI_PreparationPhasePanel>()!;
        var drunk = Heard(Events.castingSpell);
        UseUpThisTicksInputs();
        panel.PotionClicked(0);
        game.Run.Run(1.5f);
        Assert.DoesNotContain(drunk, cast => cast.deck == Hero.itemsDeck);
        game.Tap(panel.PotionButton(0)!);
        game.Until(() => drunk.Exists(cast => cast.deck == Hero.itemsDeck), 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tap_on_a_monsters_frame_or_body_aims_at_it(bool onFrame)
    {
        StartFight();
        var frame = Panel.Node.AllBelow<UI_EntityFrame>()
            .First(frame => frame.myCharacter!.IsTeamEnemy && frame.myCharacter != Hero.currentTarget);
        var monster = frame.myCharacter;
        var boxes = Find.All<TouchHitBoxCharacter>();
        var body = boxes.Single(box => box.myCharacter == monster).rectTransform.ScreenRect.Grow(-8);

        // Of a monster in a crowd, only a corner may be free.
        var uncovered = new[] { Point.Center, Point.TopLeft, Point.TopRight, Point.BottomLeft, Point.BottomRight }
            .Select(body.At).Where(pixel => boxes.Count(box => box.rectTransform.Contains(pixel)) == 1);
        game.Run.Tap(onFrame ? frame.rectTransform.ScreenRect.Center : uncovered.First());
        game.Run.Step(3);
        Assert.Equal(frame, Assert.Single(Panel.Node.AllBelow<UI_EntityFrame>(), other => other.IsSelected()));
        Assert.Equal(monster, Assert.Single(Find.All<UI_WorldLifeBar>(), bar => bar.isFocus).myCharacter);
        game.Until(() => Hero.currentTarget == monster, 2);
        game.Run.Run(0.2f);
        Assert.Same(frame.targetPlate,
            Assert.Single(Panel.Node.AllBelow<UI_EntityFrame>(), other => other.targetPlate?.Opacity > 0).targetPlate);
    }

    [Fact]
    public void A_tap_aims_at_nobody_who_stands_behind_the_spells_or_has_made_way()
    {
        StartFight();
        var box = Find.All<TouchHitBoxCharacter>().First(box => box.myCharacter!.IsTeamEnemy && box.myCharacter != Hero.currentTarget);
        box.rectTransform.Centered(Point.BottomLeft, 0, 0, TouchHitBoxCharacter.Side * 100, TouchHitBoxCharacter.Side * 100);
        foreach (var (height, solidity, aims) in new[] { (0.01f, 1, false), (0.7f, 0.06f, false), (0.7f, 1, true) })
        {
            CharacterBehaviour.FindCharacterBehaviourFromCharacter(box.myCharacter)!.Body.Solidity = solidity;
            game.Run.Tap(Screen.Size * new Vector2(0.002f, height));
            game.Run.Step(3);
            Assert.Equal(aims, Player.Instance!.currentTarget == box.myCharacter);
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(0.9f, false)]
    public void In_a_crowd_a_tap_aims_at_the_nearer_body_unless_it_hits_an_empty_corner(float towardsCorner, bool aimsAtNearer)
    {
        StartFight();
        var boxes = Find.All<TouchHitBoxCharacter>().Where(box => box.myCharacter!.IsTeamEnemy)
            .OrderBy(box => Vector3.Distance(GameCamera.Instance!.GetPosition(),
                CharacterBehaviour.FindCharacterBehaviourFromCharacter(box.myCharacter)!.Place.Position)).ToList();
        var (nearer, farther) = (boxes[0], boxes[^1]);
        farther.rectTransform.Centered(Point.BottomLeft, 0, 0, TouchHitBoxCharacter.Side * 20, TouchHitBoxCharacter.Side * 20);
        game.Run.Step();
        var area = nearer.rectTransform.ScreenRect;
        game.Run.Tap(Vector2.Lerp(area.Center, area.At(Point.TopLeft), towardsCorner));
        game.Run.Step(3);
        Assert.Equal(aimsAtNearer ? nearer.myCharacter : farther.myCharacter, Player.Instance!.currentTarget);
    }

    [Fact]
    public void The_selected_frame_follows_a_target_that_the_player_did_not_choose()
    {
        StartFight();
        var frame = Panel.Node.AllBelow<UI_EntityFrame>()
            .First(frame => frame.myCharacter!.IsTeamEnemy && frame.myCharacter != Hero.currentTarget);
        Events.characterChangedTarget.Invoke(new(Hero, frame.myCharacter));
        game.Run.Step(1);
        Assert.Equal(frame, Assert.Single(Panel.Node.AllBelow<UI_EntityFrame>(), other => other.IsSelected()));
    }

    [Fact]
    public void A_second_stun_renews_the_icon_and_outlives_the_first_countdown()
    {
        StartFight();
        var countdown = Panel.Node.GetBelow<UI_DisableEffect>(includeInactive: true)!;
        Stun(1000);
        game.Run.Run(0.5f);
        Stun(1000);
        game.Run.Run(0.7f);
        Assert.Single(Panel.Node.AllBelow<UI_SpellEffect>(), icon => icon.Effect == SpellEffectType.DebuffStun);

        game.Run.Run(0.4f);
        Stun(2500);
        game.Run.Run(1.5f);
        Assert.Equal(["Stunned!", "1"], TextsOf(countdown.Node));
        game.Run.Run(1.5f);
        Assert.Empty(TextsOf(countdown.Node));
        Assert.DoesNotContain(Panel.Node.AllBelow<UI_SpellEffect>(), icon => icon.Effect == SpellEffectType.DebuffStun);

        static void Stun(int milliseconds) =>
            Events.characterTakesActiveSpell.Invoke(new(Hero, new ActiveSpell(-1)
            {
                temporaryEffects = { new(SpellEffectType.DebuffStun, 0, 0, milliseconds) },
            }));
    }

    [Fact]
    public void A_marker_takes_one_tap_for_itself_and_goes_before_a_tap_would_be_late()
    {
        StartFight();
        var taps = Heard(Events.playerWantsToInteractWithQTE);
        var aims = Heard(Events.playerWantsToChangeTarget);
        // Nobody has hurt it or aims at it, so it has no life bar to carry the markers.
        var bar = Find.All<UI_WorldLifeBar>().First(bar => bar.rectTransform.Opacity == 0);
        var monster = bar.myCharacter!;
        Offer(901, to: Hero);
        // What explains it hangs on it, and yet never moves with it.
        var places = Enumerable.Range(0, 8).Select(_ =>
        {
            game.Run.Step();
            var hint = Find.All<Label>().Single(label => label.Text.StartsWith("Click it before", StringComparison.Ordinal));
            return Vector2.Round(hint.ScreenRect.Center);
        });
        Assert.Single(places.Distinct());

        Offer(902, to: Hero);
        Offer(903, to: monster);
        game.Run.Run(0.3f);
        Assert.Equal(1, bar.rectTransform.Opacity);
        var markers = Find.All<UI_QTEButton>();
        Assert.Equal([901, 902], markers.Select(marker => marker.QTEID));

        game.Tap(markers[0].rectTransform);
        Assert.Empty(aims);
        game.Tap(markers[0].rectTransform);
        Assert.Equal(new QTEInteractionParams(901, monster, Hero), Assert.Single(taps));
        game.Until(() => !markers[1].rectTransform.Interactable, 2);
        Assert.True(RunningGame.World.CurrentTick < markers[1].EndTick);

        void Offer(int id, Character to) =>
            Events.QTECreated.Invoke(new(id, Spell.NullSpell, 1500, RunningGame.World.CurrentTick + 30, [monster], [to], Hero));
    }

    /// <summary>It would cost him most of the spell, and Long Sip has the first marker that a wizard sees.</summary>
    [Fact]
    public void Nobody_is_urged_to_end_his_own_cast()
    {
        StartFight();
        Hero.combatDeck.CheatSetDeckContent(new([new(Brimvale.Content.Game.WizardSpells.LifeDrain.spellID, 0, 1)]));
        Events.castingSpell.Invoke(new(Hero.combatDeck, Hero.currentTarget, default, 0));
        game.Until(() => Find.First<UI_QTEButton>() is not null, 2);
        game.Run.Step();
        Assert.Equal(["Stop"], TextsOf(Find.First<UI_QTEButton>()!.Node));
    }

    [Fact]
    public void The_menu_answers_escape_and_leads_out_of_the_raid()
    {
        int quits = 0;
        Events.quitRaidCoroutine.AddListener(() => quits++, this);
        var menu = Find.First<UI_RaidMenu>()!;
        foreach (bool opens in (bool[])[true, false])
        {
            Input.Feed.Tap(Key.Escape);
            game.Run.Run(0.5f);
            Assert.Equal(opens, menu.displayed);
        }
        game.Tap("Open menu");
        game.Run.Run(0.5f);
        game.Tap(menu.Node.AllBelow<Label>().Single(label => label.Text == "Leave"));
        menu.OnQuitRaidClicked();
        game.Run.Step();
        // Both are read from a clock that is back at its beginning.
        Assert.NotEqual(0, Find.First<UI_RaidTimer>()!.Seconds);
        Assert.DoesNotContain("20", TextsOf(Find.First<UI_AdditionalInfos>()!.Node));
        game.UntilOutside(10);
        Assert.Equal(1, quits);
    }

    [Fact]
    public void Nothing_in_the_camp_can_be_pressed_where_the_spells_are()
    {
        var controls = Find.First<UI_PreparationPhasePanel>()!.Node.AllBelow<Button>().ConvertAll(button => button.ScreenRect);
        StartFight();
        var deck = Find.First<UI_SpellDeck>()!.rectTransform.ScreenRect;
        Assert.NotEmpty(controls);
        Assert.DoesNotContain(controls, deck.Overlaps);
    }

    [Fact]
    public void A_hail_of_numbers_stays_apart_and_inside_the_window()
    {
        const int Hits = 8;
        StartFight();
        for (int i = 0; i < Hits; i++) Events.characterTakesDamage.Invoke(new(Hero.currentTarget!, Hero, 12_345, false, 0, 0, 1, 1));
        game.Run.Run(0.5f);

        var numbers = Find.All<UI_HitFeedback>().Select(hit => hit.Node.GetBelow<Counter>()!)
            .Where(number => number.Text is "12\u00A0345").Select(number => number.ScreenRect).ToList();
        Assert.Equal(Hits, numbers.Count);
        Assert.All(numbers, number => Assert.True(number.Min.X >= 0 && number.Max.X <= Screen.Width));
        // A line is taller than its digits.
        var digits = numbers.ConvertAll(number => number.Grow(-number.Height / 6));
        Assert.All(digits, one => Assert.Single(digits, one.Overlaps));
    }

    [Fact]
    public void The_size_of_a_number_tells_a_scratch_a_blow_and_the_largest_blow_apart()
    {
        StartFight();
        foreach (int part in (int[])[50, 10, 2])
            Events.characterTakesDamage.Invoke(new(Hero, Hero.currentTarget!, Hero.maxHealth / part, false, 0, 0, 1, 1));
        var heights = Find.All<UI_HitFeedback>().ConvertAll(hit => hit.Node.GetBelow<Counter>()!.ScreenRect.Height).Order().ToList();
        Assert.Equal(3, heights.Count);
        Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.InRange(pair.Second / pair.First, 1.4f, 2));
    }

    List<T> Heard<T>(CoreEvent<T> raised)
    {
        List<T> payloads = [];
        raised.AddListener(payloads.Add, this);
        return payloads;
    }

    static List<string> TextsOf(Node node) =>
        [.. node.AllBelow<Graphic>().Select(graphic => (graphic as Label)?.Text ?? (graphic as Counter)?.Text.ToString()).OfType<string>()];

    void Hold(RectNode node, float seconds) =>
        game.Run.Drag(node.ScreenRect.Center, node.ScreenRect.Center, (int)(seconds / game.Run.FrameSeconds));

    /// <summary>The pointer is on its way to something else before it is let go.</summary>
    void TapInHaste(RectNode node) => game.Run.Drag(node.ScreenRect.Center, Screen.Size / 2, frames: 5);

    /// <summary>The server discards whatever else the player sends for the same tick, and tells nobody.</summary>
    static void UseUpThisTicksInputs()
    {
        const int MostInputsInATick = 16, NoCommand = 0;
        for (int input = 0; input < MostInputsInATick; input++) Events.playerWantsToSendSimpleCommand.Invoke(NoCommand);
    }

    void StartFight()
    {
        game.Tap("Ready");
        game.Until(() => Panel.panelOpened);
        game.Run.Run(0.5f);
    }
}
