namespace BV.UI;

public sealed partial class StagedHero
{
    /// <summary>As somebody who only talks.</summary>
    public CharacterAppearance Dress(CharacterAppearanceSetup setup)
    {
        // On the same body, clothes would stay hidden that the speaker before went without.
        Destroy();
        var appearance = BodyOf(setup.gender);
        appearance.SetupCharacter(setup);
        return appearance;
    }

    /// <summary>He is made anew when he is dressed again.</summary>
    public void Destroy()
    {
        Appearance?.Node.Destroy();
        Appearance = null;
    }
}
