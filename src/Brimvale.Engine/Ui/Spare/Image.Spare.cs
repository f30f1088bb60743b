/*
 * Makes an image as large as its picture, with joined anchors so that the parent's size adds
 * nothing.
 */
namespace Brimvale.Engine.Ui;

public partial class Image
{
    public void SetNativeSize()
    {
        if (Shown is not null)
        {
            AnchorMax = AnchorMin;
            SizeDelta = Shown.NativeSize;
        }
    }
}
