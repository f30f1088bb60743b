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
        if (saving is not { IsDone: false }) saving = StartRoutine(Save());
    }

    protected internal override void OnOpening()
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
        (characterCreation.Interactable, characterCreation.Touchable) = (false, false);
        SetApplyChangesEnabled(false);
        yield return job.WaitUntilFinishedOrTimeout(LongestSave);
        characterCreation.Interactable = characterCreation.Touchable = true;
        if (job.IsSuccessful) Close();
        else
        {
            SetApplyChangesEnabled(true);
            Popup_PromptMessage.Tell("warning", "Not saved", "The server did not save your new look. Nothing was changed.");
        }
    }
}
