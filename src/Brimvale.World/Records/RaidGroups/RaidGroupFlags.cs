namespace KYR.Online;

/// <summary>Of a group and of each of its members; they travel as a plain number.</summary>
[Flags]
public enum RaidGroupFlags { Started = 1 }
