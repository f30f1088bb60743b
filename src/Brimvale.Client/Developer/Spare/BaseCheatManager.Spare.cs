namespace KYR;

public partial class BaseCheatManager
{
    public void StartCheat(string cheatName)
    {
        if (CheatSettings.CheatInfos.FirstOrDefault(info => info.label == cheatName) is { } cheat) Start(cheat);
    }
}
