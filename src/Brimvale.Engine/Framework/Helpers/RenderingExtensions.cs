using Brimvale.Engine.Animation;

namespace KYR;

public static class AnimatorExtensions
{
    public static bool HasProperty(this Animator animator, string name) => animator.HasParameter(name);

    // An animator ignores the triggers that it lacks.
    public static void QuietSetTrigger(this Animator animator, string name) => animator.SetTrigger(name);
    public static void QuietResetTrigger(this Animator animator, string name) => animator.ResetTrigger(name);
}
