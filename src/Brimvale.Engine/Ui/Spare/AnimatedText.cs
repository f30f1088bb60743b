/*
 * Types out a label by tweening VisibleCharacters up from 0, on enabling or on request.
 */
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>Lets its label type itself out.</summary>
public sealed class AnimatedText : Component
{
    public event Action? OnStartAnimation, OnFinishedAnimation;

    public bool animatedOnEnable { get; init; } = true;

    /// <summary>Milliseconds of game time.</summary>
    public int timePerCharacter { get; init; } = 1;

    public void StartAnimation()
    {
        OnStartAnimation?.Invoke();
        var label = (Label)Node;
        int length = label.CharacterCount;
        label.VisibleCharacters = 0;
        // 50 characters at 20 ms take 50 * 20 / 1000 = 1 second. The last step lifts the limit
        // altogether, so text that has grown since the count was taken still shows whole.
        Tween.Run(this, nameof(StartAnimation), length * timePerCharacter / 1000f,
                t => label.VisibleCharacters = t < 1 ? (int)(t * length) : int.MaxValue)
            .Eased(Ease.Linear).Then(() => OnFinishedAnimation?.Invoke());
    }

    protected override void OnEnable()
    {
        if (animatedOnEnable) StartAnimation();
    }

    protected override void OnDisable() => this.KillTweens();
}
