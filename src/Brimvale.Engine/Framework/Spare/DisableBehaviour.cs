using Brimvale.Engine.Animation;

namespace KYR;

/// <summary>For a state's <see cref="AnimatorState.OnEnter"/>: hides the animator's node.</summary>
public static class DisableBehaviour
{
    public static void OnStateEnter(Animator animator) => animator.Node.Active = false;
}
