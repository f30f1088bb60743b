namespace KYR.Online;

/// <summary>What the game makes up where no server says otherwise.</summary>
public sealed partial class FakeData(GameTables data)
{
    /// <summary>The career's default potions. A profile from the server names none, so this serves online too.</summary>
    public List<GPSpellData> CreateFakeItemsDeck(CareerType careerType) =>
        [.. data.Parameters.GetDefaultItemsDeckForCareer(careerType, rank: 0, data.Catalogue)];
}
