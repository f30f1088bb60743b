using Brimvale.Engine.Sound.Mix;
using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Art.Sounds;

/// <summary>All sounds of the game.</summary>
public static class SoundShelf
{
    public static readonly SoundPlan[] All =
    [
        new("swing", SoundClass.Light, 5, 1.6f, HeroSounds.Swing),
        new("hit", SoundClass.Hit, 5, 1.3f, HeroSounds.Hit),
        new("pan", SoundClass.Hit, 5, 1.3f, HeroSounds.Pan),
        new("hurt", SoundClass.Signal, 4, 1.5f, HeroSounds.Hurt),
        new("step", SoundClass.Step, 5, 1.5f, HeroSounds.Step),
        new("potion", SoundClass.Spell, 3, 0.6f, HeroSounds.Potion),

        new("bolt", SoundClass.Light, 5, 1, SpellSounds.Bolt),
        new("fireball", SoundClass.Spell, 4, 1.2f, SpellSounds.Fireball),
        new("explosion", SoundClass.Blast, 4, 1.5f, SpellSounds.Explosion),
        new("ice", SoundClass.Spell, 4, 0.5f, SpellSounds.Ice),
        new("lightning", SoundClass.Blast, 4, 1.2f, SpellSounds.Lightning),
        new("tornado", SoundClass.Spell, 3, 1, SpellSounds.Tornado),
        new("heal", SoundClass.Spell, 3, 0, SpellSounds.Heal),
        new("shield", SoundClass.Spell, 3, 0, SpellSounds.Shield),
        new("buff", SoundClass.Spell, 3, 0, SpellSounds.Buff),
        new("debuff", SoundClass.Spell, 3, 0.5f, SpellSounds.Debuff),
        new("stun", SoundClass.Spell, 3, 0.8f, SpellSounds.Stun),

        new("small-hit", SoundClass.Light, 5, 1.8f, MonsterSounds.SmallHit),
        new("middle-hit", SoundClass.Light, 5, 1.8f, MonsterSounds.MiddleHit),
        new("large-hit", SoundClass.Hit, 4, 1.5f, MonsterSounds.LargeHit),
        new("small-death", SoundClass.Hit, 5, 1.8f, MonsterSounds.SmallDeath),
        new("middle-death", SoundClass.Hit, 4, 1.8f, MonsterSounds.MiddleDeath),
        new("large-death", SoundClass.Blast, 3, 1.5f, MonsterSounds.LargeDeath),

        new("coin", SoundClass.Button, 5, 0.7f, LootSounds.Coin),
        new("crystal", SoundClass.Spell, 3, 0, LootSounds.Crystal),
        new("rattle", SoundClass.Spell, 3, 1, LootSounds.Rattle),
        new("chest-common", SoundClass.Reward, 3, 0, LootSounds.CommonChest),
        new("chest-rare", SoundClass.Reward, 3, 0, LootSounds.RareChest),
        new("chest-epic", SoundClass.Reward, 3, 0, LootSounds.EpicChest),
        new("chest-legendary", SoundClass.Reward, 3, 0, LootSounds.LegendaryChest),
        new("level-up", SoundClass.Reward, 3, 0, LootSounds.LevelUp),

        new("button", SoundClass.Button, 4, 0.5f, MenuSounds.Button),
        new("swipe", SoundClass.Button, 4, 1.2f, MenuSounds.Swipe),
        new("open", SoundClass.Button, 3, 0, MenuSounds.Open),
        new("close", SoundClass.Button, 3, 0, MenuSounds.Close),
        new("error", SoundClass.Button, 3, 0, MenuSounds.Error),
        new("ready", SoundClass.Signal, 3, 0, MenuSounds.Ready),
        new("tick", SoundClass.Signal, 3, 0, MenuSounds.Tick),
        new("go", SoundClass.Reward, 3, 0, MenuSounds.Go),
    ];

    private static readonly Dictionary<string, SoundPlan> ByName = All.ToDictionary(plan => plan.Name);

    public static SoundPlan Named(string name) => ByName.GetValueOrDefault(name) ?? throw new ArgumentException($"There is no sound \"{name}\".", nameof(name));
}
