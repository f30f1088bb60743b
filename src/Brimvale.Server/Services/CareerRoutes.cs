using Brimvale.Server.Players;

namespace Brimvale.Server.Services;

static class CareerRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player)
    {
        scene.Announce(Routes.Career.Plugin);
        player.Reads(Routes.Career.AskCareer, (me, args) =>
        {
            _ = args.Member<CareerType>(); // the asker's own, which changes nothing
            return me.GetCareer(args.Member<CareerType>());
        });
        player.Changes(Routes.Career.SpellDeckActions, (me, args) =>
            me.EditDeck(args.Member<CareerType>(), args.Id(), args.Member<ProfileDatabaseAction>(), index: args.Read<byte>()));
        player.Cheat(Routes.Career.XpActions, (me, args) => me.AddCareerXp(args.Member<CareerType>(), args.Int()));
        player.Cheat(Routes.Career.LevelActions, (me, args) => me.SetCareerLevel(args.Member<CareerType>(), args.Int()));

        // Equipment is won, never asked for.
        scene.Procedure(Routes.Career.EquipmentActions, _ => false);
    }
}
