/*
 * Guards the MessagePack form of the game's records, written either as arrays of fields or as maps
 * by field name. Some records are pinned to exact bytes, and hand-written bytes probe single
 * reading rules. Beyond that, reflection finds the record types, Filled builds a value of each,
 * and ForEveryRecord passes it to a generic check: ComesBack for round trips, SurvivesDamage for
 * broken input. Both serializers share one codec table, so they differ in layout alone.
 */
using System.Collections;
using System.Reflection;
using System.Text;
using BV.CharacterCusto;
using BV.ProgressiveEquipment;
using KYR.Core.Records;
using Scripts.InAppPurchase.ClientServerShared;
using Veltrane;
using Veltrane.Plugins.Friends.Dto;

namespace Brimvale.World.Tests.Records;

public class WireRecordTests
{
    /// <summary>
    /// Non-public fields include the backing fields of automatic properties. Private fields of a
    /// base class are not returned.
    /// </summary>
    const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Static fields are set in the order of the text, so the table must stand above the two
    /// serializers that take it.
    /// </summary>
    static readonly CodecTable Table = new CodecTable().AddGameRecords().WritingDates();
    static readonly MsgPackSerializer Arrays = new(Table);
    static readonly MsgPackMapSerializer Maps = new(Table);

    /// <summary>
    /// A new record type is covered without being listed here, but Filled must be able to build it:
    /// through a parameterless constructor or a branch of its own.
    /// </summary>
    static readonly Type[] Records = [.. typeof(GameRecords).Assembly.GetTypes()
        .Where(type => type.GetInterfaces().Any(face => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IRecord<>)))];

    /// <summary>
    /// xUnit makes a new instance for each test, so the numbering starts again and a failure
    /// repeats with the same values.
    /// </summary>
    int lastNumber;

    /// <summary>
    /// In the first row 95 opens an array of five, D101BC is 444 as a 16-bit integer, 03 the level,
    /// D10D6D is 3437, D10D6B is 3435, and 00 a field left unset. The last row is a map, so field
    /// names stand before the values. A failure here means that data written earlier may no longer
    /// read the same.
    /// </summary>
    public static TheoryData<string, byte[]> PinnedBytes => new()
    {
        {
            "95D101BC03D10D6DD10D6B00",
            Arrays.Serialize(new ChestInstance { chestDataID = 444, chestLevel = 3, fromRegionID = 3437, fromCounterID = 3435 })
        },
        { "97C202FF030A0700", Arrays.Serialize(new CharacterBodyCusto { HairStyleID = 2, SkinColor = 3, HairColor = 10, EyesColor = 7 }) },
        { $"93A161A6{Hex("remove")}C0", Arrays.Serialize(new FriendListUpdateDto { ItemId = "a", Operation = "remove" }) },
        { "93C2C29502030100C2", Arrays.Serialize(new MMRequestInfo { MatchMakingParamsDTO = new(2, 3, 1) }) },
        { "96C0C0C0C0C0920501", Arrays.Serialize(new EquipmentInstanceSet { WeaponEquipment = new(5, 1) }) },
        { "95000094C0C0C0C080959090909090", Arrays.Serialize(new InventoryDTO()) },
        { $"98C090900000C090AA{Hex("Descending")}", Arrays.Serialize(new LeaderboardQuery()) },
        { $"9232A4{Hex("Gold")}", Arrays.Serialize(new BVCurrencyAmount { Amount = 50, BVCurrency = BVCurrencyType.Gold }) },
        { $"9A07C0A7{Hex("Crystal")}FFA4{Hex("None")}C0C0C09001", Arrays.Serialize(new BVCurrencyOffer { Amount = 7 }) },
        { $"9CA7{Hex("Success")}C0C0C0C0C0C0C0920090C0C000", Arrays.Serialize(ClientOffersUpdate.Success()) },
        { $"82AF{Hex("EquipmentDataID")}05A7{Hex("ColorID")}01", Maps.Serialize(new EquipmentInstance(5, 1)) },
    };

    [Theory]
    [MemberData(nameof(PinnedBytes))]
    public void Records_keep_their_bytes(string expected, byte[] written) => Assert.Equal(expected, Convert.ToHexString(written));

    /// <summary>Finds a record that the table lacks, and a field that its layout lacks.</summary>
    [Fact]
    public void Every_record_comes_back_whole_from_both_layouts_and_from_json() => ForEveryRecord(nameof(ComesBack));

    [Fact]
    public void Damaged_records_end_in_the_one_exception() => ForEveryRecord(nameof(SurvivesDamage));

    /// <summary>
    /// 90 is an empty array and 91C0 holds one nil: a field left out and a null one get the same
    /// complaint. 98 opens a list of eight.
    /// </summary>
    [Theory]
    [InlineData("90", "a null wornEquipments list")]
    [InlineData("91C0", "a null wornEquipments list")]
    [InlineData("91980102030405060708", "size 8 when expecting a size of 9")]
    public void Worn_equipment_must_fill_all_nine_locations(string wire, string complaint) => Assert.Contains(
        complaint,
        Assert.Throws<RecordFormatException>(() => Arrays.Deserialize<WornEquipmentsCollection>(Convert.FromHexString(wire))).Message);

    /// <summary>
    /// Enum.Parse would trim the space and combine the comma list, so the reader has to be
    /// stricter. The length byte counts characters, which equals bytes only for ASCII names.
    /// </summary>
    [Theory]
    [InlineData(" Gold")]
    [InlineData("Crystal,Gold")]
    public void A_currency_has_one_name(string name) => Assert.Throws<RecordFormatException>(
        () => Arrays.Deserialize<BVCurrencyAmount>([0x92, 50, (byte)(0xA0 + name.Length), .. Encoding.UTF8.GetBytes(name)]));

    [Fact]
    public void An_entry_without_a_value_is_none()
    {
        // A map of two entries: 5 leads to nil and is dropped, 6 leads to an empty array and stays
        // as a record of defaults.
        var states = Arrays.Deserialize<EquipmentStateStoreDTO>([0x91, 0x82, 5, 0xC0, 6, 0x90]);
        Assert.Equal([6], states.StateList.Keys);
        Assert.Empty(Arrays.Deserialize<EquipmentsWornDTO>([0x91, 0x81, 0, 0xC0]).CareerToEquipments);
    }

    static string Hex(string text) => Convert.ToHexString(Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Each layout is read by the other's serializer, so both readers must accept both. Found by
    /// name through reflection: it has to stay private, static and generic.
    /// </summary>
    static void ComesBack<T>(T record)
    {
        var json = GameJson.Write(record);
        Assert.Equal(json, GameJson.Write(Maps.Deserialize<T>(Arrays.Serialize(record))));
        Assert.Equal(json, GameJson.Write(Arrays.Deserialize<T>(Maps.Serialize(record))));
        Assert.Equal(Arrays.Serialize(record), Arrays.Serialize(GameJson.Read<T>(json)));
    }

    static void SurvivesDamage<T>(T record)
    {
        var dice = new Random(1);
        foreach (var whole in new[] { Arrays.Serialize(record), Maps.Serialize(record) })
        {
            for (var attempt = 0; attempt < 10; attempt++)
            {
                // The cut length is at most one less than the whole, so at least one byte is
                // missing and reading must fail.
                Assert.Throws<RecordFormatException>(() => Arrays.Deserialize<T>(whole.AsSpan(0, dice.Next(whole.Length))));
                byte[] damaged = [.. whole];
                damaged[dice.Next(damaged.Length)] = (byte)dice.Next(0x80, 0x100);
                // A changed byte may still give a readable record, so success is allowed. IsType
                // demands the exact exception type, not a derived one.
                if (Record.Exception(() => Arrays.Deserialize<T>(damaged)) is { } fault) Assert.IsType<RecordFormatException>(fault);
            }
        }
    }

    void ForEveryRecord(string check)
    {
        var method = typeof(WireRecordTests).GetMethod(check, BindingFlags.Static | BindingFlags.NonPublic)!;
        // Assert.All passes on an empty list, which would hide a search that finds nothing.
        Assert.NotEmpty(Records);
        Assert.All(
            Records, type => method.MakeGenericMethod(type).Invoke(null, BindingFlags.DoNotWrapExceptions, null, [Filled(type)], null));
    }

    /// <summary>A value in which nothing is left at its default.</summary>
    object Filled(Type type)
    {
        // Runs from 1 to 200 and then back to 1: never zero, the default, and small enough for a
        // byte.
        var number = lastNumber = lastNumber % 200 + 1;
        if (type == typeof(string)) return $"text {number}";
        if (type == typeof(DateTime)) return DateTime.UnixEpoch.AddDays(number);
        if (type == typeof(WornEquipmentsCollection)) return new WornEquipmentsCollection([.. Enumerable.Range(number, 9)]);
        // The second value in numeric order, as the first is usually zero. An enum with a single
        // value would throw.
        if (type.IsEnum) return Enum.GetValues(type).GetValue(1)!;
        if (type.IsPrimitive) return Convert.ChangeType(number, type);

        // Collections get one element, since an empty one would prove nothing about its contents.
        // A record that contains its own type would recurse without end.
        var value = type.IsArray ? Array.CreateInstanceFromArrayType(type, 1) : Activator.CreateInstance(type)!;
        // Arrays are tested first because they are also IList, and Add throws on them.
        if (value is Array array) array.SetValue(Filled(type.GetElementType()!), 0);
        else if (value is IList list) list.Add(Filled(type.GenericTypeArguments[0]));
        else if (value is IDictionary map) map.Add(Filled(type.GenericTypeArguments[0]), Filled(type.GenericTypeArguments[1]));
        else foreach (var field in type.GetFields(Fields).Where(Travels)) field.SetValue(value, Filled(field.FieldType));
        return value;
    }

    /// <summary>
    /// Matched by name alone, so a field so named in another record would also stay at its default.
    /// </summary>
    static bool Travels(FieldInfo field) => field.Name is not (nameof(DailyOffers.MaxOffers_HC) or nameof(DailyOffers.MaxOfferForUser));
}
