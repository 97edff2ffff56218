using Anvil;

namespace WrynFramework;

public static class AnimatorHelper
{
    /// <summary>The clip's length in seconds; 0 when there is none of that name.</summary>
    public static float GetAnimatorLength(Animator animator, string name) => animator.Find(name)?.Length ?? 0;
}
