using System.Collections.Concurrent;
using Brimvale.Art.Figures;
using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;

namespace BV;

/// <summary>
/// What all views of one kind of monster share. Baking its clips takes a moment, so it is done once, and ahead if possible.
/// </summary>
sealed class MonsterTemplate
{
    static readonly ConcurrentDictionary<int, Lazy<MonsterTemplate>> Known = [];

    /// <param name="alike">All monsters with one look. They may know different spells: the tutorial's know none.</param>
    MonsterTemplate(CharacterParametersScriptable[] alike)
    {
        var monster = alike[0];
        Look = monster.Look!;
        Throws = monster.autoAttackTravelDuration > 0;
        NewSpellScriptable[] spells =
        [
            .. alike.SelectMany(one => one.combatDecks).SelectMany(deck => deck.spellsDatas).Select(entry => entry.spell).Distinct(),
        ];
        Kind = MonsterShelf.Rig(Look.Figure);
        Body = new(() => MonsterShelf.Kind(Look.Figure, monster.isElite).Body!);
        var clips = Array.ConvertAll(spells, spell => MonsterShelf.Spell(Look.Figure, spell.name));
        Controller = CharacterAnimations.Monster(Kind, clips);
        Spells = [.. spells.Select((spell, index) => new EnemyAnimOnSpell(spell, index) { Clips = clips[index] })];
    }

    public MonsterLook Look { get; }
    /// <summary>Its automatic attack flies.</summary>
    public bool Throws { get; }
    public FigureKind Kind { get; }
    public ModelAsset Body { get; }
    public AnimatorController Controller { get; }
    public EnemyAnimOnSpell[] Spells { get; }

    static IEnumerable<CharacterParametersScriptable> Monsters =>
        Authored.Index.Assets<CharacterParametersScriptable>().Where(one => one.Look is not null);

    /// <summary>
    /// A newer server may send a monster that this build has never heard of: the first of ours stands in, so that it can be fought.
    /// </summary>
    public static MonsterTemplate Of(int behaviourID) => Known.GetOrAdd(behaviourID, id => new(() =>
        new([.. Monsters.Where(monster => monster.Look!.behaviourID == id).DefaultIfEmpty(Monsters.First())]))).Value;

    /// <summary>Sculpts the monsters that live in an arena, which is named after their element.</summary>
    public static Task Preload(string arena) => Workers.Run(() => Task.WhenAll(Monsters
        .Where(monster => arena.StartsWith(monster.Look!.Element.ToString(), StringComparison.OrdinalIgnoreCase))
        .Select(monster => Of(monster.Look!.behaviourID).Body.Load()))).Unwrap();
}
