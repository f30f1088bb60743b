namespace KYR;

public static partial class SystemExtensions
{
    /// <summary>Like assignability, but a constructed generic type also derives from its open definition.</summary>
    public static bool DerivesFrom(this Type extendType, Type baseType)
    {
        for (var type = extendType; type is not null;
            type = type.IsConstructedGenericType ? type.GetGenericTypeDefinition() : type.BaseType)
            if (baseType.IsAssignableFrom(type)) return true;
        return false;
    }
}
