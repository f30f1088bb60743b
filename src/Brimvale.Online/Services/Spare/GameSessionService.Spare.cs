/*
 * Controls the game session's connection and sends the player's readiness, role choices and
 * results.
 */
namespace KYR.Online;

public sealed partial class GameSessionService
{
    public string SceneId => scene.Id;

    public Task Connect() => scene.Connect();
    public Task LeaveSession() => scene.Disconnect();
    /// <summary>
    /// The writer does nothing: the packet's arrival is the whole message.
    /// </summary>
    public void Ready() => scene.SendPacket(Routes.GameSession.PlayerReady, static _ => { });

    public void SelectRole(HeroRole role) =>
        scene.Send(Routes.GameSession.SelectRole, new HeroRoleSelectionUpdate { IsActionSelection = true, Role = (byte)role });

    public void ReleaseRole(HeroRole role) => scene.Send(Routes.GameSession.ReleaseRole, new HeroRoleSelectionUpdate { Role = (byte)role });

    /// <summary>
    /// The caller picks both types, which must match what the server reads and answers.
    /// </summary>
    public Task<TAnswer> SendGameResult<TResult, TAnswer>(TResult result) =>
        scene.Call(Routes.GameSession.PostResults).With(result).Answer<TAnswer>();
}
