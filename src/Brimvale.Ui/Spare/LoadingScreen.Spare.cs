namespace BV.UI;

public sealed partial class LoadingScreen
{
    public bool IsFadingIn => state == State.FadingIn;
    public bool IsFadingOut => state == State.FadingOut;
}
