using Brimvale.Server.Time;

namespace Brimvale.Server.Services;

static class DevRoutes
{
    public static void Add(HostedScene scene, ServerSettings settings, Calendar calendar, GameClock clock)
    {
        scene.Announce(Routes.Dev.Plugin);
        var proof = settings is { Developer: true, DeveloperKey: [_, ..] key } ? new KeyProof(key) : null;
        scene.Procedure(Routes.Dev.ProveKey, call => proof?.For(call.RemotePeer.Token));
        scene.Procedure(Routes.Dev.MoveClock, async call =>
        {
            var seconds = call.ReadObject<long>();
            settings.RequireDeveloper(call.ReadObject<string?>());
            await calendar.Move(seconds);
            return Calculator.ConvertToPointInTime(clock.UtcNow, DateTimeIntervalType.Seconds);
        });
    }
}
