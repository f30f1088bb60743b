using Brimvale.Server.Players;

namespace Brimvale.Server.Services;

static class UserDataRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player)
    {
        scene.Announce(Routes.UserData.Plugin);
        player.Changes(Routes.UserData.GetUserData, (me, _) => me.GetUserData());
        player.Changes(Routes.UserData.SetUserData, (me, args) => me.SetUserData(args.Read<UserDataDTO?>()));

        player.Reads(Routes.UserData.GetUserDataWithUserId, (him, _) => him.GetPublicUserData());
        player.About<UserDataDTO?>(Routes.UserData.GetUserDataWithUserId, nobody: null, own: Routes.UserData.GetUserData);

        player.Cheat(Routes.UserData.CheatSetUserData, (him, args) =>
            him.SetUserData(args.AfterUserId().Read<UserDataDTO?>(), withMarks: true));
        player.About(Routes.UserData.CheatSetUserData, nobody: false);
    }
}
