namespace Veltrane;

/// <summary>Hands scene frames to their scene. The server may speak before the client has taken in its welcome: such frames wait.</summary>
public sealed class SceneDispatcher : IPacketProcessor
{
    public const int MaxWaitingPackets = 1024;

    private const int FirstHandle = (int)MessageIDTypes.ID_SCENES;

    private readonly Scene?[] _scenes = new Scene?[byte.MaxValue + 1 - FirstHandle];
    private readonly List<(byte Handle, Packet Packet)> _waiting = [];

    // Held during delivery too, or a fresh packet could overtake those that waited.
    private readonly Lock _gate = new();

    public void RegisterProcessor(PacketProcessorConfig config) => config.AddCatchAllProcessor(Handle);

    public void AddScene(Scene scene, Action<Exception> reportFailure)
    {
        lock (_gate)
        {
            _scenes[scene.Handle - FirstHandle] = scene;
            var early = _waiting.FindAll(entry => entry.Handle == scene.Handle);
            _waiting.RemoveAll(entry => entry.Handle == scene.Handle);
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
        lock (_gate) _scenes[sceneHandle - FirstHandle] = null;
    }

    /// <summary>Handles mean nothing beyond their connection.</summary>
    public void Clear()
    {
        lock (_gate)
        {
            Array.Clear(_scenes);
            _waiting.Clear();
        }
    }

    private bool Handle(byte handle, Packet packet)
    {
        if (handle < FirstHandle) return false;
        lock (_gate)
        {
            if (_scenes[handle - FirstHandle] is { } scene)
            {
                Deliver(scene, packet);
                return true;
            }
            if (_waiting.Count == MaxWaitingPackets) _waiting.RemoveAt(0);
            _waiting.Add((handle, packet));
            return true;
        }
    }

    private static void Deliver(Scene scene, Packet packet)
    {
        packet.Metadata["scene"] = scene;
        scene.HandleMessage(packet);
    }
}
