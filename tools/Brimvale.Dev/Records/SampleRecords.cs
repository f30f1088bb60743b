/*
 * Builds filled records whose size the caller chooses: a player's profile, the states of his
 * equipment and a bundle of server messages. The values are computed from position and argument
 * alone, without chance or clock, so equal arguments give equal content. A count of zero gives
 * empty collections.
 */
using BV.ProgressiveEquipment;

namespace Brimvale.Dev.Records;

/// <summary>Records as they look in the middle of a player's career.</summary>
public static class SampleRecords
{
    /// <summary>
    /// First identifiers of the three kinds. Profile and EquipmentStates both count pieces from
    /// FirstPiece, so with the same number of pieces they speak of the same ones.
    /// </summary>
    const int FirstPiece = 3000, FirstSpell = 1000, FirstResource = 2000;

    /// <summary>
    /// Careers equip neighbouring blocks of spells: with six each, the career of value 1 gets 1006
    /// to 1011. SpellRanks counts from FirstSpell through as many blocks as there are careers.
    /// </summary>
    public static PlayerProfileDTO Profile(int pieces, int spellsEach = 6, int resources = 18) => new()
    {
        Id = "profile-7",
        PlayerId = "player-7",
        Name = "Maribelle",
        Level = 14,
        Xp = 48_200,
        ActiveCareerType = CareerType.Wizard,
        Careers = Career.AllTypes.ToDictionary(career => career, career => new CareerDTO
        {
            Type = career,
            Level = 9 - (int)career,
            Xp = 9_100 - 1_000 * (int)career,
            EquippedSpells = [.. Enumerable.Range(FirstSpell + spellsEach * (int)career, spellsEach).Select(spell => $"{spell}")],
        }),
        Inventory = new()
        {
            SoftCurrency = 125_400,
            HardCurrency = 310,
            Chests = [new() { chestDataID = 444, chestLevel = 3, fromRegionID = 3437, fromCounterID = 3435 }, null, null, null],
            Resources = Enumerable.Range(0, resources).ToDictionary(i => $"{FirstResource + i}", i => 40 * (i + 1)),
            EquipmentsDTO = new()
            {
                InstanceList =
                    [.. Enumerable.Range(0, pieces).Select(i => new EquipmentInstanceDTO
                    {
                        EquipmentDataID = FirstPiece + i, ColorID = i % 4,
                    })],
                Stash = [.. Enumerable.Range(0, pieces)],
            },
        },
        SpellRanks = Enumerable.Range(0, spellsEach * Career.AllTypes.Count).ToDictionary(i => $"{FirstSpell + i}", i => i % 5),
    };

    /// <summary>
    /// Piece 5, for example, has identifier 3005, 185 XP, level 5, rank 2 and the colours 0, 1 and
    /// 3. The colour worn is 0 or 1, which are unlocked for all pieces.
    /// </summary>
    public static EquipmentStateStoreDTO EquipmentStates(int pieces) => new()
    {
        StateList = Enumerable.Range(0, pieces).ToDictionary(i => FirstPiece + i, i => new EquipmentStateDTO
        {
            EquipmentId = FirstPiece + i,
            EquipmentXP = 37 * i,
            Level = i % 10,
            Rank = i % 3,
            ColorsUnlocked = [0, 1, 2 + i % 2],
            ColorEquiped = i % 2,
        }),
    };

    /// <summary>
    /// Ticks run on from 2400, and a message's index equals the tick in its body. The hash is only
    /// a number that varies with the tick.
    /// </summary>
    public static MessageBundleForClient Bundle(int messages) => new()
    {
        Version = 1,
        MsgList =
        [
            .. Enumerable.Range(2400, messages).Select(tick => new MessageForClient
            {
                idx = tick,
                msgType = (byte)MyMsgType.ServerTick,
                msgBody = $$"""{"tick":{{tick}},"events":[],"hash":{{tick * 7919}}}""",
            }),
        ],
    };
}
