/*
 * Proves that the non-public members of LiteNetLib which the UDP code reaches for exist in the
 * library in use. Reflection gathers the accessors, hidden fields and packet kinds of that
 * assembly as actions, which are then run one by one. New ones are found without a change here,
 * provided that they are static members or values of PacketKind.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Brimvale.Net.Peers;
using LiteNetLib;

namespace Brimvale.Net.Tests;

public sealed class HiddenMemberTests
{
    const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static Type PacketProperty => Type.GetType("LiteNetLib.PacketProperty, LiteNetLib", throwOnError: true)!;

    [Fact]
    public void The_UDP_library_still_has_each_hidden_member_that_we_reach_for()
    {
        var types = typeof(UdpManager).Assembly.GetTypes();
        // Made without its constructor, as only its fields are looked up.
        var peer = (LiteNetPeer)RuntimeHelpers.GetUninitializedObject(typeof(LiteNetPeer));
        Action[] uses =
        [
            // The runtime looks for an accessor's member when it compiles the accessor.
            .. from accessor in types.SelectMany(type => type.GetMethods(Statics))
               where accessor.IsDefined(typeof(UnsafeAccessorAttribute))
               select (Action)(() => RuntimeHelpers.PrepareMethod(accessor.MethodHandle)),
            .. from field in types.SelectMany(type => type.GetFields(Statics))
               where field.FieldType.IsAssignableTo(typeof(HiddenField))
               select (Action)(() => ((HiddenField)field.GetValue(null)!).In(peer)),
            .. from kind in Enum.GetValues<PacketKind>()
               select (Action)(() => Assert.Equal($"{kind} = {kind:D}", $"{kind} = {Enum.Parse(PacketProperty, $"{kind}"):D}")),
        ];

        // Failures are collected, not thrown, so one run lists everything that a library update
        // broke.
        var broken = uses.Select(Record.Exception).Select(failure => failure?.Message).OfType<string>().ToArray();

        // A search that finds nothing would otherwise pass.
        Assert.NotEmpty(uses);
        Assert.True(broken is [], string.Join('\n', broken));
    }
}
