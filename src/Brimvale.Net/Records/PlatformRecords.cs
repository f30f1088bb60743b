using Veltrane.Dto;
using Veltrane.Plugins.Authentication;

namespace Veltrane;

public static class PlatformRecords
{
    /// <summary>Adds the records of tokens, scenes, login and the platform's own services.</summary>
    public static CodecTable AddPlatformRecords(this CodecTable table) => table
        .Record<ConnectionData>().Record<SystemResponse>().Record<Empty>()
        .Record<RouteDto>().Record<SceneInfosRequestDto>().Record<SceneInfosDto>()
        .Record<ConnectToSceneMsg>().Record<ConnectionResult>().Map<string, ushort>()
        .Record<AuthParameters>().Record<LoginResult>().Record<FederatedAuthOperation>()
        .Record<MetafileDTO>()
        .Record<TransactionCommandDto>().Record<UpdateDto>().Record<UpdateResponseDto>();
}
