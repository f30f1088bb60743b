namespace BV.UI;

/// <summary>A reward screen that covers the menu until the player has seen it. It is no window, and not on the pop-up stack.</summary>
public class BaseScreen : KYRMono
{
    public Action? OnFinished { get; set; }

    public virtual void InitScreen() { }
    public virtual void CloseScreen() => OnFinished?.Invoke();

    /// <param name="top">The topmost pop-up, which may lie above the screen or below it.</param>
    /// <returns>Whether the key was for the screen.</returns>
    public virtual bool TakeBackKey(PopupBaseWindow? top) => false;
}
