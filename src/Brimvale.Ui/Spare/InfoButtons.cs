namespace BV.UI;

/// <summary>A click on its button makes a balloon beside it, and the next press anywhere takes that away.</summary>
public sealed class UI_InfoButton(string infoContent, UI_InfoButton.InfoAnchor direction) : Component
{
    public enum InfoAnchor { TopRight, TopLeft, BottomRight, BottomLeft, MiddleTop, MiddleBottom, MiddleRight, MiddleLeft }

    const float Delay = 0.1f;

    static readonly Vector2[] Directions = [new(1, 1), new(-1, 1), new(1, -1), new(-1, -1), new(0, 1), new(0, -1), new(1, 0), new(-1, 0)];

    RectNode? spawnedPanel;

    /// <summary>The press under way closes the balloon, so its click must not open another.</summary>
    bool closing;

    public void SpawnInfoPanel()
    {
        if (spawnedPanel.Exists() || closing) return;
        var side = Point.Center + Directions.ElementAtOrDefault((int)direction) / 2;
        spawnedPanel = Node.Add(Kit.Balloon(infoContent).Fitted(side));
        spawnedPanel.Pivot = Vector2.One - side;
        spawnedPanel.Opacity = 0;
        spawnedPanel.FadeTo(1, Delay);
    }

    protected override void OnCreate() => ((Button)Node).Clicked += SpawnInfoPanel;

    protected override void Step()
    {
        closing &= Input.AnyHeld;
        if (!Input.AnyPressed || !spawnedPanel.Exists()) return;
        closing = true;
        spawnedPanel.FadeTo(0, Delay).Then(spawnedPanel.Destroy);
    }
}

/// <summary>The same for a panel that is there already.</summary>
/// <param name="infoAnchor">The point of the panel that lies in the middle of its parent.</param>
public sealed class UI_InfoButton_Tazel(LayoutGroup panel, UI_InfoButton_Tazel.InfoAnchor infoAnchor) : Component
{
    public enum InfoAnchor { TopLeft, TopRight, BottomLeft, BottomRight, MiddleTop, MiddleBottom, MiddleLeft, MiddleRight }

    static readonly Vector2[] Points =
        [Point.TopLeft, Point.TopRight, Point.BottomLeft, Point.BottomRight, Point.Top, Point.Bottom, Point.Left, Point.Right];

    bool buttonClickable = true;

    public int infoTextDefaultPadding { get; init; } = 30;
    public int infoTextPaddingOffset { get; init; } = 20;

    public void ShowInfo() => panel.Active |= buttonClickable;

    public void HideInfo()
    {
        panel.Active = false;
        buttonClickable = !Input.AnyHeld;
    }

    public void SetAnchor()
    {
        panel.AnchorMin = Point.Center;
        panel.AnchorMax = Point.Center;
        panel.AnchoredPosition = Vector2.Zero;
        panel.Pivot = Points[(int)infoAnchor];
        panel.Padding = new(
            PaddingAt(InfoAnchor.MiddleLeft), PaddingAt(InfoAnchor.MiddleTop),
            PaddingAt(InfoAnchor.MiddleRight), PaddingAt(InfoAnchor.MiddleBottom));

        float PaddingAt(InfoAnchor side) => infoTextDefaultPadding + (infoAnchor == side ? infoTextPaddingOffset : 0);
    }

    protected override void OnCreate()
    {
        HideInfo();
        ((Button)Node).RemoveAllListeners();
        ((Button)Node).Clicked += ShowInfo;
    }

    protected override void Step()
    {
        buttonClickable |= !Input.AnyHeld;
        if (panel.Active && Input.AnyPressed) HideInfo();
    }
}

/// <summary>One balloon that explains whichever spell is held.</summary>
public sealed class UI_InfoPanel : RectNode
{
    const float FadeSeconds = 0.15f;

    public bool visible { get; private set; }

    /// <param name="withPower">Null: before any hero's power.</param>
    public void ShowInfoPanel(Spell spell, int rank, Func<int, int>? withPower = null)
    {
        DestroyChildren();
        Add(Kit.Balloon(spell.GetShortDescription(rank, withPower)));
        visible = true;
        Opacity = 0;
        this.FadeTo(1, FadeSeconds);
    }

    public void HideInfopanel()
    {
        visible = false;
        this.FadeTo(0, FadeSeconds);
    }
}
