namespace KYR;

/// <summary>
/// What is wired by name may name the game's events, too. It finds copies, which the game neither raises nor hears.
/// </summary>
public partial class EventHolder() : CoreEventHolder(GameEventSystem.Instance);
