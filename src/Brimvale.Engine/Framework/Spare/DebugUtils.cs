using System.Diagnostics;
using Brimvale.Engine.Geometry;

namespace KYR.DebugTools;

/// <summary>Shapes of lines that stay for some seconds, and a readable call stack.</summary>
public static partial class DebugUtils
{
    /// <summary>An axis-aligned box.</summary>
    public static void Draw(Bounds bounds, Color color, float duration)
    {
        for (var corner = 0; corner < 8; corner++)
        {
            for (var axis = 1; axis < 8; axis *= 2)
                if ((corner & axis) == 0) Lines.Add(Corner(corner), Corner(corner | axis), color, duration);
        }

        Vector3 Corner(int index) => new(
            (index & 1) == 0 ? bounds.Min.X : bounds.Max.X, (index & 2) == 0 ? bounds.Min.Y : bounds.Max.Y,
            (index & 4) == 0 ? bounds.Min.Z : bounds.Max.Z);
    }

    public static void DrawStar(Vector3 position, Color color, float size, float duration)
    {
        foreach (var axis in new[] { Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ })
            Lines.Add(position - axis * size, position + axis * size, color, duration);
    }

    /// <param name="I">One half axis; <paramref name="J"/> is the other.</param>
    public static void DrawEllipse(Vector3 position, Vector3 I, Vector3 J, Color color, float duration, int segments)
    {
        for (var i = 0; i < segments; i++) Lines.Add(At(i), At(i + 1), color, duration);

        Vector3 At(int index)
        {
            var (sine, cosine) = MathF.SinCos(index * MathF.Tau / segments);
            return position + cosine * I + sine * J;
        }
    }

    /// <param name="frameIndex">0 is this method itself.</param>
    /// <returns>Null: there are not so many frames.</returns>
    public static Source[]? GetCallStack(int frameIndex)
    {
        var frames = new StackTrace(fNeedFileInfo: true).GetFrames();
        if (frames.Length >= frameIndex) return [.. frames.Skip(frameIndex).Select(frame => new Source(frame))];
        EngineLog.Error($"Not enough frames (only {frames.Length} wanted {frameIndex})");
        return null;
    }

    public readonly record struct Source(int line, string? fileName, string callerName)
    {
        public Source(StackFrame frame) : this(frame.GetFileLineNumber(), frame.GetFileName(), CallerOf(frame)) { }

        static string CallerOf(StackFrame frame)
        {
            var method = frame.GetMethod();
            return $"{Nicify(method?.DeclaringType?.Name ?? nameof(Object))}.{Nicify(method?.Name ?? "")}";
        }

        /// <summary>What the compiler makes of a routine is named "&lt;Routine&gt;d__1".</summary>
        static string Nicify(string name) =>
            name.StartsWith('<') && name.IndexOf('>') is > 0 and var end ? name[1..end] : name;
    }

    /// <summary>Draws each line anew until its time is over.</summary>
    internal sealed class Lines : FrameSystem
    {
        readonly List<(Vector3 From, Vector3 To, Color Color, float Until)> lasting = [];

        public static void Add(Vector3 from, Vector3 to, Color color, float duration) =>
            FrameLoop.Use<Lines>().lasting.Add((from, to, color, Time.Now + duration));

        protected internal override void Animate()
        {
            foreach (var (from, to, color, _) in lasting) GizmosExtensions.DrawLine(from, to, color);
            lasting.RemoveAll(static line => line.Until <= Time.Now);
        }
    }
}
