using System.Reflection;
using LiteNetLib;

namespace Brimvale.Net.Peers;

/// <summary>A field of the library's peer whose type is hidden too, so that no <c>UnsafeAccessor</c> can hand it out.</summary>
record HiddenField(string Name, Type? Type)
{
    readonly FieldInfo? field = typeof(LiteNetPeer).GetField(Name, BindingFlags.Instance | BindingFlags.NonPublic) is { } found
        && found.FieldType.IsAssignableTo(Type) ? found : null;

    /// <exception cref="MissingFieldException">The library's version has it no more, or with another type.</exception>
    public object? In(LiteNetPeer peer) => (field ?? throw new MissingFieldException(typeof(LiteNetPeer).FullName, Name)).GetValue(peer);
}
