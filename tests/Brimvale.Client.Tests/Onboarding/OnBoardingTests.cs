using System.Numerics;
using Brimvale.Client.Onboarding;
using Brimvale.Client.Startup;
using Brimvale.Online;
using HUD;
using static Brimvale.Online.OnBoardingPhases;

namespace Brimvale.Client.Tests.Onboarding;

/// <summary>The way of somebody who has never played, by taps.</summary>
public sealed class OnBoardingTests : IDisposable
{
    /// <summary>Everything that analytics hears of a whole run, in order.</summary>
    static readonly string[] AllSteps =
    [
        "start_phase_IntroSlides", "slide_0", "slide_1", "slide_2", "slide_3",
        "start_phase_CombatWizard", "00_welcome_wizard", "10_automove_instructions", "20_wizard_first_spell", "30_wizard_second_spell",
        "start_phase_CombatCook", "40_welcome_cook", "50_cook_first_spell", "60_changing_target_instructions", "70_cook_second_spell",
        "start_phase_CombatKnight", "80_welcome_knight", "90_potions_instruction", "100_knight_first_spell",
        "110_enemies_carousel_instructions", "120_knight_second_spell",
        "start_phase_ProfileCreation", "130_NameChoice", "140_OnlineCreation", "150_ProfileCreated",
    ];

    readonly Scratch scratch = new();
    readonly List<string> steps = [];

    public void Dispose() => scratch.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_newcomer_learns_all_and_makes_his_hero_however_slowly_or_wildly_he_clicks(bool wildly)
    {
        using var game = Launch();
        game.Tap("Accept");
        Listen(game);
        var chance = new Random(7);
        var lowest = 1f;
        var smallest = 1f;
        for (var frame = 0; !steps.Contains("start_phase_ProfileCreation"); frame++)
        {
            Assert.True(Time.Now < 900, $"Stuck after {steps.LastOrDefault()}");
            if (wildly && frame % 400 == 0) Screen.Resize(chance.Next(540, 1920), chance.Next(900, 1280));
            if (wildly && RunState.CurrentlyInOnBoarding && frame % 7 == 0)
                game.Run.Tap(new(chance.Next(Screen.Width), chance.Next(Screen.Height)));
            else if (Newcomer.Wanted is { } wanted && frame % (wildly ? 5 : 600) == 0) game.Tap(wanted);
            else game.Until(() => true);
            game.Run.Step();
            foreach (var hero in RunningGame.World.Heroes.Where(hero => hero?.maxHealth > 0))
                lowest = MathF.Min(lowest, (float)hero.health / hero.maxHealth);
            if (RunningGame.IsFighting && GameCamera.Instance is { } camera && Player.Instance?.myCharacterBehaviour is { } own)
                smallest = MathF.Min(smallest, (camera.WorldToScreenPoint(own.GetHeadPosition())
                    - camera.WorldToScreenPoint(own.GetFeetPosition())).Y / Screen.Height);
        }
        Assert.True(lowest > 0.25f, $"A hero was down to {lowest:P0}.");
        Assert.True(wildly || smallest > 0.12f, $"The player's hero was only {smallest:P0} of the picture high.");

        game.Tap("Cook");
        game.Tap("Surprise");
        var look = GameJson.Write(Find.First<ProfileCreation>()!.Look);
        game.Tap("Next");
        Find.First<TextField>()!.Text = "<b>שרה";
        game.Tap("Create");
        game.Until(() => RunningGame.IsInMenu);
        Assert.Equal(AllSteps, steps);
        Assert.Equal(OnBoardingPhase_Completed, GetPlayerOnBoardingPhase());
        Assert.False(RunState.CurrentlyInOnBoarding);
        Assert.Equal(("<b>שרה", CareerType.Cook), (RunningGame.Hero!.Name, RunningGame.Hero.CurrentActiveCareerType));
        Assert.Equal(look, GameJson.Write(BVCharacterController.Instance.GetCharacterCusto()));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_is_to_be_chosen_by_his_face_can_be_clicked_himself()
    {
        using var game = Launch();
        game.Tap("Accept");
        Listen(game);
        while (!steps.Contains("50_cook_first_spell"))
        {
            if (Newcomer.Wanted is { } wanted) game.Tap(wanted);
            game.Run.Step();
        }
        game.Until(() => Newcomer.Wanted is not null && !Newcomer.IsStillToBeTold);
        game.Run.Run(0.5f);
        var wizard = CharacterBehaviour.FindCharacterBehaviourFromCharacter(RunningGame.World.Heroes[(int)CareerType.Wizard])!;
        game.Run.Tap(UI_MainCanvas.SceneCamera!.WorldToScreenPoint(wizard.Place.Position + Vector3.UnitY / 2).AsVector2());
        game.Until(() => steps[^1] == "60_changing_target_instructions");
    }

    [Theory]
    [InlineData("IntroSlides", "start_phase_IntroSlides")]
    [InlineData("no phase", "start_phase_IntroSlides")]
    [InlineData("CombatKnight", "start_phase_CombatWizard")]
    [InlineData("CombatEnding", "start_phase_ProfileCreation")]
    [InlineData("Completed", "start_phase_ProfileCreation")]
    public void A_game_that_was_ended_in_the_middle_resumes_there(string phase, string first)
    {
        using var game = Launch(phase);
        Listen(game);
        game.Until(() => steps.Count > 0);
        Assert.Equal(first, steps[0]);
    }

    [Theory]
    [InlineData(OnBoardingPhase_Completed, "0123456789abcdef", true)]
    [InlineData(OnBoardingPhase_Completed, "offline", false)]
    [InlineData(OnBoardingPhase_ProfileCreation, "0123456789abcdef", false)]
    public void Who_has_a_hero_on_a_server_and_enters_alone_reads_where_he_is(string phase, string place, bool isTold)
    {
        Directory.CreateDirectory(scratch["home/heroes"]);
        File.WriteAllText(scratch["home/heroes/own"], "");
        File.WriteAllText(scratch[$"home/heroes/{place}"], "");
        using var game = Launch(phase);
        game.Until(() => Find.First<ProfileCreation>() is not null);
        game.Pass(1);
        Assert.Equal(isTold, PopupManager.Top is not null);
    }

    [Fact]
    public void Who_loses_the_server_while_it_makes_his_hero_finds_him_or_all_his_choices()
    {
        using var game = Launch(OnBoardingPhase_ProfileCreation);
        game.Until(() => Find.First<ProfileCreation>() is not null);
        ProfileCreation.TellOfFailure();
        game.Tap("Ok", "Wizard", "Surprise");
        var look = GameJson.Write(Find.First<ProfileCreation>()!.Look);
        RectNode? create = null;
        Assert.Equal(look, GameJson.Write(BVCharacterController.FirstLook.Value));
        game.Tap("Next");
        foreach (var (name, valid) in new[] { ("", false), ("   ", false), (new string('x', 20), false), ("سارة", true), ("Rowan", true) })
        {
            Find.First<TextField>()!.Text = name;
            create = (RectNode)Find.Named("Create")!;
            Assert.Equal(valid, create.IsInteractable);
        }
        game.Tap("Create");
        game.Pass(0.5f);
        foreach (var session in Stepping.Await(() => LocalServer.Start()).Scenes.Sessions) session.Close("Dropped");
        game.Tap("Try again");
        game.Until(() => Find.First<ProfileCreation>() is null);

        game.Until(() =>
        {
            // The failed creation may have been noticed before the loss. Then he is told of both.
            if ((Find.Named("Try again") ?? Find.Named("Ok")) is RectNode { IsInteractable: true } button) game.Tap(button);
            return RunningGame.IsInMenu || (Find.First<ProfileCreation>() is not null && PopupManager.Top is null);
        });
        if (!RunningGame.IsInMenu)
        {
            game.Tap("Next");
            Assert.Equal(("Rowan", look), (Find.First<TextField>()!.Text, GameJson.Write(Find.First<ProfileCreation>()!.Look)));
            game.Tap("Create");
            game.Until(() => RunningGame.IsInMenu);
        }
        Assert.Equal(("Rowan", CareerType.Wizard), (RunningGame.Hero!.Name, RunningGame.Hero.CurrentActiveCareerType));
    }

    RunningGame Launch(string? phase = null) => new(() =>
    {
        if (phase is not null)
        {
            GameLoader.gdprSigned = true;
            SetPlayerOnBoardingPhase(phase);
        }
        Install.Launch(scratch["home"], server: null);
    });

    void Listen(RunningGame game)
    {
        game.Until(() => SingletonBVAPI.IsReady);
        var witness = new Node();
        witness.MakePersistent();
        witness.Listen(SingletonBVAPI.Events.onFTUEStep, steps.Add);
    }
}
