/*
 * Builds a button with a career's portrait and name, whose click passes the career's number to the
 * given callback.
 */
using Brimvale.Art.Sounds;
using BV.UI;

namespace Brimvale.Client.Onboarding;

/// <summary>A career to choose; the chosen one glows.</summary>
public sealed class JobChoice : Button
{
    public const float Height = 150;

    readonly Image glowImage;

    public JobChoice(CareerType career, Action<int> choose) : base(Frames.Button(career.Ramp), () => choose((int)career))
    {
        Name = $"{career}";
        // Looked up by the enum's value, so the sounds must stand in the order of CareerType.
        Sound = MenuSounds.Careers[(int)career];
        glowImage = new Image(Cutout.Rim) { Tint = Theme.Sun }.Fill(2).Hidden();
        this.Sized(0, Height).Stretched().With(
            glowImage,
            new Image(career.Portrait).Centered(Point.Left, 66, 6, 108, 108),
            new Label($"{career}", Texts.Heading).Fill(122, 0, 14, 10));
    }

    /// <summary>
    /// A click does not change the glow by itself; the owner sets it here, also on the choice that
    /// loses it.
    /// </summary>
    public void SetSelected(bool selected) => glowImage.Active = selected;
}
