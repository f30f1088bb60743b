using BV.CharacterCusto;

namespace Brimvale.Client.Onboarding;

/// <summary>What the keeper of the pantry says to somebody who has just arrived.</summary>
public static class FirstDialogs
{
    static CharacterAppearanceSetup Keeper
    {
        get
        {
            const CharacterBodyGender Gender = CharacterBodyGender.Male;
            var clothes = EquipmentAppearanceSet.FromData(OnBoardingManager.GetEquipmentAppearanceSetOfCareer(CareerType.Cook), Gender);
            return new()
            {
                gender = Gender, hairColor = AllHairColors.White, facialHairStyleID = 3, eyesColor = EyesColors.Blue,
                topEquipment = clothes.topEquipment, handsEquipment = clothes.handsEquipment, bottomEquipment = clothes.bottomEquipment,
                facialExpression = Face("happy"),
            };
        }
    }

    public static Screen_RPDialog BeforeProfileCreation() => new()
    {
        Speaker = Keeper,
        Pages =
        [
            new($"Welcome to Brimvale! I am {Marked("Barnaby")}, and I look after the pantry."),
            new($"That is, I did. Last night the {Marked("goblins")} came, and now I look after some very clean shelves.")
            {
                infoImage = Illustrations.Of("foe-goblin"), infoImageTitle = "A goblin", infoImageFrameColor = Theme.Monster.Base,
                characterFacialExpression = Face("sad"),
            },
            new($"Somebody should fetch it all back. Somebody brave, or at least hungry. And who are {Marked("you")}?")
            {
                characterFacialExpression = Face("surprised"),
            },
        ],
    };

    public static Screen_RPDialog AfterProfileCreation() => new()
    {
        textSide = 1,
        Speaker = Keeper,
        Pages =
        [
            new("A name that goblins will remember! If they can spell it."),
            new($"Others are on their way to {Marked("Tanglewood")} already. Run, and be back for supper. With the supper, please.")
            {
                infoImage = Illustrations.Of("region-tanglewood"), infoImageTitle = "Tanglewood", infoImageFrameColor = Theme.Go.Base,
            },
        ],
    };

    static FacialExpressionScriptable Face(string name) => FacialExpressionScriptable.Named(name);

    static string Marked(string words) => Screen_RPDialog.textColorTag + words + Screen_RPDialog.endTextColorTag;
}
