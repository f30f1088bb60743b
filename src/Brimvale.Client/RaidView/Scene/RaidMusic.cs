namespace BV;

/// <summary>The raid's two moods of the music: as usual, and muffled while the player's hero is dead.</summary>
public static class RaidMusic
{
    public const string Mixer = "MusicMixer", Alive = "In-Raid", Dead = "In-Raid Dead";
    public const float BlendSeconds = 0.5f;

    /// <summary>With the name of the mixer's snapshot that is wanted.</summary>
    public static event Action<string>? Wanted;

    public static void Apply(string snapshot) => Wanted?.Invoke(snapshot);
}
