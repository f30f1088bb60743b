namespace BV.UI;

/// <param name="multiplier">0: none.</param>
public sealed record Spell_StatPanel_Upgrade_Data(
    Picture? displayicon, string statName, string previousValue, string newValue, int multiplier = 0);

/// <summary>A value that an upgrade has changed: the panel slides in, then an arrow points from the old figure to the new one.</summary>
public sealed class StatPanel_Upgrade : StatPanel
{
    const float SlideFrom = 600, ArrowFrom = -160, MoveSeconds = 0.35f;

    static readonly AnimationCurve AnimCurve = AnimationCurve.EaseInOut(0, 0, MoveSeconds, 1);

    readonly Image arrow = Widgets.Icon("arrow-right", 44);
    float time;

    public StatPanel_Upgrade(bool onPaper = true) : base(onPaper) => figures.Add(arrow).SiblingIndex = figures.Children.Count - 2;

    public void SetStatPanel(Spell_StatPanel_Upgrade_Data data)
    {
        Refresh(data.displayicon, data.statName, data.previousValue, data.multiplier, "");
        upgradeValueText.Text = data.newValue;
        PlayAnim();
    }

    public void PlayAnim(float secondsBefore = 0) => ShowAt(-secondsBefore);

    public void SkipAnim() => ShowAt(2 * MoveSeconds);

    protected override void Step(float realSeconds)
    {
        if (time < 2 * MoveSeconds) ShowAt(time + realSeconds);
    }

    void ShowAt(float seconds)
    {
        time = seconds;
        Move(this, SlideFrom, seconds);
        Move(arrow, ArrowFrom, seconds - MoveSeconds);

        static void Move(RectNode node, float from, float seconds)
        {
            seconds = Math.Clamp(seconds, 0, MoveSeconds);
            node.AnchoredPosition = new(from * (1 - AnimCurve.Evaluate(seconds)), 0);
            node.Opacity = Math.Min(1, 2 * seconds / MoveSeconds);
        }
    }
}
