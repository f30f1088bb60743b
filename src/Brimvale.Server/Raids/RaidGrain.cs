namespace Brimvale.Server.Raids;

/// <summary>One raid, by a random id that is also the name of its scene.</summary>
public interface IRaidGrain : IGrainWithStringKey
{
    Task Begin(LineUp lineUp);
}
