namespace KYR;

// They would tell an editor how to show a window and its options.

[AttributeUsage(AttributeTargets.Property)]
public sealed class BaseWindowAttribute : Attribute;

[AttributeUsage(AttributeTargets.Property)]
public sealed class BaseWindowOptionAttribute : Attribute;
