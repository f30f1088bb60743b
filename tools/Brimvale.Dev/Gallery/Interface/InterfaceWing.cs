/*
 * Lists exhibits that each start from a new Canvas. Three set a pop-up over a backdrop or a
 * dimmer; the rest pass the column made by Sheet to a method of KitSheets or WidgetSheets, which
 * fills it.
 */
using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;

namespace Brimvale.Dev.Gallery.Interface;

public sealed class InterfaceWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("ui-popup", _ => new Canvas().With(new Image(Backdrops.Valley).FillWindow(), new SamplePopup())),
        new("ui-popup-short", _ => new Canvas().With(Widgets.Dimmer(), KitSheets.ShortPopup())),
        new("ui-popup-long", _ => new Canvas().With(Widgets.Dimmer(), KitSheets.LongPopup())),
        new("ui-kit", _ => KitSheets.Pieces(Sheet())),
        new("ui-controls", _ => WidgetSheets.Controls(Sheet())),
        new("ui-pictures", _ => WidgetSheets.Pictures(Sheet())),
        new("ui-texts", _ => WidgetSheets.TextStyles(Sheet())),
        new("ui-icons", arguments => WidgetSheets.AllIcons(Sheet(), arguments.Text("only") ?? "*")) { Size = (1080, 1920) },
    ];

    /// <summary>
    /// Returns the inner column, which already hangs in the canvas through its scroll view.
    /// Whatever the caller adds later can therefore grow taller than the window.
    /// </summary>
    static Column Sheet()
    {
        var canvas = new Canvas().With(new Image(Picture.Solid) { Tint = Theme.Night.Base }.FillWindow());
        var column = new Column(28) { Padding = new(48), Alignment = Point.Top };
        canvas.Add(new ScrollView(Axis.Vertical, column).WithScrollBar());
        return column;
    }
}
