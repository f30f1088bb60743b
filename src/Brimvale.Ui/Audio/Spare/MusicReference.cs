namespace KYR;

/// <summary>The music that belongs to a scene.</summary>
public sealed class MusicReference : Singleton<MusicReference>
{
    public Music? asset;
}
