namespace Brimvale.Engine.Ui;

public partial class Image
{
    public void SetNativeSize()
    {
        if (Shown != null)
        {
            AnchorMax = AnchorMin;
            SizeDelta = Shown.NativeSize;
        }
    }
}
