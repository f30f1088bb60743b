/*
 * Recolours the field's text by giving its label a new style.
 */
namespace Brimvale.Engine.Ui;

public partial class TextField
{
    public Color TextColor
    {
        get => label.Style.Color;
        set => label.Style = label.Style.Colored(value);
    }
}
