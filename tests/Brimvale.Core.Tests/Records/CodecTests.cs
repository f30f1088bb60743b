using KYR.Core.Records;

namespace Brimvale.Core.Tests.Records;

public class CodecTests
{
    enum Mood : byte { Calm, Angry }

    struct Spot : IRecord<Spot>
    {
        public int X;

        public static RecordLayout<Spot> Layout => new() { (ref r) => ref r.X };
    }

    sealed class Imp : IRecord<Imp>
    {
        public int Id = -1;
        public string Name = "imp";
        public Mood Mood;
        public Spot Spot;

        public static RecordLayout<Imp> Layout => new() { r => ref r.Id, r => ref r.Name, r => ref r.Mood, r => ref r.Spot };
    }

    static readonly CodecTable Table = new CodecTable().Record<Spot>().Record<Imp>().WritingDates();
    static readonly MsgPackSerializer Arrays = new(Table);
    static readonly MsgPackMapSerializer Maps = new(Table);

    /// <summary>Hexadecimal bytes; 'word stands for a short text.</summary>
    static byte[] Wire(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(word =>
        word[0] == '\'' ? [(byte)(0xA0 + word.Length - 1), .. word[1..].Select(letter => (byte)letter)] : Convert.FromHexString(word))];

    static void Travels<T>(T value, string wire, ISerializer? serializer = null)
    {
        Assert.Equal(Wire(wire), (serializer ?? Arrays).Serialize(value));
        Assert.Equivalent(value, Arrays.Deserialize<T>(Wire(wire), out var length), strict: true);
        Assert.Equal(Wire(wire).Length, length);
    }

    [Theory]
    [InlineData(127L, "7F")]
    [InlineData(-32L, "E0")]
    [InlineData(-33L, "D0 DF")]
    [InlineData(200L, "D1 00C8")]
    [InlineData(-129L, "D1 FF7F")]
    [InlineData(32768L, "D2 00008000")]
    [InlineData(2147483648L, "D3 0000000080000000")]
    [InlineData((byte)200, "CC C8")]
    [InlineData((ushort)300, "CD 012C")]
    [InlineData(65536U, "CE 00010000")]
    [InlineData(ulong.MaxValue, "CF FFFFFFFFFFFFFFFF")]
    [InlineData(true, "C3")]
    [InlineData("é", "A2 C3A9")]
    [InlineData(new byte[] { 1, 2, 3 }, "A3 010203")]
    [InlineData(DayOfWeek.Monday, "'Monday")]
    [InlineData((DayOfWeek)9, "'9")]
    public void Values_take_the_forms_of_our_wire<T>(T value, string wire) => Travels(value, wire);

    [Theory]
    [InlineData(31, "BF", "DC 001F")]
    [InlineData(32, "DA 0020", "DC 0020")]
    [InlineData(65536, "DB 00010000", "DD 00010000")]
    public void Long_values_have_wider_headers(int length, string textHeader, string arrayHeader)
    {
        var body = string.Concat(Enumerable.Repeat("41", length));
        Travels(new string('A', length), $"{textHeader} {body}");
        var numbers = Enumerable.Repeat(0x41, length).ToArray();
        Assert.Equal(Wire($"{arrayHeader} {body}"), Arrays.Serialize(numbers));
        Assert.Equal(numbers, Arrays.Deserialize<int[]>(Wire($"{arrayHeader} {body}")));
    }

    [Theory]
    [InlineData("1970-01-01T00:00:01Z", "D6 FF 00000001")]
    [InlineData("1970-01-01T00:00:01.5Z", "D7 FF 7735940000000001")]
    [InlineData("1969-12-31T23:59:59.5Z", "C7 0C FF 1DCD6500 FFFFFFFFFFFFFFFF")]
    public void Dates_are_timestamps_that_only_a_server_writes(string text, string wire)
    {
        var date = DateTimeOffset.Parse(text).UtcDateTime;
        Travels(date, wire);
        Assert.Throws<InvalidOperationException>(() => new MsgPackSerializer(new CodecTable()).Serialize(date));
    }

    [Fact]
    public void A_record_and_all_inside_it_take_the_serializers_layout()
    {
        var imp = new Imp { Id = 5, Name = "Nib", Mood = Mood.Angry, Spot = new() { X = 7 } };
        Travels(new List<Imp?> { imp, null }, "92 94 05 'Nib 'Angry 91 07 C0");
        Travels(imp, "84 'Id 05 'Name 'Nib 'Mood 'Angry 'Spot 81 'X 07", Maps);
        Travels(KeyValuePair.Create("a", "b"), "82 'Key 'a 'Value 'b", Maps);
    }

    [Theory]
    [InlineData("90", -1, "imp", 0)]
    [InlineData("93 CD0005 C0 01", 5, "imp", 1)]
    [InlineData("96 05 D9 01 41 '1 90 CB0000000000000000 92 C4 01 00 D4 07 00", 5, "A", 1)]
    [InlineData("85 'Mood 'Calm,Angry 'id 81 01 91 C3 C0 09 'Id 01 'Id 02", 2, "imp", 1)]
    public void What_is_missing_keeps_its_fresh_value_and_what_is_unknown_is_skipped(string wire, int id, string name, int mood)
    {
        var imp = Arrays.Deserialize<Imp>(Wire(wire), out var length);
        Assert.Equal((id, name, mood, Wire(wire).Length), (imp.Id, imp.Name, (int)imp.Mood, length));
    }

    [Theory]
    [InlineData("", "Wanted a value")]
    [InlineData("05", "Imp: Wanted a map")]
    [InlineData("81 05 05", "Imp: Wanted a text")]
    [InlineData("91 C0", "Imp.Id: Wanted an integer")]
    [InlineData("91 CE 80000000", "Imp.Id: Wanted an integer from")]
    [InlineData("91 CF FFFFFFFFFFFFFFFF", "Imp.Id: Wanted an integer")]
    [InlineData("81 'Name DB FFFFFFFF 41", "Imp.Name: Wanted 4294967295 bytes")]
    [InlineData("81 'Mood 'angry", "Imp.Mood: \"angry\" is no Mood")]
    [InlineData("81 'Mood CD 012C", "Imp.Mood: \"300\" is no Mood")]
    [InlineData("81 'Spot C0", "Imp.Spot: Spot: Wanted a map")]
    [InlineData("81 'Spot 91 'a", "Imp.Spot: Spot.X: Wanted an integer")]
    [InlineData("DD 7FFFFFFF 00", "Imp: Wanted 2147483647 bytes")]
    [InlineData("81 'other C1", "Imp: Wanted an integer")]
    public void Bad_input_is_refused_with_its_place(string wire, string message) =>
        Assert.StartsWith(message, Assert.Throws<RecordFormatException>(() => Arrays.Deserialize<Imp>(Wire(wire))).Message);

    [Fact]
    public void Hostile_input_costs_neither_stack_nor_memory()
    {
        static void Refused<T>(string start, byte filling = 0xC1)
        {
            byte[] data = [.. Wire(start), .. Enumerable.Repeat(filling, 2_000_000)];
            Table.Get<T>();
            var before = GC.GetAllocatedBytesForCurrentThread();
            Assert.Throws<RecordFormatException>(() => Arrays.Deserialize<T>(data));
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200_000);
        }

        Refused<Imp>("81 'other", filling: 0x91);
        Refused<List<Imp>>("DD 000F0000");
        Refused<Imp[]>("DD 000F0000");
        Refused<Dictionary<string, string>>("DF 000F0000");
        Refused<Dictionary<string, string>>("81 C0 'a");
        Refused<Mood>("DB 000F0000");
        Refused<DateTime>("C7 0C FF 00000000 7FFFFFFFFFFFFFFF");
        Refused<DateTime>("D6 07 00000001");
    }

    [Fact]
    public void Values_follow_each_other_in_a_stream()
    {
        using var stream = new MemoryStream();
        stream.Write([0xAB, 0xCD]);
        Arrays.Serialize(DayOfWeek.Friday, stream);
        Arrays.Serialize("Not in raid", stream);

        stream.Position = 2;
        Assert.Equal((DayOfWeek.Friday, "Not in raid"), (Arrays.Deserialize<DayOfWeek>(stream), Arrays.Deserialize<string>(stream)));
        Assert.Equal(stream.Length, stream.Position);
    }

    [Fact]
    public void A_type_without_a_codec_is_reported_once_and_always_refused()
    {
        var warnings = new List<string>();
        var serializer = new MsgPackSerializer(new CodecTable(), warnings.Add);
        Assert.Throws<InvalidOperationException>(() => serializer.Serialize(new Imp()));
        Assert.Throws<InvalidOperationException>(() => serializer.Deserialize<Imp>(Wire("90")));
        Assert.Contains(typeof(Imp).FullName!, Assert.Single(warnings));
    }
}
