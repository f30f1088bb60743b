using BV.CharacterCusto;
using BV.ProgressiveEquipment;
using KYR.Online;

namespace BV.UI;

/// <summary>
/// A hero on a turntable, and below him all that a player chooses of his looks. It changes a copy and saves nothing: its owner does that
/// with <see cref="GetCurrentCusto"/>.
/// </summary>
public sealed partial class CharacterCreation : Column
{
    const float RotationFactor = 2, TurnRate = 8;

    static readonly string[] FacialExpressions = ["happy", "neutral", "determined", "cheeky", "surprised", "sad"];

    /// <summary>Pieces that can be tried on for a moment: the first that the career ever wore.</summary>
    static readonly EquipmentType[] Equipments = [EquipmentType.Greaves, EquipmentType.Chest, EquipmentType.Gloves];

    readonly bool[] equipmentsEnabled = new bool[Equipments.Length];
    readonly Image[] equipmentIcons = [.. Equipments.Select(_ => new Image())];

    CharacterBodyCusto? currentCusto;
    EquipmentAppearanceSetData currentEquipmentAppearanceSetData;
    int facialExpression;
    bool hasHeadGear;
    float characterRot, currentCharacterRot;
    Vector2 framing = HeadOnly;

    public CharacterCreation(float stageHeight = 600)
    {
        hero = new(characterParent, HeroYaw);
        Build(stageHeight);
    }

    /// <summary>Any choice was made, also while it is being set up.</summary>
    public event Action? UserChangedCusto;

    public CareerType CurrentCareerType { get; private set; }
    public CharacterBodyGender CurrentGender => currentCusto?.GetGender() ?? CharacterBodyGender.Male;

    bool ShowsHead => editFrames.Current is not (BodyFrame or GearFrame);

    CharacterAppearance? currentCharacter => hero.Appearance;

    public void Initialize(
        CharacterBodyCusto? custo, EquipmentAppearanceSetData equipmentAppearanceSetData, CareerType currentCareerType)
    {
        InitializeCharacter(custo, equipmentAppearanceSetData, currentCareerType);
        InitializePanel();
        characterRot = currentCharacterRot = 0;
    }

    /// <summary>Shows another hero, or another career's clothes, and leaves the open panel as it is.</summary>
    public void InitializeCharacter(
        CharacterBodyCusto? custo, EquipmentAppearanceSetData equipmentAppearanceSetData, CareerType currentCareerType)
    {
        if (custo is null)
        {
            EngineLog.Error($"Tried to apply null CharacterBodyCusto on '{Name}'");
            return;
        }
        CurrentCareerType = currentCareerType;
        currentCusto = custo.CreateCopy();
        currentEquipmentAppearanceSetData = equipmentAppearanceSetData;
        RefreshCharacterCusto();
    }

    /// <summary>A little jump, for a choice that is worth one.</summary>
    public void PunchCharacter() => currentCharacter?.Place.PunchScale(new(0.1f), 0.15f);

    public void InitializePanel() => SetEditFrame(StartingEditFrame);

    /// <summary>The very record that it changes.</summary>
    public CharacterBodyCusto? GetCurrentCusto() => currentCusto;

    public void SetGender(CharacterBodyGender gender)
    {
        if (currentCusto is null || gender == CurrentGender) return;
        currentCusto.Gender = (byte)gender;
        RefreshCharacterCusto();
    }

    public void SetEyesColor(int eyesColorIndex) => Change((custo, character) =>
        character.SetEyesColor((EyesColors)(custo.EyesColor = (byte)eyesColorIndex)));

    public void SetSkinColor(int skinColorIndex) => Change((custo, character) =>
        character.SetSkinColor((AllSkinColors)(custo.SkinColor = (byte)skinColorIndex)));

    public void SetHairColor(int hairColorIndex) => Change((custo, character) =>
        character.SetHairColor((AllHairColors)(custo.HairColor = (byte)hairColorIndex)));

    /// <summary>-1 is none; so too for <see cref="SetFacialHairStyle"/>.</summary>
    public void SetHairStyle(int hairStyleIndex) => Change((custo, character) =>
        custo.HairStyleID = character.SetHairStyle(hairStyleIndex));

    public void SetFacialHairStyle(int facialHairIndex) => Change((custo, character) =>
        character.SetFacialHairStyle(custo.FacialHairStyleID = facialHairIndex));

    public void SetHideHeadGear(bool hideHeadGear)
    {
        if (currentCusto is null) return;
        currentCusto.HideHeadGear = hideHeadGear;
        RefreshCharacterCusto();
    }

    public void SwitchHideHeadGear() => SetHideHeadGear(currentCusto?.HideHeadGear == false);

    /// <summary>Only to look at: it is no part of the customisation.</summary>
    public void SetFacialExpression(int facialExpressionIndex)
    {
        facialExpression = facialExpressionIndex;
        MakeFace(smooth: true);
        ShowChoices();
    }

    /// <summary>Tries a piece on, or puts the own one back.</summary>
    public void SetEquipment(int equipmentIndex)
    {
        if (equipmentIndex < 0 || equipmentIndex >= Equipments.Length) return;
        equipmentsEnabled[equipmentIndex] = !equipmentsEnabled[equipmentIndex];
        ApplyCustoToCurrentCharacter();
        ShowChoices();
    }

    public void RandomizeCharacterCusto()
    {
        var drawn = CharacterBodyCusto.GenerateRandomCharacterBodyCusto();
        drawn.HideHeadGear = currentCusto?.HideHeadGear ?? false;
        currentCusto = drawn;
        RefreshCharacterCusto();
    }

    public void RefreshCharacterCusto()
    {
        if (currentCusto is null) return;
        ApplyCustoToCurrentCharacter();
        // The other gender may have fewer styles.
        currentCusto.HairStyleID = currentCharacter!.GetHairStyleID();
        NotifyUserChangedCusto();
    }

    public void ApplyCustoToCurrentCharacter()
    {
        if (currentCusto is null) return;
        var shown = EquipmentAppearanceSet.FromData(ShownEquipment(), CurrentGender);
        hasHeadGear = shown.HasHeadGearEquipment();
        hero.Dress(CurrentCareerType, currentCusto, shown);
        MakeFace(smooth: false);
        BareHeadForHair();
    }

    protected override void Step(float realSeconds)
    {
        currentCharacterRot = float.Lerp(currentCharacterRot, characterRot, Math.Min(1, realSeconds * TurnRate));
        characterParent.LocalRotation = Rotations.Euler(0, currentCharacterRot, 0);
        framing = Vector2.Lerp(framing, ShowsHead ? HeadOnly : WholeHero, Math.Min(1, realSeconds * TurnRate));
        // The camera stands still: he comes nearer.
        var scale = WholeHero.Y / framing.Y;
        characterParent.LocalScale = new(scale);
        characterParent.LocalPosition = new(0, WholeHero.X - framing.X * scale, 0);
    }

    void Change(Action<CharacterBodyCusto, CharacterAppearance> change)
    {
        if (currentCusto is null || currentCharacter is null) return;
        change(currentCusto, currentCharacter);
        NotifyUserChangedCusto();
    }

    void NotifyUserChangedCusto()
    {
        ShowChoices();
        UserChangedCusto?.Invoke();
    }

    void MakeFace(bool smooth) => currentCharacter?.GetCharacterExpressionBehaviour()
        .SetFacialExpression(FacialExpressionScriptable.Named(FacialExpressions[facialExpression]), smooth);

    /// <summary>While hair is being chosen, a helmet must not hide it.</summary>
    void BareHeadForHair()
    {
        if (currentCusto is null || currentCharacter is null) return;
        var bare = currentCusto.HideHeadGear || editFrames.Current is HairFrame or BeardFrame;
        currentCharacter.SetHideHeadGear(bare);
        currentCharacter.ShowHeadGear(hasHeadGear && !bare);
    }

    EquipmentAppearanceSetData ShownEquipment()
    {
        if (!equipmentsEnabled.Contains(true)) return currentEquipmentAppearanceSetData;
        var starting = Wardrobe.Starting(OnlineServicesInterface.Instance.GameAssetsService.Tables);
        var own = currentEquipmentAppearanceSetData;
        var first = starting.AppearanceOf(CurrentCareerType);
        return own with
        {
            bottomEquipmentID = equipmentsEnabled[0] ? first.bottomEquipmentID : own.bottomEquipmentID,
            topEquipmentID = equipmentsEnabled[1] ? first.topEquipmentID : own.topEquipmentID,
            handsEquipmentID = equipmentsEnabled[2] ? first.handsEquipmentID : own.handsEquipmentID,
        };
    }
}
