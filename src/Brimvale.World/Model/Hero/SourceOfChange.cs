namespace BVModels;

/// <summary>Why a currency changed. The analytics and the top bar tell these apart.</summary>
public static class SourceOfChange
{
    public const string ChestOpened = "ChestOpened";
    public const string SellRsc = "SellRsc";
    public const string SellEquipment = "SellEquipment";
    public const string UpgradeSpell = "UpgradeSpell";
    public const string FakeInit = "FakeInit";
    public const string InitFromServer = "InitFromServer";
    public const string Cheat = "Cheat";
}
