namespace BV.Gameplay;

public sealed partial class ThreatSystem
{
    public int GetNbTagets() => targets.Count;
}
