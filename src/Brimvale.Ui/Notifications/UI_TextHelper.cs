using Brimvale.Art.Sounds;

namespace BV.UI;

/// <summary>A few words that rise from its node and fade. A new text replaces the one that shows.</summary>
public sealed partial class UI_TextHelper : Component
{
    const float Rise = 170;

    static readonly AnimationCurve SizeOverLifeTime = new(new(0, 0.5f, 0, 10), new(0.1f, 1.08f), new(0.18f, 1));
    static readonly AnimationCurve PositionOverLifeTimeY = new(new(0, 40, 0, 300), new(1, Rise, 20));
    static readonly AnimationCurve AlphaOverLifeTime = new(new(0.7f, 1), new(1, 0));

    Canvas? spawnedTextHelper;

    public string text { get; set; } = "";
    public float duration { get; init; } = 1.5f;
    public CanvasLayer sortingLayer { get; init; } = CanvasLayer.Popups;
    public int sortingOrder { get; init; }

    public void SetText(string text, bool childTransform = true, bool displayText = true)
    {
        this.text = text;
        if (displayText) Spawn(childTransform ? Node : Node.Root, 0);
    }

    void Spawn(Node parent, float y)
    {
        spawnedTextHelper?.Destroy();
        var floating = spawnedTextHelper =
            parent.Add(new Canvas { SortingLayer = sortingLayer, Order = sortingOrder, IgnoresLayout = true }.Sized(0, 0));
        var balloon = floating.Add(Kit.Balloon(text));
        balloon.RebuildLayout();

        // From a button at the edge it must not reach out of the window.
        var origin = (floating.Position - Screen.Size / 2) / UiScale.Factor;
        var room = (UiScale.Window.Size - balloon.Size) / 2 - new Vector2(Gap.Usual);
        var start = Vector2.Clamp(origin + new Vector2(0, y), -room, room - new Vector2(0, Rise)) - origin;
        Tween.Run(floating, nameof(Spawn), duration, Show).Eased(Ease.Linear).Then(floating.Destroy);
        Show(0);

        void Show(float life)
        {
            floating.Scale = new(SizeOverLifeTime.Evaluate(life));
            floating.Opacity = AlphaOverLifeTime.Evaluate(life);
            floating.AnchoredPosition = start + new Vector2(0, PositionOverLifeTimeY.Evaluate(life));
        }
    }
}

public static class RefusalExtensions
{
    /// <summary>How everything says no: it shakes, sounds, and tells why.</summary>
    public static void Refuse(this RectNode node, string reason)
    {
        node.Refuse();
        node.EnsureExists<UI_TextHelper>().SetText(reason);
    }

    /// <summary>For a reason that is shown elsewhere.</summary>
    public static void Refuse(this RectNode node)
    {
        node.Shake(0.3f, Gap.Tight).InRealTime();
        GameAudio.Play(MenuSounds.Error);
    }
}
