namespace HUD;

public sealed partial class UI_MainCanvas
{
    public Canvas canvas => (Canvas)Node;
}
