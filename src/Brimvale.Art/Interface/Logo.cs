/*
 * Builds the name from one label per letter, since each is turned and lifted on its own. The
 * constructor adds glow, swords and ribbon, then sets the letters along the arch by their measured
 * widths and keeps each label with its resting height. Step adds the wave to that height, so the
 * lift never accumulates.
 */
using Brimvale.Engine.Ui;
using KYR.Core;

namespace Brimvale.Art.Interface;

/// <summary>The game's name in golden letters along an arch, over a ribbon. A wave runs through the letters now and then.</summary>
public sealed class Logo : RectNode
{
    public const float Width = 960, Height = 420;

    const string Title = "Brimvale", Motto = "Three heroes, one pantry";
    const float ArchRadius = 1500, Tightening = 6, WaveSeconds = 4, WaveHeight = 14;

    static readonly TextStyle Letters =
        Texts.Display.Sized(218) with { Color = Color.Hex(0xFFF6B8), Foot = Color.Hex(0xFF9A1C), Outline = 13, Drop = 15 };

    readonly List<(Label Letter, float Y)> letters = [];
    float seconds;

    public Logo()
    {
        this.With(
            new Image(Mounts.Glow) { Additive = true, Tint = Theme.Sun, Opacity = 0.4f }.Centered(Point.Center, 0, 50, 1150, 620),
            new Image(Icons.Get("swords")).Centered(Point.Center, 0, 175, 230, 230),
            new Image(Frames.Ribbon(Theme.Danger)).Centered(Point.Center, 0, -128, 700, 92)
                .With(new Label(Motto, Texts.Heading.Sized(44)).Fill(80, 0, 80, 6)));

        var labels = Title.Select(letter => new Label($"{letter}", Letters)).ToList();
        var widths = labels.ConvertAll(label => label.Measure(Axis.Horizontal).Preferred - Tightening);
        float along = -widths.Sum() / 2;
        foreach (var (label, width) in labels.Zip(widths))
        {
            // Arc length over radius gives the angle: 300 right of the centre is 0.2 rad, where y
            // is 52 - 30 = 22.
            float angle = (along + width / 2) / ArchRadius, y = 52 + ArchRadius * (MathF.Cos(angle) - 1);
            Add(label.Centered(Point.Center, ArchRadius * MathF.Sin(angle), y, 2 * width, 300)).Rotation = float.RadiansToDegrees(angle);
            letters.Add((label, y));
            along += width;
        }
    }

    protected override void Step(float realSeconds)
    {
        seconds = (seconds + realSeconds) % WaveSeconds;
        for (int i = 0; i < letters.Count; i++)
        {
            var (letter, y) = letters[i];
            // Letter i rises and sinks within 0.45 s from 2 + 0.08 i. The last of the eight ends
            // at 3.01, so all rest when the cycle wraps at 4.
            float lift = MathF.Sin(MathF.PI * Math.Clamp((seconds - 2 - i * 0.08f) / 0.45f, 0, 1));
            letter.AnchoredPosition = letter.AnchoredPosition with { Y = y + WaveHeight * lift };
        }
    }
}
