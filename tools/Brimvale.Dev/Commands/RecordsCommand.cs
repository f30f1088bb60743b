using Brimvale.Dev.Records;
using KYR.Core.Records;
using MessagePack;

namespace Brimvale.Dev.Commands;

/// <summary>Shows a profile on the wire. The MessagePack package spells the bytes out, so a second reader vouches for them.</summary>
public static class RecordsCommand
{
    const int BytesEachLine = 40, LettersEachLine = 120;

    public static DevCommand Command { get; } =
        new("records", "", "Writes a profile in both layouts, shows the bytes and reads them back.", Run);

    static int Run(Arguments arguments)
    {
        var table = new CodecTable().AddGameRecords();
        ISerializer arrays = new MsgPackSerializer(table), maps = new MsgPackMapSerializer(table);
        var profile = SampleRecords.Profile(pieces: 2, spellsEach: 2, resources: 2);
        return Show(profile, arrays, maps) & Show(profile, maps, arrays) ? 0 : 1;
    }

    static bool Show(PlayerProfileDTO profile, ISerializer writer, ISerializer reader)
    {
        var bytes = writer.Serialize(profile);
        Console.WriteLine($"== {writer.Name}: {bytes.Length} bytes");
        foreach (var line in bytes.Chunk(BytesEachLine)) Console.WriteLine($"  {string.Join(' ', line.Select(part => $"{part:X2}"))}");
        Console.WriteLine("which say:");
        var column = 0;
        foreach (var item in MessagePackSerializer.ConvertToJson(bytes).Replace(",", ",\n").Split('\n'))
        {
            if (column + item.Length > LettersEachLine)
            {
                Console.WriteLine();
                column = 0;
            }
            Console.Write(column == 0 ? $"  {item}" : $" {item}");
            column += item.Length + 1;
        }

        var same = GameJson.Write(reader.Deserialize<PlayerProfileDTO>(bytes)) == GameJson.Write(profile);
        Console.WriteLine($"\nread back by {reader.Name}: {(same ? "the same profile" : "A DIFFERENT PROFILE")}\n");
        return same;
    }
}
