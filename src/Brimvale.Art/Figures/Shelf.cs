namespace Brimvale.Art.Figures;

static class Shelf
{
    /// <param name="kind">What the things are called in an error.</param>
    public static Shelf<T> Of<TRecipe, T>(string kind, IEnumerable<TRecipe> recipes, Func<TRecipe, string> name, Func<TRecipe, T> make) =>
        new(kind, new(recipes.Select(recipe => KeyValuePair.Create(name(recipe), new Lazy<T>(() => make(recipe))))));
}

/// <summary>Things found by name, each made once, on whichever thread first asks for it.</summary>
sealed class Shelf<T>(string kind, OrderedDictionary<string, Lazy<T>> things)
{
    public IReadOnlyList<string> Names => things.Keys;

    public T this[string name] => things.TryGetValue(name, out var thing)
        ? thing.Value
        : throw new ArgumentException($"There is no {kind} named '{name}'; there are {string.Join(", ", Names)}.", nameof(name));
}
