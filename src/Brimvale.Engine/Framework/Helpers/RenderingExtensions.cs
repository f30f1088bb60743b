using Brimvale.Engine.Animation;

namespace KYR;

public static partial class AnimatorExtensions
{
    // An animator ignores the triggers that it lacks.
    public static void QuietSetTrigger(this Animator animator, string name) => animator.SetTrigger(name);
    public static void QuietResetTrigger(this Animator animator, string name) => animator.ResetTrigger(name);
}
