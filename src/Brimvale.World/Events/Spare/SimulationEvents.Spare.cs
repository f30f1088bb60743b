namespace BV.Gameplay;

public record struct CharacterIntPair(Character character, int value)
{
    public override readonly string ToString() => $"CharacterIntPair({character}, {value})";
}

/// <summary>The way from one combat area to the next. The travel is in milliseconds.</summary>
public record struct InterCombatPath(int travelDuration, InterCombatPathData interCombatPathData);

/// <summary><paramref name="delay"/> is the wait before the path starts, in milliseconds.</summary>
public record struct InterCombatPhase(InterCombatPath path, int delay);

/// <summary>A life bar of the HUD, as far as the world knows one.</summary>
public interface IWorldLifebar;

public sealed class CharacterIntPairEvent(CoreEventSystem system) : CoreEvent<CharacterIntPair>(system);
public sealed class WorldLifebarEvent(CoreEventSystem system) : CoreEvent<IWorldLifebar>(system);
public sealed class AreaMonstersPatternListEvent(CoreEventSystem system) : CoreEvent<List<int>>(system);
public sealed class SpellEffectCastEvent(CoreEventSystem system) : CoreEvent<SpellEffectCast>(system);
