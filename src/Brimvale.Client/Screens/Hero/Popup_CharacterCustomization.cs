using KYR.Online;

namespace BV.UI;

/// <summary>The hero's looks. They change once the server has saved them; if it does not, the choice stays to be tried again.</summary>
public sealed class Popup_CharacterCustomization : BaseBrimvalePopup
{
    const int LongestSave = 15_000;

    readonly CharacterCreation characterCreation = new();
    readonly Button applyChangesButton;
    Routine? saving;

    public Popup_CharacterCustomization()
    {
        applyChangesButton = Kit.Button("Apply", Theme.Go, SaveCusto, size: ButtonSize.Large);
        Frame("Look", wide: true).AddButtons(applyChangesButton).Body.Add(characterCreation);
        characterCreation.UserChangedCusto += UserChangedCusto;
    }

    public void SetApplyChangesEnabled(bool enabled) => applyChangesButton.Dimmed(!enabled);

    public void UserChangedCusto() => SetApplyChangesEnabled(saving is not { IsDone: false });

    public void SaveCusto()
    {
        // He may close it before the answer is there, and must hear of a failure all the same.
        if (saving is not { IsDone: false }) saving = OnlineServicesInterface.Instance.StartRoutine(Save());
    }

    protected override void OnOpening()
    {
        base.OnOpening();
        var profile = BVCharacterController.Instance;
        var career = BVCharacterController.CurrentCareerType;
        if (profile.GetCharacterCusto() is { } custo)
            characterCreation.Initialize(custo, profile.EquipmentController.GetEquipmentAppearanceSetOfCareer(career), career);
        else EngineLog.Error("Custo not found ! ");
        SetApplyChangesEnabled(false);
    }

    IEnumerator Save()
    {
        var job = BVCharacterController.Instance.SaveCharacterCusto(characterCreation.GetCurrentCusto());
        characterCreation.Interactable = false;
        SetApplyChangesEnabled(false);
        yield return job.WaitUntilFinishedOrTimeout(LongestSave);
        if (!this.Exists() || !IsOpened)
        {
            if (!job.IsSuccessful) Platform.Toaster.Toast("The server has not saved your new look.");
            yield break;
        }
        characterCreation.Interactable = true;
        if (job.IsSuccessful) Close();
        else
        {
            SetApplyChangesEnabled(true);
            Popup_PromptMessage.Tell("warning", "Not saved", "The server has not taken your new look. Try again in a moment.");
        }
    }
}
