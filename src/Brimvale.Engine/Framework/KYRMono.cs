using System.Collections;

namespace KYR;

/// <summary>The base of the game's components: its start is a routine, which may wait.</summary>
public partial class KYRMono : Component
{
    public virtual IEnumerator Init()
    {
        yield break;
    }

    /// <summary>A check of the component's settings, for tools.</summary>
    public virtual void SanityCheck() { }

    protected override void OnStart() => StartRoutine(Init());
}
