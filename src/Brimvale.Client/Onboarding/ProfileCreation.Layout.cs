using BV.UI;

namespace Brimvale.Client.Onboarding;

public sealed partial class ProfileCreation
{
    const float StageHeight = 450;

    readonly Showroom showroom = new();
    readonly RectNode tabsParent = new(), customizationTab = new(), nameTab = new() { Touchable = false };
    readonly JobChoice[] jobChoices;
    readonly CharacterCreation characterCustomization = new(StageHeight);
    readonly TextField usernameInputField = Widgets.TextField("Your name", UserNameCharacterLimit);
    readonly Label nameHint = Kit.Paragraph("", Texts.Paper), creationStatusText = Kit.Paragraph("", Texts.PaperBody);
    readonly Row pointsText = Kit.Marchers(Side.Small);
    readonly Image creationSuccessImage = Widgets.Icon("check", Side.Small);
    readonly Button nextButton, confirmProfileNameButton, custoBackButton;
    readonly Column question, status;
    readonly PopupFrame nameFrame;
    readonly Component starter;
    Routine? creating;

    public ProfileCreation() : base(nameof(ProfileCreation))
    {
        Order = OnBoardingManager.BelowPopups;
        jobChoices = [.. BVModels.Career.AllTypes.Select(career => new JobChoice(career, JobChoiceClicked))];
        confirmProfileNameButton = Kit.Button("Create", Theme.Go, OnConfirmProfileButtonClicked, size: ButtonSize.Large);
        custoBackButton = Kit.Button("Back", Theme.Plain, OnCustoBackButtonClicked, size: ButtonSize.Large);
        usernameInputField.Changed += _ => RefreshNameChoiceConfirmButton();
        characterCustomization.UserChangedCusto += RememberLook;

        var look = new PopupFrame("Who will you be?") { Wide = true }
            .AddButtons(nextButton = Kit.Button("Next", Theme.Go, OnJobChoiceNextButtonClicked, size: ButtonSize.Large));
        look.Body.With(new Row(Gap.Usual).With(jobChoices), characterCustomization);

        question = new Column(Gap.Usual).With(usernameInputField, nameHint);
        status = new Column(Gap.Usual).With(pointsText, creationSuccessImage, creationStatusText).Hidden();
        nameFrame = new PopupFrame("What is your name?").AddButtons(custoBackButton, confirmProfileNameButton);
        nameFrame.Body.With(question, status);
        nameFrame.AnchorMin = Point.Bottom;
        nameFrame.AnchorMax = Point.Bottom;
        nameFrame.Pivot = Point.Bottom;
        nameFrame.AnchoredPosition = new(0, Gap.Group);

        this.With(showroom.FillWindow(), tabsParent.FillSides().With(customizationTab.With(look), nameTab.With(nameFrame)));
        (nameTab.AnchorMin, nameTab.AnchorMax) = (new(1, 0), new(2, 1));
        starter = Attach<Starter>();
    }

    void ShowStatus(string text, bool done)
    {
        question.Active = false;
        status.Active = true;
        pointsText.Active = !done;
        creationSuccessImage.Active = done;
        confirmProfileNameButton.Active = false;
        custoBackButton.Active = false;
        creationStatusText.Text = text;
        if (done) creationStatusText.PunchScale(0.2f, 0.2f);
    }

    /// <summary>Owns the creation, which ends with the screen.</summary>
    sealed class Starter : Component;
}
