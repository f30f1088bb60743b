namespace Veltrane;

/// <summary>A call in the making: <c>scene.Call("inn.book").With(name).With(nights).Answer&lt;bool&gt;()</c>.</summary>
public readonly struct RemoteCall(Scene scene, string route, Action<Stream>? arguments)
{
    /// <summary>Arguments stand one after another, each as its declared type, with nothing around them.</summary>
    public RemoteCall With<T>(T argument)
    {
        var host = scene.Host;
        return new(scene, route, arguments + (frame => host.Serializer().Serialize(argument, frame)));
    }

    public Task<T> Answer<T>() => scene.RpcTask<T>(route, arguments);

    /// <summary>For a call that has no result.</summary>
    public Task Completion() => scene.RpcVoid(route, arguments ?? Frames.Nothing);

    /// <summary>Does not wait for the end of the call, but ends it. False: it ended without a reply.</summary>
    public Task<bool> FirstReply() => scene.RpcFirst(route, arguments ?? Frames.Nothing);
}
