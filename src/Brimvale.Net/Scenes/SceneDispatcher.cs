namespace Veltrane;

/// <summary>Hands scene frames to their scene. The server may speak before the client has taken in its welcome: such frames wait.</summary>
public sealed class SceneDispatcher : IPacketProcessor
{
    public const int MaxWaitingPackets = 1024;

    const int FirstHandle = (int)MessageIDTypes.ID_SCENES;

    readonly Scene?[] _scenes = new Scene?[byte.MaxValue + 1 - FirstHandle];
    readonly List<(byte Handle, Packet Packet)> waiting = [];

    // Held during delivery too, or a fresh packet could overtake those that waited.
    readonly Lock gate = new();

    public void RegisterProcessor(PacketProcessorConfig config) => config.AddCatchAllProcessor(Handle);

    public void AddScene(Scene scene, Action<Exception> reportFailure)
    {
        lock (gate)
        {
            _scenes[scene.Handle - FirstHandle] = scene;
            var early = waiting.FindAll(entry => entry.Handle == scene.Handle);
            waiting.RemoveAll(entry => entry.Handle == scene.Handle);
            foreach (var (_, packet) in early)
            {
                try
                {
                    Deliver(scene, packet);
                }
                catch (Exception failure)
                {
                    reportFailure(failure);
                }
            }
        }
    }

    public void RemoveScene(byte sceneHandle)
    {
        lock (gate) _scenes[sceneHandle - FirstHandle] = null;
    }

    /// <summary>Handles mean nothing beyond their connection.</summary>
    public void Clear()
    {
        lock (gate)
        {
            Array.Clear(_scenes);
            waiting.Clear();
        }
    }

    bool Handle(byte handle, Packet packet)
    {
        if (handle < FirstHandle) return false;
        lock (gate)
        {
            if (_scenes[handle - FirstHandle] is { } scene)
            {
                Deliver(scene, packet);
                return true;
            }
            if (waiting.Count == MaxWaitingPackets) waiting.RemoveAt(0);
            waiting.Add((handle, packet));
            return true;
        }
    }

    static void Deliver(Scene scene, Packet packet)
    {
        packet.Metadata["scene"] = scene;
        scene.HandleMessage(packet);
    }
}
