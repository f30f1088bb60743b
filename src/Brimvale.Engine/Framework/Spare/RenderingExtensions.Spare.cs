/*
 * Answers whether an animator has a named parameter by asking HasParameter.
 */
using Brimvale.Engine.Animation;

namespace KYR;

public static partial class AnimatorExtensions
{
    public static bool HasProperty(this Animator animator, string name) => animator.HasParameter(name);
}
