namespace KYR;

/// <summary>A dialog that asks for a line of text.</summary>
public sealed class TMPInputDialog : BasePopupDialog
{
    readonly TextField input = Widgets.TextField("", characterLimit: 0);
    Action<string>? validation;
    bool cheatKeysActive;

    public TMPInputDialog() => Frame.Body.Add(input).Changed += text => validation?.Invoke(text);

    public string placeHolderText { get; init; } = "";

    public string Text
    {
        get => input.Text;
        set => input.Text = value;
    }

    public override void Init(Action<int> onClick, string title, string message, params string[] choices)
    {
        base.Init(onClick, title, message, choices);
        SetPlaceHolderText(placeHolderText);
    }

    public void Init(Action<int> onClick, string title, string message, int characterLimit, params string[] choices)
    {
        Init(onClick, title, message, choices);
        input.CharacterLimit = characterLimit;
    }

    public void SetPlaceHolderText(string text) => SetText(input.Placeholder, text);

    /// <summary>It hears every change of the text until the dialog has closed.</summary>
    public void SetValidation(Action<string> callback) => validation += callback;

    public void SetInputTextColor(Color color) => input.TextColor = color;

    // While it is open, the developer menu leaves all keys to it.
    protected override void OnEnable()
    {
        cheatKeysActive = BaseCheatManager.keysActive;
        BaseCheatManager.keysActive = false;
    }

    protected override void OnDisable() => BaseCheatManager.keysActive = cheatKeysActive;

    protected override void OnClosed()
    {
        validation = null;
        base.OnClosed();
    }
}
