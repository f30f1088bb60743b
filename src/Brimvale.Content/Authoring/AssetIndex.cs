using System.Collections;
using System.Reflection;

namespace Brimvale.Content.Authoring;

/// <summary>A text, picture, curve or small record, with the asset in which it was written down and the member that holds it.</summary>
public readonly record struct Written<T>(DataAsset Owner, string Member, T Value);

/// <summary>Everything that can be reached from a game's root. It is found by reflection, so that no new member can be forgotten.</summary>
public sealed class AssetIndex
{
    readonly HashSet<DataAsset> met = [];
    readonly List<DataAsset> assets = [];
    readonly List<Written<object>> values = [];
    readonly Dictionary<Type, PropertyInfo[]> members = [];

    public AssetIndex(GameDefinition game)
    {
        Game = game;
        Visit(game, null, "");
    }

    public GameDefinition Game { get; }

    public IEnumerable<T> Assets<T>() where T : DataAsset => assets.OfType<T>();

    public IEnumerable<Written<T>> Values<T>() =>
        values.Where(written => written.Value is T).Select(written => new Written<T>(written.Owner, written.Member, (T)written.Value));

    void Visit(object? value, DataAsset? owner, string member)
    {
        switch (value)
        {
            case null:
                return;
            case Array items:
                foreach (var item in (IEnumerable)items) Visit(item, owner, member);
                return;
            case DataAsset asset:
                if (!met.Add(asset)) return;
                assets.Add(asset);
                owner = asset;
                break;
            default:
                if (owner is not null) values.Add(new(owner, member, value));
                if (value is Picture or AnimationCurveDataScriptable || value.GetType().Namespace != typeof(DataAsset).Namespace) return;
                break;
        }
        foreach (var property in MembersOf(value.GetType())) Visit(property.GetValue(value), owner, property.Name);
    }

    /// <summary>What a designer can write: numbers and what is only computed from other members are of no interest here.</summary>
    PropertyInfo[] MembersOf(Type type)
    {
        if (!this.members.TryGetValue(type, out var members))
            this.members[type] = members =
                Array.FindAll(type.GetProperties(), member => member is { CanRead: true, CanWrite: true, PropertyType.IsPrimitive: false });
        return members;
    }
}
