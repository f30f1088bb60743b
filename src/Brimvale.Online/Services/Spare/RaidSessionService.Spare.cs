namespace KYR.Online;

public sealed partial class RaidSessionService
{
    public void SendMetaMessage(RaidMetaMessage msg, long p0) => Send(Routes.RaidSession.MetaMessage, msg, p0);
    public void SendStopRaidSession() => scene.SendPacket(Routes.RaidSession.Stop, static _ => { });
}
