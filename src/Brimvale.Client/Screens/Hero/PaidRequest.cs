namespace BV.UI;

/// <summary>
/// What a pop-up asks of the model for a price. A double click pays once, and only a change that has come is told as a success.
/// </summary>
/// <param name="place">Where a failure is told.</param>
sealed class PaidRequest(Component popup, RectNode place)
{
    /// <summary>By then the player has seen that another price stands under the pointer.</summary>
    const float DeafSeconds = 0.6f;

    bool pending;
    Action? succeeded;
    float deafUntil;

    public void Make(Action request, Action? succeeded = null)
    {
        if (pending || Time.RealNow < deafUntil) return;
        pending = true;
        this.succeeded = succeeded;
        request();
        popup.StartRoutine(Await());
    }

    /// <summary>To be called at the event that tells of the change, whoever has asked for that.</summary>
    public void Succeed()
    {
        if (!pending) return;
        pending = false;
        deafUntil = Time.RealNow + DeafSeconds;
        succeeded?.Invoke();
    }

    /// <summary>A request that ends without its event has been refused.</summary>
    IEnumerator Await()
    {
        while (pending && BVCharacterController.Instance.IsBusy) yield return null;
        if (!pending) yield break;
        pending = false;
        place.Refuse("The upgrade failed. Nothing has been paid.");
    }
}
