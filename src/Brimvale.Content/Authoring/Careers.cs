using BVModels;

namespace Brimvale.Content.Authoring;

public static class Careers
{
    /// <summary>In the order of their roles, which is the order of every list by career.</summary>
    public static IReadOnlyList<CareerType> All { get; } = [CareerType.Knight, CareerType.Wizard, CareerType.Cook];

    public static T Pick<T>(this CareerType career, T knight, T wizard, T cook) => career switch
    {
        CareerType.Knight => knight,
        CareerType.Wizard => wizard,
        CareerType.Cook => cook,
        _ => throw new ArgumentOutOfRangeException(nameof(career), career, "There is no such career."),
    };

    public static T[] Each<T>(Func<CareerType, T> make) => [.. All.Select(make)];
}
