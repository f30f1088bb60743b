using Brimvale.Engine.Geometry;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>The graphics card's copies of meshes: made at first sight, dropped when long unseen, so that nobody has to free one.</summary>
sealed class MeshStore : IDisposable
{
    const int FramesKept = 1200;

    readonly Dictionary<Mesh, Copy> copies = [];
    int frame;

    public void BeginFrame()
    {
        if (++frame % FramesKept == 0) DropUnseenSince(frame - FramesKept);
    }

    public void Draw(Mesh mesh)
    {
        if (!copies.TryGetValue(mesh, out var copy)) copies[mesh] = copy = new(mesh);
        if (copy.Version != mesh.Version) copy.Buffer.Update(mesh.Vertices);
        copy.Version = mesh.Version;
        copy.LastSeen = frame;
        copy.Buffer.Draw(mesh.TriangleCount);
    }

    public void Dispose() => DropUnseenSince(int.MaxValue);

    void DropUnseenSince(int oldest)
    {
        foreach (var (mesh, copy) in copies)
            if (copy.LastSeen < oldest && copies.Remove(mesh)) copy.Dispose();
    }

    sealed class Copy(Mesh mesh) : IDisposable
    {
        public readonly VertexBuffer<PackedVertex> Buffer = new(mesh.Vertices, mesh.Indices, changes: mesh.Version > 0,
            Member.Float3, Member.Float3, Member.Float4, Member.Float4, Member.Shares, Member.Numbers);
        public int Version = mesh.Version, LastSeen;

        public void Dispose() => Buffer.Dispose();
    }
}
