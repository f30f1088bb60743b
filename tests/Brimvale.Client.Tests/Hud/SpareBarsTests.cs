using HUD;
using HUD.Spare;

namespace Brimvale.Client.Tests.Hud;

public sealed class SpareBarsTests
{
    static Character Hero => Player.Instance!.myCharacter!;

    [Fact]
    public void Bars_leave_with_the_fallen_return_with_the_risen_and_have_their_character_aimed_at()
    {
        using var game = new RunningGame();
        SecondLayout.IsChosen = true;
        LocalRaids.Launch(new(CareerType.Wizard, Packaged.Gates[3]));
        game.Until(() => RunningGame.IsFighting);
        var friend = RunningGame.World.Heroes.First(hero => hero != Hero);
        Assert.Equal(2, BarsOf(friend));

        friend.SacrificeHealth(friend.maxHealth * 2, canKill: true);
        game.Run.Run(1.1f);
        Assert.Equal(0, BarsOf(friend));
        friend.ResurectCharacter();
        Assert.Equal(2, BarsOf(friend));

        game.Run.Run(0.5f);
        var middle = Screen.Size.X / 2;
        var bar = Find.All<UI_CarouselLifebar>().Where(bar => bar.myCharacter != Hero.currentTarget)
            .MinBy(bar => MathF.Abs(bar.rectTransform.Position.X - middle))!;
        game.Tap(bar.rectTransform);
        game.Until(() => Hero.currentTarget == bar.myCharacter, 2);
        game.Run.Run(0.5f);
        Assert.Equal(middle, bar.rectTransform.Position.X, 1f);
        Assert.Empty(game.Errors);

        static int BarsOf(Character character) => Find.All<UI_Lifebar>().Count(bar => bar.myCharacter == character);
    }
}
