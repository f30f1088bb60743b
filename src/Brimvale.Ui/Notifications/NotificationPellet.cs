namespace BV.UI;

/// <summary>The red dot in a corner that says that something new waits there. Add it to what it marks; at first it is hidden.</summary>
public sealed class NotificationPellet : RectNode
{
    const float PopSeconds = 0.3f;

    readonly Image dot;

    /// <param name="pelletParentList">The list of the <see cref="NotificationPelletManager"/> that shows and hides it.</param>
    /// <param name="buttonToListen">A tap on it hides the pellet.</param>
    public NotificationPellet(string pelletParentList = "", Button? buttonToListen = null)
    {
        IgnoresLayout = true;
        dot = this.AddPellet("!").Hidden();
        buttonToListen?.Clicked += () => ShowPellet(false);
        if (pelletParentList != "") RegisterPelletToList(pelletParentList);
    }

    public bool IsLit => dot.Active;

    public void ShowPellet(bool show)
    {
        if (show == IsLit) return;
        dot.Active = show;
        dot.Scale = Vector2.Zero;
        if (show) dot.ScaleTo(1, PopSeconds).Eased(Ease.OutBack).InRealTime();
    }

    /// <summary>It stays in the lists that it is in already.</summary>
    public void RegisterPelletToList(string listName) => NotificationPelletManager.Instance?.RegisterPellet(this, listName);
}
