namespace BV.UI;

public sealed partial class CharacterCreation
{
    /// <param name="triggerName">Such as "victory", for which he cheers.</param>
    public void SetTriggerCharacterAnimation(string triggerName) =>
        currentCharacter?.Node.Get<CharacterBehaviour>()?.SetAnimatorTrigger(triggerName);

    /// <summary>Leaves the turntable empty until a hero is shown again; what was chosen stays.</summary>
    public void DestroyCharacterAppearance() => hero.Destroy();
}
