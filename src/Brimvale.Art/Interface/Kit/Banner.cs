using Brimvale.Engine.Ui;
using KYR.Core;

namespace Brimvale.Art.Interface;

/// <summary>News that drops over the top bar, as high as its text needs. A bar along its foot tells how long it will stay.</summary>
public sealed class Banner : Row
{
    /// <summary>From the window's edges: so little that nothing of the top bar peeps out.</summary>
    public const float Margin = 8;

    readonly Button ground = new() { Name = nameof(Banner), IgnoresLayout = true, PressedScale = 0.98f };
    readonly Image picture = new Image().Sized(Widgets.TouchSize, Widgets.TouchSize);
    readonly Label words = Kit.Paragraph("", Texts.Heading, Align.Left).Stretched();

    public Banner()
    {
        Spacing = Gap.Usual;
        Padding = new(Gap.Margin, Gap.Usual, Gap.Margin, Gap.Group + 4);
        Fit = Fit.Height;
        ground.Moving = this;
        MinSize = new(0, Kit.TopBar - Margin);
        this.Strip(Point.Top, 0, -Margin, Margin).With(ground, picture, words, Track.With(TimeLeft));
    }

    public Image Track { get; } = new Image(Fittings.Chip) { IgnoresLayout = true, Tint = Theme.Ink }
        .Strip(Point.Bottom, 14, 18, Gap.Usual);

    /// <summary>Lower its fill amount.</summary>
    public Image TimeLeft { get; } = new(Fittings.Chip) { Tint = Theme.Sun };

    public Banner Show(string icon, string text, Color color, Action? clicked = null)
    {
        picture.Picture = Icons.Get(icon);
        words.Text = text;
        ground.Picture = Frames.Plaque(Ramp.Around(color));
        ground.RemoveAllListeners();
        ground.Clicked += clicked;
        return this;
    }
}
