namespace KYR;

public abstract partial class BaseWindow
{
    /// <summary>Hides it at once. No flag changes and no hook runs.</summary>
    public virtual void ForceClose()
    {
        SetTrigger(WindowTrigger.forceClose);
        Node.Active = false;
    }

    public void SetAnimSpeed(float speed) => animator?.speed = speed;
}
