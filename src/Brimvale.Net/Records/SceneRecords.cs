namespace Veltrane.Dto;

public sealed class RouteDto : IRecord<RouteDto>
{
    /// <summary>0 for a route of the client that the server has not numbered yet.</summary>
    public ushort Handle;
    public Dictionary<string, string>? Metadata;
    public string? Name;

    public static RecordLayout<RouteDto> Layout => new() { r => ref r.Handle, r => ref r.Metadata, r => ref r.Name };
}

public sealed class SceneInfosRequestDto : IRecord<SceneInfosRequestDto>
{
    public Dictionary<string, string>? Metadata;
    public string? Token;

    public static RecordLayout<SceneInfosRequestDto> Layout => new() { r => ref r.Metadata, r => ref r.Token };
}

/// <summary>A scene as its host describes it.</summary>
public sealed class SceneInfosDto : IRecord<SceneInfosDto>
{
    public string? SceneId;
    public Dictionary<string, string>? Metadata;
    public List<RouteDto>? Routes;
    /// <summary>The name of the serializer that the connection uses from now on.</summary>
    public string? SelectedSerializer;

    public static RecordLayout<SceneInfosDto> Layout => new()
    {
        r => ref r.SceneId,
        r => ref r.Metadata,
        r => ref r.Routes,
        r => ref r.SelectedSerializer,
    };
}

public sealed class ConnectToSceneMsg : IRecord<ConnectToSceneMsg>
{
    public Dictionary<string, string>? ConnectionMetadata;
    /// <summary>The routes on which the client listens.</summary>
    public List<RouteDto>? Routes;
    public string? Token;

    public static RecordLayout<ConnectToSceneMsg> Layout => new()
    {
        r => ref r.ConnectionMetadata,
        r => ref r.Routes,
        r => ref r.Token,
    };
}

public sealed class ConnectionResult() : IRecord<ConnectionResult>
{
    /// <summary>The handle that the server gave each of the client's routes, by name.</summary>
    public Dictionary<string, ushort>? RouteMappings;
    public byte SceneHandle;

    public static RecordLayout<ConnectionResult> Layout => new() { r => ref r.RouteMappings, r => ref r.SceneHandle };

    public ConnectionResult(byte sceneHandle, Dictionary<string, ushort> routeMappings) : this()
    {
        SceneHandle = sceneHandle;
        RouteMappings = routeMappings;
    }
}

/// <summary>An answer without content. Its one member is always written as true, and dropped when read.</summary>
public sealed class Empty : IRecord<Empty>
{
    bool value = true;

    public static Empty Instance { get; } = new();

    public static RecordLayout<Empty> Layout => new(finish: r => r.value = true) { r => ref r.value };
}
