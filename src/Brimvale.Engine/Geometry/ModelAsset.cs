namespace Brimvale.Engine.Geometry;

/// <summary>
/// A model that is made on a worker thread when it is first wanted: no frame waits for it, and a run without a window never makes it.
/// </summary>
public sealed class ModelAsset(Func<Model> make)
{
    readonly Lazy<Task<Model>> making = new(() => Workers.Run(make));

    public Task<Model> Load() => making.Value;
}
