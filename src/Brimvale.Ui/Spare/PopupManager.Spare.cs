namespace KYR;

public static partial class PopupManager
{
    public static void DestroyBlocker() => blocker?.Node.Destroy();

    /// <summary>Reusable pop-ups are left as they are.</summary>
    public static void Clear()
    {
        var doomed = Stack.FindAll(window => !window.reuseWindow);
        Stack.Clear();
        DestroyBlocker();
        doomed.ForEach(window => window.Node.Destroy());
    }

    static partial void DefineTexts() => Localization.Define();
}
