using Brimvale.Client.Developer;

namespace KYR;

// What the menu looks like. The controls are as large on every screen, so that a mouse finds them in a small window too.
public partial class BaseCheatManager
{
    const float PixelsPerInch = 96, UnitsPerInch = 240, ScaleStep = 0.05f;

    readonly SavedFloat menuScale = new("CheatMenuScale", 1);

    Canvas? canvas;
    RectNode sheet = null!, messageGround = null!;
    ImmediateGui menu = null!, messages = null!;
    CheatCategory? currentCategory;

    static Vector2 ItemSize => CheatSettings.Instance!.menuItemSizeInInch * UnitsPerInch;

    void BuildCanvas()
    {
        var menuRow = new Row(Gap.Tight / 2) { Padding = new(Gap.Usual), Alignment = Point.TopLeft };
        var messageColumn = new Column { Padding = new(Gap.Usual), Alignment = Point.BottomLeft };
        canvas = new Canvas("CheatMenu") { SortingLayer = CanvasLayer.Overlay, Order = 1, CoversWindow = true };
        Node.Add(canvas);
        sheet = canvas.Add(new Image(Picture.Solid) { Tint = Theme.Ink.WithAlpha(0.8f), BlocksTouches = true }.Fill());
        sheet.Add(new ScrollView(Axis.Vertical, menuRow)).WithScrollBar();
        messageGround = canvas.Add(new Column()).Strip(Point.Bottom, 0).On(Picture.Solid, Color.Black.WithAlpha(0.5f)).With(messageColumn);
        messageGround.Fit = Fit.Height;
        menu = new(menuRow);
        messages = new(messageColumn);
    }

    void DrawAll()
    {
        var current = CheatMessages.Current.ToArray();
        messageGround.Active = current.Length > 0;
        messages.Draw(() => Array.ForEach(current, message => messages.Label(message, canvas!.Size.X - 2 * Gap.Usual)));
        sheet.Active = Show || builder is not null;
        if (!sheet.Active || !CheatSettings.HasAsset) return;

        PlaceView();
        menu.Draw(() =>
        {
            if (builder is not null) menu.Column(DrawPrompt);
            else
            {
                menu.Column(DrawCategories);
                if (Show && currentCategory is { } open) menu.Column(() => DrawCheats(open));
            }
        });
    }

    /// <summary>Its units are those of an inch; the sheet's are the window's.</summary>
    void PlaceView()
    {
        var view = (RectNode)sheet.Children[0];
        var corner = CheatSettings.Instance!.menuItemPosInInch / UiScale.Factor;
        view.Scale = new(menuScale * PixelsPerInch / UnitsPerInch / UiScale.Factor);
        view.Pivot = Point.TopLeft;
        view.AnchorMin = Point.TopLeft;
        view.AnchorMax = Point.TopLeft;
        view.AnchoredPosition = corner with { Y = -corner.Y };
        view.SizeDelta = (sheet.Size - corner) / view.Scale;
    }

    void DrawPrompt()
    {
        if (!builder!.GatherParametersForCall(menu, ItemSize)) return;
        if (builder.HasRun) lastBuilder = builder;
        builder = null;
    }

    void DrawCategories()
    {
        foreach (var category in CategoryValues.Where(ShouldShowCategory))
        {
            var isOpen = category == currentCategory;
            if (menu.Button($"{category}", ItemSize, isOpen ? Theme.Go : Theme.Night)) currentCategory = isOpen ? null : category;
        }
        if (menu.Button("Close Menu", ItemSize, Theme.Danger)) Show = false;
        menu.Row(() =>
        {
            var half = ItemSize with { X = (ItemSize.X - Gap.Tight / 2) / 2 };
            if (menu.Button("+", half, Theme.Plain)) menuScale.Value += ScaleStep;
            if (menu.Button("-", half, Theme.Plain)) menuScale.Value -= ScaleStep;
        });
    }

    void DrawCheats(CheatCategory open)
    {
        foreach (var cheat in CheatSettings.CheatInfos.Where(cheat => cheat.category == open && ShouldShowCheat(cheat.label)))
            if (menu.Button(cheat.GetContent(), ItemSize, Theme.Night)) Start(cheat);
    }
}
