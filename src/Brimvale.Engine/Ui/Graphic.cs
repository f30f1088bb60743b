namespace Brimvale.Engine.Ui;

/// <summary>A rectangle that shows something.</summary>
public abstract class Graphic : RectNode
{
    /// <summary>Multiplied into its own colours, not into its children's.</summary>
    public Color Tint { get; set; } = Color.White;
}
