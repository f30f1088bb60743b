using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.Loader;
using Brimvale.Server;

namespace Brimvale.Harness;

/// <summary>
/// One more whole client in this process. It has its own copy of the game's assemblies, and so of every static. Its types are therefore
/// not the caller's: code goes over as a <c>static</c> lambda, and only .NET's own types (numbers, texts, tuples) travel with it and back.
/// </summary>
public sealed class OtherClient : IDisposable
{
    /// <summary>A copy that has served is used again, already compiled: its statics were reset with its run.</summary>
    static readonly ConcurrentBag<Copy> Idle = [];

    readonly Copy copy = Idle.TryTake(out var used) ? used : new Copy();
    IDisposable? game;

    internal OtherClient(string home, Uri server) => game = (IDisposable)Call(Start, home, server)!;

    public T Ask<T>(Func<RunningGame, T> question) => (T)Call(question, game)!;
    public T Ask<TArgument, T>(TArgument argument, Func<RunningGame, TArgument, T> question) => (T)Call(question, game, argument)!;
    public void Do(Action<RunningGame> act) => Call(act, game);
    public void Do<TArgument>(TArgument argument, Action<RunningGame, TArgument> act) => Call(act, game, argument);

    public void Step() => Do(static game =>
    {
        Stepping.WaitForWorkers();
        game.Run.Step();
    });

    public void Dispose()
    {
        if (Interlocked.Exchange(ref game, null) is not { } running) return;
        running.Dispose();
        Idle.Add(copy);
    }

    static RunningGame Start(string home, Uri server) => new(() => Install.OpenMenu(home, server));

    /// <summary>Runs the twin of that method in the copy.</summary>
    object? Call(Delegate code, params object?[] arguments)
    {
        if (code.Target?.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) is [_, ..])
            throw new ArgumentException("Another client sees none of your variables: use a static lambda, and its argument.", nameof(code));
        var twin = copy.LoadFromAssemblyName(code.Method.Module.Assembly.GetName()).ManifestModule.ResolveMethod(
            code.Method.MetadataToken)!;
        var target = twin.IsStatic ? null : Activator.CreateInstance(twin.DeclaringType!);
        return twin.Invoke(target, BindingFlags.DoNotWrapExceptions, binder: null, arguments, culture: null);
    }

    /// <summary>Our own assemblies anew. Packages and the server are shared: Orleans would find every grain twice.</summary>
    sealed class Copy() : AssemblyLoadContext(nameof(OtherClient))
    {
        static readonly string? Server = typeof(GameServer).Assembly.GetName().Name;

        protected override Assembly? Load(AssemblyName name) =>
            name.Name != Server && name.Name?.StartsWith("brimvale", StringComparison.OrdinalIgnoreCase) == true
                ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, $"{name.Name}.dll"))
                : null;
    }
}
