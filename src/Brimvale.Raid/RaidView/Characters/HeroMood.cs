namespace BV;

/// <summary>Lets a hero's face follow the raid.</summary>
sealed class HeroMood(CharacterBehaviour view, CharacterExpressionBehaviour face) : Component
{
    static readonly FacialExpressionScriptable Calm = FacialExpressionScriptable.Named("neutral");
    static readonly FacialExpressionScriptable Fighting = FacialExpressionScriptable.Named("determined");
    static readonly FacialExpressionScriptable Fallen = FacialExpressionScriptable.Named("fainted"),
        Glad = FacialExpressionScriptable.Named("happy");

    protected override void Step()
    {
        if (view.myCharacter is not { Allocated: true } hero) return;
        var mood = view.animator?.StateOf(CharacterAnimations.FateLayer) == CharacterAnimations.Cheering ? Glad
            : hero.isDead ? Fallen
            : hero.api.gameScheduler.phase == GameScheduler.Phase.Combat ? Fighting
            : Calm;
        if (mood == face.GetCurrentFacialExpression()) return;
        // Blinking would open the eyes of the fallen.
        face.SetEyesBlink(mood != Fallen);
        face.SetFacialExpression(mood, smoothtransition: true);
    }
}
