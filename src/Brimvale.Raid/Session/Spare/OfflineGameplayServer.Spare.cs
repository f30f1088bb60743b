namespace BV.Gameplay;

public sealed partial class OfflineGameplayServer
{
    /// <summary>null: no socket is open.</summary>
    public int? Port => network?.Port;
}
