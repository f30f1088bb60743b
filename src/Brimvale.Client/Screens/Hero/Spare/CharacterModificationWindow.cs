namespace BV.UI;

/// <summary>Asks for a career and a name. What becomes of them is the caller's to say.</summary>
public sealed class CharacterModificationWindow : BaseBrimvalePopup
{
    const string UnknownName = "John Doe";

    readonly PopupFrame frame;
    readonly Row careers = new(Gap.Usual);
    readonly TextField inputField = Widgets.TextField("Your name", HeroName.MaxLength);
    CareerType? chosenCarreer;

    public CharacterModificationWindow()
    {
        frame = Frame("", wide: true);
        frame.Body.With(careers, inputField);
    }

    /// <summary>Changes the career alone: a hero keeps his name.</summary>
    public static void OpenForCareer()
    {
        if (PopupManager.PopWindow<CharacterModificationWindow>() is not { } window) return;
        window.Init(
            (career, _) => SingletonBVAPI.Events.changeCareerRequest.Invoke(career),
            "Choose your career", "Select", BVCharacterController.Hero);
        window.HideNameChange();
    }

    /// <param name="current">null: nobody has a name or a career yet.</param>
    /// <param name="validation">False keeps the window open.</param>
    public void Init(
        Action<CareerType, string> onOk, string titleText, string buttonText, BVModels.Character? current,
        Func<CareerType, string, bool>? validation = null)
    {
        frame.Title = titleText;
        inputField.Text = current?.Name is { Length: > 0 } name ? name : UnknownName;
        careers.DestroyChildren();
        CareerToggle.CreateCareerChoices(current, careers, career => chosenCarreer = career, hideLevel: true)?.IsOn = true;
        frame.ClearButtons().AddButtons(Kit.Button(buttonText, Theme.Go, () =>
        {
            if (chosenCarreer is not { } career || validation?.Invoke(career, inputField.Text) == false) return;
            onOk(career, inputField.Text);
            Close();
        }, size: ButtonSize.Large));
    }

    public void HideNameChange() => inputField.Active = false;

    protected override void OnOpening()
    {
        base.OnOpening();
        LoadingScreen.SafeFadeOut();
    }
}
