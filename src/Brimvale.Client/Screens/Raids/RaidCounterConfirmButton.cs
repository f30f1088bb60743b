namespace BV.UI;

/// <summary>The green button under a gate: it goes there, or chooses it for a group. It says what the gate costs.</summary>
/// <param name="goText">What it says to who sets out himself.</param>
public sealed class RaidCounterConfirmButton(string goText, string chooseText)
{
    public enum ConfirmButtonMode { Go, Choose }

    const float KeyPulseScale = 1.1f, PulseSeconds = 1;

    readonly Face go = new(goText, "swords"), choose = new(chooseText, "check");

    public Button goButton => go.Button;
    public Button chooseButton => choose.Button;

    public void RefreshButton(
        ConfirmButtonMode buttonMode, bool interactable, int keyCount, bool playerHasEnoughKeys, Action? onClickAction)
    {
        goButton.Active = buttonMode == ConfirmButtonMode.Go;
        chooseButton.Active = buttonMode == ConfirmButtonMode.Choose;
        foreach (var face in (Face[])[go, choose])
        {
            face.SetKeyCount(keyCount, playerHasEnoughKeys);
            face.HandleKeyAnim(face.Button.Active && interactable && playerHasEnoughKeys);
        }
        if (interactable) UnlockButtons();
        else LockButtons();
        ResetAndSetOnClickAction(onClickAction);
    }

    public void LockButtons() => SetLocked(true);
    public void UnlockButtons() => SetLocked(false);

    public void ResetAndSetOnClickAction(Action? onClick)
    {
        foreach (var button in (Button[])[goButton, chooseButton])
        {
            button.RemoveAllListeners();
            button.Clicked += onClick;
        }
    }

    void SetLocked(bool locked)
    {
        foreach (var button in (Button[])[goButton, chooseButton])
        {
            button.Interactable = !locked;
            button.Picture = Frames.Button(locked ? Theme.Off : Theme.Go);
        }
    }

    sealed class Face
    {
        readonly Label keyCount = new("", Texts.LargeNumber);
        readonly Image key = Widgets.Icon("key", 64);
        readonly RectNode keys;

        public Face(string caption, string icon)
        {
            keys = Kit.Chip(new Row(6).With(key, keyCount.Sized(0, 64)));
            Button = Kit.Button(caption, Theme.Go, icon: icon, size: ButtonSize.Large, aside: keys);
        }

        public Button Button { get; }

        public void SetKeyCount(int count, bool enough)
        {
            keys.Active = count != 0;
            keyCount.Text = $"<size=75%>x</size>{count}";
            keyCount.Style = Texts.LargeNumber.Colored(enough ? Color.White : Theme.Bad);
        }

        public void HandleKeyAnim(bool on)
        {
            key.KillTweens();
            key.Scale = Vector2.One;
            if (on)
                Tween.Run(key, nameof(HandleKeyAnim), PulseSeconds, t => key.Scale = new(float.Lerp(1, KeyPulseScale, t)))
                    .Eased(Ease.InOutSine).Looped(LoopKind.YoYo);
        }
    }
}
