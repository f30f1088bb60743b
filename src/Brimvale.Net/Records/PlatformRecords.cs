using Veltrane.Dto;
using Veltrane.Plugins.Authentication;

namespace Veltrane;

public static partial class PlatformRecords
{
    /// <summary>Adds the records of tokens, scenes, login and the platform's own services.</summary>
    public static CodecTable AddPlatformRecords(this CodecTable table)
    {
        AddSpare(table);
        return table
            .Record<ConnectionData>().Record<Empty>()
            .Record<RouteDto>().Record<SceneInfosRequestDto>().Record<SceneInfosDto>()
            .Record<ConnectToSceneMsg>().Record<ConnectionResult>().Map<string, ushort>()
            .Record<AuthParameters>().Record<LoginResult>().Record<FederatedAuthOperation>()
            .Record<MetafileDTO>();
    }

    /// <summary>What only spare services exchange.</summary>
    static partial void AddSpare(CodecTable table);
}
