namespace Veltrane.Plugins.Authentication;

/// <summary>An operation that the server passes on from another user.</summary>
public sealed record OperationCtx(RequestContext<IScenePeer> RequestContext, string? Operation = null, string? OriginId = null);
