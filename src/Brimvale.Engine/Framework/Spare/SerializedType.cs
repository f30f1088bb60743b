namespace KYR;

/// <summary>A type that can be stored, by its name. One that is gone when it is read becomes the <see cref="baseType"/>.</summary>
public abstract class SerializedType
{
    Type? effectiveType;

    /// <summary>The stored form.</summary>
    public string? fullTypeName { get; set; }

    public abstract Type baseType { get; }

    public static implicit operator Type(SerializedType stored) => stored.effectiveType ?? stored.baseType;

    public void SetEffectiveType(Type? type) => effectiveType = type;

    public virtual void OnBeforeSerialize() => fullTypeName = effectiveType?.AssemblyQualifiedName;

    public virtual void OnAfterDeserialize()
    {
        if (!string.IsNullOrEmpty(fullTypeName)) effectiveType = Type.GetType(fullTypeName);
    }
}

public sealed class SerializedType<T> : SerializedType
{
    public override Type baseType => typeof(T);
}
