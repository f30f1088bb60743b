namespace Brimvale.Content.Authoring;

// They would tell an editor how to show a field. The game's data is written in code, whose compiler knows as much.

/// <summary>A record's identifier in the catalogue.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class UniqueIDAttribute : Attribute;

/// <summary>The name of a fighter's attribute.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class GPAttributeNameAttribute : Attribute;

[AttributeUsage(AttributeTargets.Property)]
public sealed class ActiveEffectTypeNameAttribute : Attribute;

/// <summary>An enumeration of which several members can be chosen.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class EnumFlagAttribute : Attribute;
