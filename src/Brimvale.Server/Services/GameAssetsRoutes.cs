using Brimvale.Server.GameData;
using Brimvale.Server.Hosting;
using Brimvale.Server.Social;
using Veltrane;

namespace Brimvale.Server.Services;

static class GameAssetsRoutes
{
    public static void Add(HostedScene scene, GameDataShelf shelf, WebSide web, LobbyDesk desk)
    {
        scene.Announce(Routes.GameAssets.Plugin);
        scene.Procedure(Routes.GameAssets.GetAssetsMetafileDTOs, call =>
        {
            if (call.ReadObject<string?>() != Protocol.GameDataBranch) throw new ClientException("There is no such branch of game data.");
            shelf.Refresh();
            desk[call.RemotePeer].Rules ??= shelf.Rules;
            return (call.ReadObject<List<string>?>() ?? []).Distinct().Select(shelf.Find)
                .OfType<GameDataFile>().Select(file => new MetafileDTO
                {
                    FileName = file.Name,
                    URL = web.UrlOf(file, call.RemotePeer).AbsoluteUri,
                    Path = $"{Protocol.GameDataBranch}/{file.Name}",
                    MD5Hash = file.Hash,
                    ContentMD5Hash = file.Hash,
                }).ToList();
        });
    }
}
