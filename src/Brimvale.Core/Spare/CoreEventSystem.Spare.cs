using System.Reflection;

namespace KYR.Core;

public abstract partial class CoreEventSystem
{
    /// <summary>Subscribes a method to the catalogue's event of that name. A failure is logged and gives false.</summary>
    public bool Register(string gameEventName, object target, MethodInfo? call)
    {
        try
        {
            new CoreEventReflectionHelper(gameEventName, Catalogue)
                .AddListener(target, call ?? throw new ArgumentException("The method to call is gone."));
            return true;
        }
        catch (Exception failure) when (failure is ArgumentException or InvalidOperationException)
        {
            CoreDebug.LogError(failure.Message);
            CoreDebug.LogError($"Game Event Name {gameEventName}");
            return false;
        }
    }

    public void Destroy()
    {
        foreach (var owner in subscriptions.Keys.ToArray()) UnregisterFromAllEvents(owner);
    }
}
