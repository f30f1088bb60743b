using Brimvale.Engine.Ui;
using KYR.Core;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>
/// The type scale: a screen picks one of these and never a size. On dark ground or over a scene texts have an outline; on parchment none.
/// </summary>
public static class Texts
{
    static readonly SKTypeface Titles = Load("Sansita-Black"), Regular = Load("Baloo2-SemiBold"), Bold = Load("Baloo2-ExtraBold");
    static readonly SKTypeface[] Fallbacks = [Bold, Load("Fredoka-SemiBold"), Load("BalooBhaijaan2-Bold-Arabic")]; // Latin, Hebrew, Arabic
    static readonly Font TitleFont = new(Titles, Titles, Fallbacks), TextFont = new(Regular, Bold, Fallbacks);

    // Better and worse, as the game's texts call them
    static readonly Dictionary<string, Color> OnDark = new() { ["green"] = Theme.Good, ["red"] = Theme.Bad },
        OnPaper = new() { ["green"] = Kit.Gain, ["red"] = Kit.Loss };

    /// <summary>The one word that matters.</summary>
    public static readonly TextStyle Display = Outlined(TitleFont, 92, outline: 7, drop: 7) with { Foot = Color.Hex(0xFFE07A) };

    /// <summary>The one word on a screen that has little else.</summary>
    public static readonly TextStyle Headline = Display.Sized(124);

    /// <summary>On ribbons and buttons.</summary>
    public static readonly TextStyle Title = Outlined(TitleFont, 58, outline: 5, drop: 5) with { Foot = Color.Hex(0xFFE39A) };
    public static readonly TextStyle LargeTitle = Title.Sized(68), SmallTitle = Title.Sized(48);

    /// <summary>Names.</summary>
    public static readonly TextStyle Heading = Outlined(TitleFont, 42, outline: 4, drop: 3);

    public static readonly TextStyle Number = Outlined(TextFont, 36, outline: 4, drop: 2), LargeNumber = Number.Sized(44);
    public static readonly TextStyle Label = Outlined(TextFont, 30, outline: 3.5f, drop: 2);
    public static readonly TextStyle Small = Outlined(TextFont, 25, outline: 3, drop: 1.5f);

    /// <summary>Whole sentences.</summary>
    public static readonly TextStyle Body = Label.Sized(40);

    /// <summary>For a figure that is scaled to a size of its own.</summary>
    public const float HitSize = 84;

    /// <summary>Figures that leap to the eye: white, to be tinted.</summary>
    public static readonly TextStyle Hit =
        Outlined(TitleFont, HitSize, outline: 7, drop: 6) with { Color = Color.White, Foot = Color.Hex(0xD8D0C8) };
    public static readonly TextStyle LargeHit = Hit.Sized(116), SmallHit = Hit.Sized(64);

    public static readonly TextStyle Paper = new(TextFont, 34, Theme.OnPaper) { Bold = false, LineHeight = 0.82f, NamedColors = OnPaper };
    public static readonly TextStyle PaperBody = Paper.Sized(40), PaperSmall = Paper.Sized(30);
    public static readonly TextStyle PaperNumber = Paper.Sized(44) with { Bold = true };
    public static readonly TextStyle PaperHeading = new(TitleFont, 42, Theme.OnPaper) { NamedColors = OnPaper };

    // The text font leaves more room between its lines than the game has.
    static TextStyle Outlined(Font font, float size, float outline, float drop) =>
        new(font, size, Theme.Cream)
        {
            Outline = outline, Drop = drop, OutlineColor = Theme.Ink, LineHeight = font == TextFont ? 0.82f : 1, NamedColors = OnDark,
        };

    static SKTypeface Load(string name)
    {
        string path = Path.Combine(AppContext.BaseDirectory, "fonts", name + ".ttf");
        return SKTypeface.FromFile(path) ?? throw new FileNotFoundException("A font of the game is missing.", path);
    }
}
