namespace BV.UI;

public sealed partial class UI_WorldMapCounterButton
{
    public static void ChangeGrayScaleOfImages(Image img, bool unlocked) => img.Grey = !unlocked;
}
