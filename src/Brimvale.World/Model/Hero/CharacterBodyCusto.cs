namespace BV.CharacterCusto;

/// <summary>The body that a player chose for the hero. Every owner keeps a copy of its own.</summary>
public sealed class CharacterBodyCusto : IRecord<CharacterBodyCusto>
{
    /// <summary>The style that is no hair at all. A style's identifier is the value of its enumeration less one.</summary>
    public const int Bare = -1;

    public bool HideHeadGear;
    public int HairStyleID;
    public int FacialHairStyleID = Bare;
    /// <summary>One of <see cref="AllSkinColors"/>.</summary>
    public byte SkinColor;
    /// <summary>One of <see cref="AllHairColors"/>.</summary>
    public byte HairColor;
    /// <summary>One of <see cref="EyesColors"/>.</summary>
    public byte EyesColor;
    /// <summary>A <see cref="CharacterBodyGender"/>.</summary>
    public byte Gender;

    public static RecordLayout<CharacterBodyCusto> Layout => new()
    {
        r => ref r.HideHeadGear,
        r => ref r.HairStyleID,
        r => ref r.FacialHairStyleID,
        r => ref r.SkinColor,
        r => ref r.HairColor,
        r => ref r.EyesColor,
        r => ref r.Gender,
    };

    public CharacterBodyCusto CreateCopy() => (CharacterBodyCusto)MemberwiseClone();

    public CharacterBodyGender GetGender() => (CharacterBodyGender)Gender;
    public bool IsMale() => GetGender() == CharacterBodyGender.Male;
    public bool IsFemale() => GetGender() == CharacterBodyGender.Female;

    public static CharacterBodyCusto GenerateRandomCharacterBodyCusto() =>
        GenerateRandomCharacterBodyCusto((min, max) => Random.Shared.Next(min, max + 1));

    /// <param name="rand">Draws between two bounds, both included. Seeded callers rely on the order of the draws.</param>
    public static CharacterBodyCusto GenerateRandomCharacterBodyCusto(Func<int, int, int> rand)
    {
        var body = new CharacterBodyCusto { Gender = (byte)rand(0, 1), HideHeadGear = rand(0, 1) == 0 };
        var lastHairStyle = body.IsMale() ? (int)AllMaleHairStyles.FringePonytail : (int)AllFemaleHairStyles.TwinBraids;
        body.HairStyleID = rand(Bare, lastHairStyle - 1);
        body.FacialHairStyleID = body.IsFemale() ? Bare : rand(Bare, (int)AllFacialHairStyles.SideburnsGoateeLong - 1);
        body.SkinColor = (byte)rand(0, (int)AllSkinColors.BrownDark);
        body.HairColor = (byte)rand(0, (int)AllHairColors.Red);
        body.EyesColor = (byte)rand(0, (int)EyesColors.Pink);
        return body;
    }
}

public enum CharacterBodyGender : byte { Male, Female }

public enum AllSkinColors : byte { White, BeigeLight, Beige, Yellowish, BrownLight, Brown, BrownDark }

public enum AllHairColors : byte { White, Gray, Blond, Brown, BrownDark, Black, Green, Turquoise, Blue, Pink, Red }

public enum EyesColors : byte { Black, Blue, Green, Brown, Yellow, Red, Purple, Pink }

public enum AllMaleHairStyles : byte
{
    Bald, Short, BowlFringe, ShortSpikes, LongSpikes, Mohawk, Afro, Viking, SamuraiShort, SamuraiLong, FringePonytail,
}

public enum AllFemaleHairStyles : byte
{
    Bald, Short, FringeTwintails, Bobcut, Charleston, FringeCharleston, AsymmetricalCut, FringePigtail, TwinBraids,
}

public enum AllFacialHairStyles : byte
{
    None, HandlebarSoulPatch, FullBeard, GoateeShort, GoateeLong, Mustache, Sideburns, SideburnsGoateeShort, SideburnsGoateeLong,
}
