/*
 * Looks up an object by version and then by ID; an unknown version gives null, or the default of
 * T.
 */
namespace BV.Gameplay;

public sealed partial class ObjectMappers
{
    public object? SafeGet(int objectMapperVersion, int objectID) => this.GetValueOrDefault(objectMapperVersion)?.SafeGet(objectID);

    public T? SafeGet<T>(int objectMapperVersion, int objectID) =>
        TryGetValue(objectMapperVersion, out var mapper) ? mapper.SafeGet<T>(objectID) : default;
}
