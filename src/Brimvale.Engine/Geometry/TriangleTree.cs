namespace Brimvale.Engine.Geometry;

/// <summary>Triangles in a box hierarchy, to shoot rays at while models are built.</summary>
public sealed class TriangleTree
{
    struct Node { public Vector3 Min, Max; public int First, Count, Right; }

    readonly Vector3[] a, ab, ac;
    readonly List<Node> nodes = [];

    public TriangleTree(IReadOnlyList<Vertex> vertices, IReadOnlyList<int> indices, int firstIndex = 0)
    {
        int n = (indices.Count - firstIndex) / 3;
        a = new Vector3[n]; ab = new Vector3[n]; ac = new Vector3[n];
        var middle = new Vector3[n];
        for (int i = 0; i < n; i++)
        {
            a[i] = vertices[indices[firstIndex + i * 3]].Position;
            ab[i] = vertices[indices[firstIndex + i * 3 + 1]].Position - a[i];
            ac[i] = vertices[indices[firstIndex + i * 3 + 2]].Position - a[i];
            middle[i] = a[i] + (ab[i] + ac[i]) / 3;
        }
        var order = Enumerable.Range(0, n).ToArray();
        if (n > 0) Split(0, n);
        a = [.. order.Select(i => a[i])]; ab = [.. order.Select(i => ab[i])]; ac = [.. order.Select(i => ac[i])];

        int Split(int first, int count)
        {
            Vector3 min = new(1e9f), max = new(-1e9f), cMin = min, cMax = max;
            for (int i = first; i < first + count; i++)
            {
                int t = order[i];
                Vector3 p = a[t], q = p + ab[t], r = p + ac[t];
                min = Vector3.Min(min, Vector3.Min(p, Vector3.Min(q, r)));
                max = Vector3.Max(max, Vector3.Max(p, Vector3.Max(q, r)));
                cMin = Vector3.Min(cMin, middle[t]); cMax = Vector3.Max(cMax, middle[t]);
            }
            int me = nodes.Count;
            nodes.Add(new Node { Min = min, Max = max, First = first, Count = count });
            if (count <= 4) return me;
            var size = cMax - cMin;
            int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
            Array.Sort(order, first, count, Comparer<int>.Create((i, j) => middle[i][axis].CompareTo(middle[j][axis])));
            int half = count / 2;
            Split(first, half);
            int right = Split(first + half, count - half);
            nodes[me] = nodes[me] with { Count = 0, Right = right };
            return me;
        }
    }

    /// <summary>Distance to the nearest hit, or <paramref name="reach"/> if there is none.</summary>
    public float Cast(Vector3 from, Vector3 direction, float reach, bool any = false)
    {
        if (nodes.Count == 0) return reach;
        var inverse = Vector3.One / direction;
        Span<int> stack = stackalloc int[64];
        int top = 0;
        stack[top++] = 0;
        while (top > 0)
        {
            int at = stack[--top];
            var node = nodes[at];
            Vector3 t0 = (node.Min - from) * inverse, t1 = (node.Max - from) * inverse;
            Vector3 near = Vector3.Min(t0, t1), far = Vector3.Max(t0, t1);
            float enter = MathF.Max(near.X, MathF.Max(near.Y, near.Z)), leave = MathF.Min(far.X, MathF.Min(far.Y, far.Z));
            if (leave < 0 || enter > leave || enter > reach) continue;
            if (node.Count == 0) { stack[top++] = node.Right; stack[top++] = at + 1; continue; }
            for (int i = node.First; i < node.First + node.Count; i++)
            {
                var p = Vector3.Cross(direction, ac[i]);
                float det = Vector3.Dot(ab[i], p);
                if (MathF.Abs(det) < 1e-12f) continue;
                var s = from - a[i];
                float u = Vector3.Dot(s, p) / det;
                if (u < 0 || u > 1) continue;
                var q = Vector3.Cross(s, ab[i]);
                float v = Vector3.Dot(direction, q) / det;
                if (v < 0 || u + v > 1) continue;
                float t = Vector3.Dot(ac[i], q) / det;
                if (t > 1e-4f && t < reach) { reach = t; if (any) return t; }
            }
        }
        return reach;
    }
}
