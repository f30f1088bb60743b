namespace BV.Gameplay;

public sealed partial class GameplayServer
{
    public StartGameVariables GetGameVariables() => variables;
}
