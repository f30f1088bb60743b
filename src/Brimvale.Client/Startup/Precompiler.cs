using System.Reflection;
using System.Runtime.CompilerServices;
using Brimvale.Art.Arenas;

namespace Brimvale.Client.Startup;

/// <summary>
/// The runtime compiles a method when it is first called, so the first blow, spell and death of a raid would each cost the frame
/// that they happen in. This compiles the game on a spare core while the player still chooses his raid.
/// </summary>
public static class Precompiler
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>One type of each assembly, in the order in which a raid needs them.</summary>
    static readonly Type[] Landmarks =
        [typeof(GameScheduler), typeof(Precompiler), typeof(RunState), typeof(Node), typeof(CoreEvent), typeof(Arena)];

    /// <summary>On a machine without a core to spare, the game and its server go first.</summary>
    public static void Begin() =>
        new Thread(CompileAll) { IsBackground = true, Name = nameof(Precompiler), Priority = ThreadPriority.Lowest }.Start();

    static void CompileAll()
    {
        var methods = Landmarks.SelectMany(landmark => landmark.Assembly.GetTypes())
            .SelectMany(type => type.GetMembers(Declared).OfType<MethodBase>())
            .Where(method => !method.ContainsGenericParameters && method.GetMethodBody() is not null);
        foreach (var method in methods) RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
