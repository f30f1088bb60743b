using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>One member of a vertex: floats, four bytes as shares of 255, or four bytes as numbers.</summary>
enum Member { Float2 = 2, Float3, Float4, Shares, Numbers }

/// <summary>Indexed triangles on the graphics card. Members take the shader's locations in their order.</summary>
sealed unsafe class VertexBuffer<T> : IDisposable where T : unmanaged
{
    const int GlFloat = 0x1406, GlByte = 0x1401;

    readonly uint array, vertexBuffer, indexBuffer;

    public VertexBuffer(ReadOnlySpan<T> vertices, ReadOnlySpan<ushort> indices, bool changes, params ReadOnlySpan<Member> members)
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (T* first = vertices) vertexBuffer = Rlgl.LoadVertexBuffer(first, vertices.Length * sizeof(T), changes);
        fixed (ushort* first = indices) indexBuffer = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        for (int i = 0, offset = 0; i < members.Length; i++)
        {
            bool bytes = members[i] >= Member.Shares;
            Rlgl.SetVertexAttribute(
                (uint)i, bytes ? 4 : (int)members[i], bytes ? GlByte : GlFloat, members[i] == Member.Shares, sizeof(T), offset);
            Rlgl.EnableVertexAttribute((uint)i);
            offset += bytes ? 4 : (int)members[i] * sizeof(float);
        }
    }

    public void Update(ReadOnlySpan<T> vertices)
    {
        fixed (T* first = vertices) Rlgl.UpdateVertexBuffer(vertexBuffer, first, vertices.Length * sizeof(T), 0);
    }

    public void Draw(int triangles)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, triangles * 3, null);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
    }
}
