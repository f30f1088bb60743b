/*
 * Mirrors the bench's records as plain classes that the MessagePack package can write and read.
 * The attributes do the work: with whole-number keys a record becomes an array, and the key is the
 * member's place in it. Names are therefore not written, and renaming a member leaves the bytes
 * alone, while changing a key or a type alters the format. Profile, States and Bundle are the
 * outermost records, and the others are nested in them.
 */
using MessagePack;

namespace Brimvale.Dev.Records;

/// <summary>The bench's records once more, member for member, in the form that the MessagePack package wants.</summary>
public static class PackageRecords
{
    [MessagePackObject]
    public sealed class Profile
    {
        [Key(0)] public string? Id;
        [Key(1)] public string? PlayerId;
        [Key(2)] public string? Name;
        [Key(3)] public int Level;
        [Key(4)] public long Xp;
        [Key(5)] public CareerType ActiveCareerType;
        /// <summary>
        /// Career means the class nested here, which hides the game's type of that name.
        /// </summary>
        [Key(6)] public Dictionary<CareerType, Career>? Careers;
        [Key(7)] public Inventory? Inventory;
        [Key(8)] public Dictionary<string, int>? SpellRanks;
    }

    [MessagePackObject]
    public sealed class Career
    {
        [Key(0)] public CareerType Type;
        [Key(1)] public int Level;
        [Key(2)] public int Xp;
        /// <summary>
        /// Starts empty rather than null, unlike the members marked with a question mark, which are
        /// null until set.
        /// </summary>
        [Key(3)] public List<string> EquippedSpells = [];
    }

    [MessagePackObject]
    public sealed class Inventory
    {
        [Key(0)] public long SoftCurrency;
        [Key(1)] public long HardCurrency;
        /// <summary>
        /// The length comes from the game's own constant, which needs its qualifier because plain
        /// Inventory is the class around it. An empty slot is null and still takes its place in the
        /// array.
        /// </summary>
        [Key(2)] public Chest?[] Chests = new Chest?[BVModels.Inventory.chestSlots];
        [Key(3)] public Dictionary<string, int> Resources = [];
        [Key(4)] public Equipment Equipment = new();
    }

    [MessagePackObject]
    public sealed class Chest
    {
        [Key(0)] public int Definition;
        [Key(1)] public int Level;
        [Key(2)] public int Region;
        [Key(3)] public int Counter;
        [Key(4)] public int Gate;
    }

    [MessagePackObject]
    public sealed class Equipment
    {
        [Key(0)] public List<Piece> Pieces = [];
        [Key(1)] public List<int> Knight = [];
        [Key(2)] public List<int> Wizard = [];
        [Key(3)] public List<int> Cook = [];
        [Key(4)] public List<int> Stash = [];
    }

    [MessagePackObject]
    public sealed class Piece
    {
        [Key(0)] public int Definition;
        [Key(1)] public int Color;
    }

    [MessagePackObject]
    public sealed class States
    {
        /// <summary>
        /// The map sits inside a record, so it is written as an array of one element that holds the
        /// map.
        /// </summary>
        [Key(0)] public Dictionary<int, State> ByPiece = [];
    }

    [MessagePackObject]
    public sealed class State
    {
        [Key(0)] public int Definition;
        [Key(1)] public int Xp;
        [Key(2)] public int Level;
        [Key(3)] public int Rank;
        [Key(4)] public List<int>? Colors;
        [Key(5)] public int Color;
    }

    [MessagePackObject]
    public sealed class Bundle
    {
        [Key(0)] public byte Version;
        [Key(1)] public List<Message>? Messages;
    }

    [MessagePackObject]
    public sealed class Message
    {
        [Key(0)] public int Index;
        [Key(1)] public byte Kind;
        [Key(2)] public string? Body;
        [Key(3)] public byte[]? ZippedBody;
    }
}
