using Brimvale.Engine.Rendering;
using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>Keeps each of its components enabled only while no other of that type is in the active tree.</summary>
public sealed class FallbackComponent : Component
{
    public Component?[] componentsToManage { get; set; } = [];

    protected override void Step()
    {
        foreach (var fallback in componentsToManage)
        {
            if (!fallback.Exists()) continue;
            var type = fallback.GetType();
            var others = Find.All<Component>().Count(found => found != fallback && type.IsInstanceOfType(found));
            if (fallback.Enabled == (others == 0)) continue;
            fallback.Enabled = others == 0;
            EngineLog.Info(others > 0
                ? $"<b>Found {others} {type.Name}</b>"
                : $"<b>No {type.Name} found, activating fallback {fallback}</b>");
        }
    }
}

public sealed class AutoDeactivation : Component
{
    protected override void OnCreate() => Node.Active = false;
}

/// <summary>Lets its node live only on the listed platforms, or with <see cref="activate"/> off, everywhere but there.</summary>
public sealed class PlatformActivation : Component
{
    public PlatformID[] platforms { get; set; } = [];
    public bool activate { get; set; }

    protected override void OnCreate() => Node.Active = platforms.Contains(Platform.Id) == activate;
}

/// <summary>How much the authoring tools show.</summary>
public static class KYREditorMode
{
    public enum Mode { Simplified = 0, LevelDesign = 16, Complete = 128 }

    static KYREditorMode() => FrameLoop.Resetting += () => selected = Mode.Complete;

    public static Mode selected { get; set; } = Mode.Complete;
}

/// <summary>Assets of one folder, by index.</summary>
public sealed class FolderContent
{
    public string[]? names;
    public string path = "";

    public int Count => names?.Length ?? 0;

    public T? Load<T>(int index) where T : class => Assets.Load<T>($"{path}/{(names ?? [])[index]}");
}

/// <summary>A node by its name or path, looked for until it is found.</summary>
public sealed class GameObjectByPath
{
    public string gameobjectName = "";

    Node? found;

    public Node? Get() => found.Exists() ? found : found = gameobjectName == "" ? null : Find.Named(gameobjectName);

    public void Set(Node? go)
    {
        if (go.Exists())
        {
            found = go;
            gameobjectName = go.Name;
        }
    }

    public bool IsValid() => gameobjectName == "" || Get() is not null;
}

/// <summary>Settings for colouring a grey picture, kept for the authoring tools.</summary>
public sealed class Colorizer
{
    public Picture? grayScale, colorized;
    public Material? baseMaterial, comparisonMaterial, colorizeMaterial;
    public Color color;
}
