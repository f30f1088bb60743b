namespace KYR;

/// <summary>For a scene that needs any component at all.</summary>
public sealed class Test : KYRMono;
