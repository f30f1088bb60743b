using BV.UI;

namespace Brimvale.Client.Onboarding;

/// <summary>Asks for a name and a career, and nothing else. The hero is made after it has closed.</summary>
public sealed class Popup_CharacterCreation : BaseBrimvalePopup
{
    const int NoCareer = -1;

    readonly TextField usernameInputField;
    readonly Image portrait = new Image().Sized(Side.Large, Side.Large);
    readonly JobChoice[] classButtons;
    readonly Button createButton;
    int selectedCareer = NoCareer;

    public Popup_CharacterCreation()
    {
        closeOnBackButton = false;
        classButtons = [.. BVModels.Career.AllTypes.Select(career => new JobChoice(career, SetSelectedCareer))];
        // On a dark ground, where white and red can be read.
        usernameInputField = new TextField(Frames.Hollow, Texts.Body, "Your name") { CharacterLimit = characterLimit }
            .Sized(0, Widgets.TouchSize).Stretched();
        usernameInputField.Changed += _ => Refresh();
        createButton = Kit.Button("Create", Theme.Play, OnCreateProfileClicked, size: ButtonSize.Large);
        var frame = Frame("Who are you?", wide: true, cross: false).AddButtons(createButton);
        frame.Body.With(portrait, new Row(Gap.Usual).With(classButtons), new Row().With(usernameInputField));
        Refresh();
    }

    /// <summary>The longest name is one character shorter.</summary>
    public int characterLimit { get; init; } = HeroName.MaxLength + 1;

    public bool UserNameIsValid(string? userName) => !string.IsNullOrEmpty(userName) && userName.Length < characterLimit;

    public static bool SelectedCareerIsValid(int selectedCareer) => selectedCareer is >= 0 and <= (int)CareerType.Cook;

    public void SetSelectedCareer(int newIndex)
    {
        selectedCareer = newIndex;
        Refresh();
    }

    public void Refresh()
    {
        foreach (var (career, choice) in classButtons.Index())
        {
            choice.Picture = Frames.Button(career == selectedCareer ? Theme.Play : Theme.Off);
            choice.SetSelected(career == selectedCareer);
        }
        portrait.Picture = Icons.Get(
            SelectedCareerIsValid(selectedCareer) ? $"hero-{(CareerType)selectedCareer}".ToLowerInvariant() : "unknown", Side.Large);
        var isValid = UserNameIsValid(usernameInputField.Text);
        usernameInputField.TextColor = isValid ? Color.White : Theme.Bad;
        var ready = isValid && SelectedCareerIsValid(selectedCareer);
        createButton.Dimmed(!ready).Picture = Frames.Button(ready ? Theme.Play : Theme.Off);
    }

    public void OnCreateProfileClicked()
    {
        if (!UserNameIsValid(usernameInputField.Text) || !SelectedCareerIsValid(selectedCareer))
        {
            Refresh();
            return;
        }
        createButton.Interactable = false;
        UI_FTUE.Instance!.StartRoutine(UI_FTUE.CreateCharacter(usernameInputField.Text, (CareerType)selectedCareer));
        Close();
    }
}
