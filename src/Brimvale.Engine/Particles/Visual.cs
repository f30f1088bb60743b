using Brimvale.Engine.Rendering;

namespace Brimvale.Engine.Particles;

/// <summary>Later layers cover earlier ones; within a layer, younger visuals cover older ones.</summary>
public enum VisualLayer { Ground, Air, Front }

/// <summary>Anything that is made of stamps.</summary>
public abstract class Visual : Component
{
    /// <summary>Read when the visual is enabled.</summary>
    public VisualLayer Layer { get; init; } = VisualLayer.Air;

    /// <summary>
    /// Added to a factor of 1 on the lights of its stage: a gloom below 0, a flash above. It costs no pixel, and stamps keep their colours.
    /// </summary>
    public virtual Vector3 Tint => default;

    /// <summary>Called for each camera, and not at all without a window: it must change nothing.</summary>
    public abstract void Draw(EffectBatch batch);

    /// <summary>The same, before any visual's <see cref="Draw"/>: for one that has both a mark on the ground and things above it.</summary>
    public virtual void DrawOnGround(EffectBatch batch) { }

    protected override void OnEnable()
    {
        var visuals = FrameLoop.Use<RenderSystem>().Visuals;
        int index = visuals.Count;
        while (index > 0 && visuals[index - 1].Layer > Layer) index--;
        visuals.Insert(index, this);
    }

    protected override void OnDisable() => FrameLoop.Use<RenderSystem>().Visuals.Remove(this);
}

/// <summary>A visual that is only a function, mostly of time: fires, motes, light shafts.</summary>
public sealed class Drawing(Action<EffectBatch> draw) : Visual
{
    public override void Draw(EffectBatch batch) => draw(batch);
}
