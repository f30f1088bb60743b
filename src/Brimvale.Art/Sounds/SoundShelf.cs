using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Art.Sounds;

/// <summary>All sounds of the game. Spells and monsters are found by the names of their art; null: this build does not know it.</summary>
public static class SoundShelf
{
    static readonly Dictionary<string, SpellVoice> Spells = new[]
    {
        KnightSpellSounds.All, WizardSpellSounds.All, CookSpellSounds.All, PotionSounds.All, MonsterSpellSounds.All,
    }.SelectMany(voices => voices).ToDictionary(voice => voice.Spell);

    static readonly Dictionary<string, MonsterVoice> Monsters = MonsterSounds.All.ToDictionary(voice => voice.Figure);

    public static IEnumerable<SoundPlan> OfMenus => DeclaredIn(typeof(MenuSounds));

    public static IEnumerable<SoundPlan> OfRaids =>
    [
        .. DeclaredIn(typeof(FightSounds)),
        .. HeroVoice.All.SelectMany(career => career).SelectMany(voice => voice.Sounds).Distinct(),
        .. Spells.Values.SelectMany(voice => voice.Sounds),
        .. Monsters.Values.SelectMany(voice => voice.Sounds),
    ];

    public static IEnumerable<SoundPlan> All => [.. OfMenus, .. DeclaredIn(typeof(LootSounds)), .. OfRaids];

    public static SpellVoice? Spell(string name) => Spells.GetValueOrDefault(name);
    public static MonsterVoice? Monster(string figure) => Monsters.GetValueOrDefault(figure);
    public static HeroVoice Hero(int career, bool woman) => HeroVoice.All[career][woman ? 1 : 0];

    static IEnumerable<SoundPlan> DeclaredIn(Type holder) => holder.GetFields().Select(member => member.GetValue(null))
        .OfType<SoundPlan>();
}
