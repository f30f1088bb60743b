namespace BV;

public sealed partial class CharacterBehaviour
{
    public void SetAnimatorFloat(string id, float value) => animator?.SetFloat(id, value);

    /// <summary>A routine: sets the trigger in every frame for that many milliseconds.</summary>
    public IEnumerator ForceAnimatorTrigger(string id, int delay)
    {
        for (var wait = new WaitForMilliseconds(delay); wait.KeepWaiting;)
        {
            SetAnimatorTrigger(id);
            yield return null;
        }
    }

    /// <summary>A routine: destroys the view after that many seconds.</summary>
    public IEnumerator SelfDestroy(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        Node.Destroy();
    }
}
