using Brimvale.Engine.Ui;

namespace KYR.Online;

/// <summary>How far the way into a raid has come, for the screens that show it.</summary>
public sealed class ConnexionStateDisplayer : AutoSingleton<ConnexionStateDisplayer>
{
    public enum ConnexionState
    {
        Blank, Connecting, Authenticated, Connected, Matchmaking, Matched, JoiningGame, Joined, ReadyForRaidSession, Disconnected, Error,
    }

    public Label? errorMessageTxt, connexionStateTxt, InGameErrorMessageTxt, InGameConnexionStateTxt;
    public string GameId = "-1";

    public ConnexionState PublicConnexionState { get; private set; }

    public void UpdateConnexionState(ConnexionState state)
    {
        GameLog.Write(LogLevel.Info, $"ConnexionStateDisplayer.ConnexionState:{state}");
        PublicConnexionState = state;
    }

    public void CleanTexts()
    {
        foreach (var label in new[] { errorMessageTxt, connexionStateTxt, InGameErrorMessageTxt, InGameConnexionStateTxt })
            if (label.Exists()) label.Text = "";
    }

    protected override void OnCreate() => MainThread.Initialize();

    protected override void OnStart()
    {
        CleanTexts();
        // It is made by its first use, which may already have set a state.
        UpdateConnexionState(PublicConnexionState);
    }
}
