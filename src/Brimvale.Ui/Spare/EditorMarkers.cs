namespace KYR;

// They would tell an editor how to show a window and its options, and which text is a key of the localisation.

[AttributeUsage(AttributeTargets.Property)]
public sealed class BaseWindowAttribute : Attribute;

[AttributeUsage(AttributeTargets.Property)]
public sealed class BaseWindowOptionAttribute : Attribute;

[AttributeUsage(AttributeTargets.Parameter)]
public sealed class LocalizedTextAttribute : Attribute;
