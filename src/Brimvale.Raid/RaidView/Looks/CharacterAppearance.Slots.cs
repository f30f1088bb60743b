using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;

namespace BV;

// Setting a slot never shows or hides it.
public partial class CharacterAppearance
{
    /// <summary>The events of clips that put a prop into the right hand, and the weapon back.</summary>
    const string TakesProp = "prop", TakesWeapon = "weapon";

    public required MeshRenderer headGearMeshRenderer, bodyChestMeshRenderer, bodyGlovesMeshRenderer, bodyGreavesMeshRenderer;
    public required MeshRenderer propRightHandMeshRenderer, propLeftHandMeshRenderer, backpackMeshRenderer;

    List<MeshRenderer> Parts => figure.Node.AllBelow<MeshRenderer>(includeInactive: true);

    public void ShowHeadGear(bool show) => headGearMeshRenderer.Enabled = show;

    public void SetRightHandPropFromIndex(int index) => SetRightHandProp(ArchetypeParameters.characterProps.ElementAtOrDefault(index));
    public void SetRightHandProp(CharacterPropScriptable? prop) => Hold(propRightHandMeshRenderer, prop);

    public void ResetRightHandToCurrentWeapon() => WearOrHide(propRightHandMeshRenderer, currentEquipmentAppearanceSet?.weaponEquipment);

    protected override void OnCreate() => characterAnimator.EventReached += OnClipEvent;

    void OnClipEvent(ClipEvent happening)
    {
        if (happening.Name == TakesProp) SetRightHandPropFromIndex(happening.Value);
        else if (happening.Name == TakesWeapon) ResetRightHandToCurrentWeapon();
    }

    void ApplyEquipmentAppearanceSet(CareerType careerType)
    {
        if (currentEquipmentAppearanceSet is not { } set)
        {
            EngineLog.Error($"Tried to apply null EquipmentAppearanceSet on '{Node.Name}'");
            return;
        }
        SetCareerType(careerType);
        // A cook needs the left hand, and carries things on the back.
        var (carrier, free) = currentCareerType == CareerType.Cook
            ? (backpackMeshRenderer, propLeftHandMeshRenderer)
            : (propLeftHandMeshRenderer, backpackMeshRenderer);
        Fill("HeadGear", headGearMeshRenderer, set.headGearEquipment);
        Fill("BodyTop", bodyChestMeshRenderer, set.topEquipment);
        Fill("BodyHands", bodyGlovesMeshRenderer, set.handsEquipment);
        Fill("BodyBottom", bodyGreavesMeshRenderer, set.bottomEquipment);
        Fill("Weapon", propRightHandMeshRenderer, set.weaponEquipment);
        Fill("Accessory", carrier, set.accessoryEquipment);
        free.Enabled = false;
        ShowHeadGear(WornHeadGear is not null);
    }

    void Fill(string slotName, MeshRenderer slot, EquipmentAppearanceScriptable? equipment)
    {
        if (equipment is null) EngineLog.Warning($"Tried to set a null EquipmentAppearance on {slotName}, reseting.");
        slot.Enabled = true;
        WearOrHide(slot, equipment);
    }

    void WearOrHide(MeshRenderer slot, EquipmentAppearanceScriptable? equipment)
    {
        if (equipment is null) slot.Enabled = false;
        else Wear(slot, equipment);
    }

    void Wear(MeshRenderer slot, EquipmentAppearanceScriptable? equipment)
    {
        if (equipment is null) EngineLog.Error($"Tried to set a null EquipmentAppearance on {Node.Name}.");
        else
        {
            slot.Asset = equipment.mesh;
            slot.Material = equipment.material;
        }
    }

    void Hold(MeshRenderer hand, CharacterPropScriptable? prop)
    {
        if (prop is null) EngineLog.Error($"Tried to set a null CharacterPropScriptable on {Node.Name}.");
        else
        {
            hand.Asset = prop.mesh;
            hand.Material = prop.material;
            hand.Enabled = true;
        }
    }
}
