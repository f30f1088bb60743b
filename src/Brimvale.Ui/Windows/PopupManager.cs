using BV.UI;

namespace KYR;

/// <summary>Opens pop-ups and keeps their stack. A pop-up's template is a function that makes it.</summary>
public static partial class PopupManager
{
    public const string MainCanvasName = "MainCanvas";

    static PopupManager() => FrameLoop.Resetting += () =>
    {
        Stack.Clear();
        blocker = null;
        openingFade = null;
        closingFade = null;
    };

    /// <summary>While the game quits nothing is made, stacked or unstacked.</summary>
    public static bool IsPlaying => !FrameLoop.IsQuitting;

    /// <summary>What pop-ups need in every scene: keys, texts, looks, toasts. It outlives the scenes; a second call does nothing.</summary>
    public static void Build()
    {
        if (EscapeInputCheck.Exists) return;
        DefineTexts();
        DisplayAssets.Define();
        MetaGameCamera.Create();
        var node = new Node(nameof(PopupManager));
        node.MakePersistent();
        node.Attach<EscapeInputCheck>();
        node.Attach<EnterInputCheck>();
        Platform.Toaster = node.Add(new Toasts());
    }

    /// <summary>The canvas that the current scene's pop-ups open on, and their curtain.</summary>
    public static Canvas BuildMainCanvas()
    {
        BuildCurtain();
        var canvas = new Canvas(MainCanvasName) { Tag = MainCanvasName };
        MetaGameCamera.Instance?.SetCanvasWorldCamera(canvas);
        return canvas;
    }

    /// <inheritdoc cref="PopWindow{T}(Func{T}, bool, Canvas?, string?)"/>
    public static T? PopWindow<T>(bool strictTypeReuse = false) where T : BaseWindow, new() => PopWindow(() => new T(), strictTypeReuse);

    /// <summary>Opens a pop-up on top of all others. It is drawn from the next frame on, so the caller can still fill it.</summary>
    /// <param name="strictTypeReuse">A kept window serves only if it is a <typeparamref name="T"/> itself, not of a subclass.</param>
    /// <returns>Null: there is no canvas, or the game quits.</returns>
    public static T? PopWindow<T>(Func<T> popupTemplate, bool strictTypeReuse = false, Canvas? wantedCanvas = null, string? renameTo = null)
        where T : BaseWindow
    {
        if (!IsPlaying || (wantedCanvas ?? FindMainCanvas()) is not { } canvas) return null;
        var window = Reuse<T>(canvas, strictTypeReuse) ?? Create(popupTemplate, canvas);
        if (window is PopupBaseWindow { usesLoadingScreen: true }) ShowLoadingScreen();
        if (!string.IsNullOrEmpty(renameTo)) window.Node.Name = renameTo;
        window.Node.SiblingIndex = int.MaxValue;
        window.OpenThenEnableCanvasAtNextFrame();
        UiSystem.Current.IgnoreNextFramesPress();
        return window;
    }

    public static Canvas? FindMainCanvas() => FindCanvasWithName(MainCanvasName, searchByTag: true);

    /// <summary>Where there is none of that name, any that is shown will do.</summary>
    public static Canvas? FindCanvasWithName(string name, bool searchByTag)
    {
        if (((searchByTag ? Find.Tagged(name) : null) ?? Find.Named(name))?.GetBelow<Canvas>() is { } canvas) return canvas;
        EngineLog.Warning($"Failed to find canvas{name}");
        return Find.All<Canvas>().Find(any => any.Enabled);
    }

    static partial void DefineTexts();

    static T? Reuse<T>(Canvas canvas, bool strictTypeReuse) where T : BaseWindow
    {
        var kept = Find.All<T>(includeInactive: true).Find(window => window.reuseWindow
            && (!strictTypeReuse || window.GetType() == typeof(T)) && window.Node.IsInside(HomeOf(window, canvas)));
        if (kept?.Node.Active == true) EngineLog.Warning($"Reusing an already active Popup ({kept.Node.Name}).");
        kept?.myCanvas.Hidden().Fill();
        return kept;
    }

    /// <summary>It stays hidden until it opens, so it is enabled once for each opening and keeps what its constructor listens to.</summary>
    static T Create<T>(Func<T> template, Canvas canvas) where T : BaseWindow => Templates.Instantiate(() =>
    {
        var window = template();
        return HomeOf(window, canvas).Add(window.myCanvas.Hidden()).Get<T>() ?? window.myCanvas.Attach(window);
    });

    static Canvas HomeOf(BaseWindow window, Canvas usual) => window.overrideParentCanvas is { Length: > 0 } name
        ? (usual.Child(name) ?? Find.Named(name))?.GetBelow<Canvas>()
            ?? throw new InvalidOperationException($"{window.GetType().Name} wants to live on \"{name}\", and there is no such canvas.")
        : usual;
}
