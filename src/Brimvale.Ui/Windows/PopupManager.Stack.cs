namespace KYR;

public static partial class PopupManager
{
    /// <summary>From the bottom to the top.</summary>
    static readonly List<PopupBaseWindow> Stack = [];
    static UI_Blocker? blocker;

    /// <summary>The pop-up that the keys are meant for.</summary>
    public static PopupBaseWindow? Top => Stack.FindLast(static window => window is not UI_Blocker && window.Exists());

    /// <summary>The lowest of exactly that type.</summary>
    public static T? GetFromStack<T>() where T : PopupBaseWindow => (T?)Stack.Find(static window => window.GetType() == typeof(T));

    public static void AddOnStack(PopupBaseWindow window)
    {
        if (!IsPlaying) return;
        if (window.usesBlocker && GetBlocker() is { } shield)
        {
            shield.Open();
            shield.SetColor(window.blockerColor);
        }
        if (!Stack.Contains(window)) Stack.Add(window);
        PutOnTopOfStack(window);
        if (window.isFullScreen) Stack.ForEach(other => other.SetVisible(other == window && other.IsVisible()));
    }

    public static void RemoveFromStack(PopupBaseWindow window)
    {
        if (!IsPlaying || window is UI_Blocker) return;
        if (window.Exists() && Top != window) EngineLog.Info($"Removing window {window.Node.Name} that is not on top of the stack");
        int index = Stack.IndexOf(window);

        // Only a pop-up above the one that leaves can keep the blocker.
        int served = Stack.FindLastIndex(entry => entry == window || entry.usesBlocker || entry.isFullScreen);
        var keeper = served > index && Stack[served].usesBlocker ? Stack[served] : null;
        if (keeper is not null)
        {
            var entries = Stack.Select(static (entry, i) => $"\n{i}:{entry.Node.Name} #{entry.Node.SiblingIndex}");
            EngineLog.Info($"Closing {window.Node.Name}...\nStack:{string.Concat(entries)}\nBlocker Index {served}");
        }

        for (int below = index - 1; below >= 0; below--)
        {
            Stack[below].SetVisible(true);
            if (Stack[below].isFullScreen) break;
        }
        Stack.Remove(window);
        Stack.RemoveAll(static entry => entry is UI_Blocker);

        if (!blocker.Exists()) return;
        if (keeper is not null)
        {
            int place = keeper.Node.SiblingIndex;
            SetBlockerSiblingIndex(blocker.Node.SiblingIndex < place ? place - 1 : place);
            Stack.Insert(Math.Min(served, Stack.Count), blocker);
        }
        else if (blocker.IsShown) blocker.Close();
    }

    public static void PutOnTopOfStack(PopupBaseWindow window)
    {
        if (!Stack.Remove(window)) return;
        Stack.Add(window);
        window.Node.SiblingIndex = int.MaxValue;
    }

    public static void SetUnblocableWindowsOnTop()
    {
        foreach (var window in Stack.SkipLast(1).Where(window => window.UnBlocable).ToList()) PutOnTopOfStack(window);
    }

    /// <summary>Null: there is no canvas.</summary>
    public static UI_Blocker? GetBlocker() => blocker.Exists()
        ? blocker
        : blocker = FindMainCanvas() is { } canvas ? Create(() => new UI_Blocker(), canvas) : null;

    public static void SetBlockerSiblingIndex(int index) => blocker?.Node.SiblingIndex = index;

    /// <summary>From the top down, as far as the back key would lead.</summary>
    /// <returns>The first that it would not close.</returns>
    public static PopupBaseWindow? CloseAll()
    {
        var open = Stack.AsEnumerable().Reverse().Where(static window => window is not UI_Blocker).ToList();
        var staying = open.Find(static window => !window.closeOnBackButton);
        foreach (var window in open.TakeWhile(window => window != staying)) window.Close();
        return staying;
    }
}
