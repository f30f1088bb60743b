namespace BV;

public static class Deaths
{
    /// <summary>The simulation announces a death again at each blow on the dead. Here each is told once.</summary>
    public static void ListenToDeaths(this EngineObject owner, Action<Character> died, Action<Character>? revived = null)
    {
        HashSet<Character> fallen = [];
        var events = SingletonBVAPI.Events;
        owner.Listen(events.characterDied, character =>
        {
            if (fallen.Add(character)) died(character);
        });
        owner.Listen(events.characterResurected, character =>
        {
            if (fallen.Remove(character)) revived?.Invoke(character);
        });
        owner.Listen(events.combatPhaseEnded, () => fallen.RemoveWhere(static character => !character.IsTeamHero));
    }
}
