using Brimvale.Content;
using BV.CharacterCusto;
using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Onboarding;

/// <summary>
/// The new player chooses a career, a look and a name, and the server makes that hero. The choices are kept on the device, so that he
/// finds them again if it does not.
/// </summary>
public sealed partial class ProfileCreation : Canvas
{
    /// <summary>The longest name is one character shorter.</summary>
    const int UserNameCharacterLimit = HeroName.MaxLength + 1;
    const int NoCareer = -1;
    const float SwitchTabDuration = 0.5f, CreationDelay = 1.5f, SuccessSeconds = 2;
    const string CreatingStatusMessage = "Creating your online profile...", CreatedStatusMessage = "Profile successfully created!";

    /// <summary>The last attempt, before the game was loaded anew.</summary>
    static bool hasFailed;

    static ProfileCreation() => FrameLoop.Resetting += () => hasFailed = false;

    static readonly SavedInt SelectedCareer = new("OnBoarding_SelectedCareer", NoCareer);
    static readonly SavedString SelectedPseudo = new("OnBoarding_SelectedPseudo");

    float tabWidth;

    /// <summary>The hero exists, and his player has seen that.</summary>
    public bool ProfileCreated { get; private set; }

    /// <summary>The green button of the tab that is shown.</summary>
    public Button WhatComesNext => nameTab.Touchable ? confirmProfileNameButton : nextButton;

    public CharacterBodyCusto? Look => characterCustomization.GetCurrentCusto();

    static CareerType Career => (CareerType)SelectedCareer.Value;

    static CharacterBodyCusto SelectedLook => BVCharacterController.FirstLook.Value ?? Authored.Game.Tutorial.Bodies[0];

    public void Initialize()
    {
        ProfileCreated = false;
        LoadingScreen.SafeFadeOut();
        MusicManager.Instance?.Stop(fadeOut: true);
        showroom.InitShowRoom(listenToMetaGameEvents: false);
        PreSelectCareer();
        PreSelectPseudo();
        GoToCharacterCustomizationTab();
        if (hasFailed) TellOfFailure();
        hasFailed = false;
    }

    /// <summary>Ends when the hero is in the game; a failure is the server's that has made none.</summary>
    public static IEnumerator MakeHero(string name, CareerType career, JobResult result)
    {
        var profile = BVCharacterController.Instance;
        var made = profile.CreateNewCharacter(name, career);
        yield return made.WaitUntilFinishedOrTimeout((int)GameLoadingJob.Patience.TotalMilliseconds);
        result.Success = made.IsSuccessful;
        if (!made.IsSuccessful)
        {
            EngineLog.Error("Failed to create character.");
            yield break;
        }
        EngineLog.Info("Character created successfully!".InGreen());
        yield return profile.SetCharacterModel(made.Result);
    }

    public static void TellOfFailure() => Popup_PromptMessage.Tell(
        "warning", "Not yet a hero", "The server has not made your hero. All that you chose is still here, so try again.");

    public void GoToTab(int tabIndex)
    {
        customizationTab.Active = true;
        if (tabIndex == 0) GoToCharacterCustomizationTab();
        else GoToCharacterCreationTab();
        customizationTab.Touchable = tabIndex == 0;
        nameTab.Touchable = tabIndex == 1;
        SlideToTab();
    }

    protected override void Step(float realSeconds)
    {
        // The tabs are as wide as the window, whose player may change it.
        if (tabWidth == tabsParent.Size.X) return;
        tabWidth = tabsParent.Size.X;
        SlideToTab().Complete();
    }

    Tween SlideToTab()
    {
        var inName = nameTab.Touchable;
        // Out of sight, its hero must not cost a picture in every frame.
        return tabsParent.SlideTo(new(inName ? -tabsParent.Size.X : 0, 0), SwitchTabDuration).Eased(Ease.OutCubic)
            .Then(() => customizationTab.Active = !inName);
    }

    void PreSelectCareer()
    {
        if (SelectedCareer.Value is < 0 or > (int)CareerType.Cook) SelectedCareer.Value = Random.Shared.Next(jobChoices.Length);
    }

    void PreSelectPseudo()
    {
        if (HeroName.IsValid(SelectedPseudo)) usernameInputField.Text = SelectedPseudo;
    }

    void OnJobChoiceNextButtonClicked()
    {
        SingletonBVAPI.Events.onFTUEStep.Invoke("130_NameChoice");
        GoToTab(1);
    }

    void OnCustoBackButtonClicked() => GoToTab(0);

    void JobChoiceClicked(int careerTypeInt)
    {
        SelectedCareer.Value = careerTypeInt;
        RefreshSelectedCareerType();
        characterCustomization.InitializeCharacter(SelectedLook, OnBoardingManager.GetEquipmentAppearanceSetOfCareer(Career), Career);
        characterCustomization.PunchCharacter();
    }

    void GoToCharacterCustomizationTab()
    {
        showroom.IsCovered = true;
        characterCustomization.Initialize(SelectedLook, OnBoardingManager.GetEquipmentAppearanceSetOfCareer(Career), Career);
        RefreshSelectedCareerType();
    }

    void GoToCharacterCreationTab()
    {
        var worn = EquipmentAppearanceSet.FromData(OnBoardingManager.GetEquipmentAppearanceSetOfCareer(Career), SelectedLook.GetGender());
        showroom.IsCovered = false;
        showroom.RefreshCharacterWithData(Career, SelectedLook, worn);
        RefreshNameChoiceConfirmButton();
        usernameInputField.BeginEditing();
    }

    void RefreshSelectedCareerType()
    {
        foreach (var (career, choice) in jobChoices.Index()) choice.SetSelected(career == SelectedCareer.Value);
    }

    void RefreshNameChoiceConfirmButton()
    {
        SelectedPseudo.Value = usernameInputField.Text;
        confirmProfileNameButton.Dimmed(!HeroName.IsValid(SelectedPseudo));
        var isTooLong = usernameInputField.Text.Length > HeroName.MaxLength;
        nameHint.Text = isTooLong ? "One letter less, or it won't fit on the shield." : "The goblins will want to know whom to run from.";
    }

    void RememberLook()
    {
        if (Look is { } look) BVCharacterController.FirstLook.Value = look.CreateCopy();
    }

    void OnConfirmProfileButtonClicked()
    {
        if (creating is { IsDone: false }) return;
        if (!HeroName.IsValid(SelectedPseudo))
        {
            EngineLog.Error("Trying to create an invalid profile!");
            return;
        }
        SingletonBVAPI.Events.onFTUEStep.Invoke("140_OnlineCreation");
        nameFrame.Title = RichText.Neutralise(SelectedPseudo);
        showroom.currentCharacterAppearance?.GetAnimator().SetTrigger("victory");
        creating = starter.StartRoutine(Create(SelectedPseudo, Career, SelectedLook));
    }

    IEnumerator Create(string name, CareerType career, CharacterBodyCusto look)
    {
        ShowStatus(CreatingStatusMessage, done: false);
        // The next start saves a look that the server has not got, be it that he is made late or that the saving fails.
        BVCharacterController.FirstLook.Value = look;
        yield return Wait.Seconds(CreationDelay);

        var made = new JobResult();
        yield return MakeHero(name, career, made);
        if (!made.Success)
        {
            if (OnlineConnectionState.HasLastWord || GameLoader.IsRestarting) yield break;
            hasFailed = true;
            GameLoader.SoftReloadMetaGame();
            yield break;
        }
        SingletonBVAPI.Events.playerCreated.Invoke();

        look = look.CreateCopy();
        look.HideHeadGear = false;
        yield return OnlineServicesInterface.Instance.CharacterCusto.SaveCharacterCusto(look).WaitUntilFinished();

        ShowStatus(CreatedStatusMessage, done: true);
        yield return Wait.Seconds(SuccessSeconds);
        SingletonBVAPI.Events.onFTUEStep.Invoke("150_ProfileCreated");
        ProfileCreated = true;
    }
}
