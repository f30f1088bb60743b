using Brimvale.Net.Hosting;
using Brimvale.Server.Players;
using BVModels;

namespace Brimvale.Server.Services;

static class CareerRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player)
    {
        scene.Announce("brimvale.career");
        player.Reads("career.askcareer", (me, args) =>
        {
            _ = args.Member<CareerType>(); // the asker's own, which changes nothing
            return me.GetCareer(args.Member<CareerType>());
        });
        player.Changes("career.spelldeckactions", (me, args) =>
            me.EditDeck(args.Member<CareerType>(), args.Id(), args.Member<ProfileDatabaseAction>(), index: args.Read<byte>()));
        player.Cheat("career.xpactions", (me, args) => me.AddCareerXp(args.Member<CareerType>(), args.Int()));
        player.Cheat("career.levelactions", (me, args) => me.SetCareerLevel(args.Member<CareerType>(), args.Int()));

        // Equipment is won, never asked for.
        scene.Procedure("career.equipmentactions", _ => false);
    }
}
