namespace Brimvale.Art.Interface;

/// <summary>The distances of a screen, in units.</summary>
public static class Gap
{
    /// <summary>Within one thing.</summary>
    public const float Tight = 12;

    /// <summary>Between things of one kind.</summary>
    public const float Usual = 24;

    /// <summary>Between a page's things and its sides.</summary>
    public const float Margin = 30;

    /// <summary>Between groups.</summary>
    public const float Group = 40;
}

/// <summary>The sides of square things: icons, portraits, tiles.</summary>
public static class Side
{
    /// <summary>Before two lines of text.</summary>
    public const float Small = 112;

    /// <summary>Five fit across a page.</summary>
    public const float Usual = 168;

    /// <summary>The one thing that a screen is about.</summary>
    public const float Large = 360;
}

/// <summary>The heights of buttons. Their captions decide the width, unless a row stretches them.</summary>
public enum ButtonSize { Small = 96, Usual = 128, Large = 144 }
