using KYR.Core.Records;
using Veltrane.Dto;
using Veltrane.Plugins.Authentication;

namespace Brimvale.Net.Tests;

public class PlatformRecordTests
{
    static readonly MsgPackSerializer Arrays = new(new CodecTable().AddPlatformRecords().WritingDates());

    public static TheoryData<string, byte[]> PinnedBytes => new()
    {
        { "91C3", Arrays.Serialize(Arrays.Deserialize<Empty>([0x91, 0xC2])) },
        { "9281A161CD012CCC8D", Arrays.Serialize(new ConnectionResult(141, new() { ["a"] = 300 })) },
        { "94A173C0919307C0A172C0", Arrays.Serialize(new SceneInfosDto { SceneId = "s", Routes = [new() { Handle = 7, Name = "r" }] }) },
        { "92A17480", Arrays.Serialize(new AuthParameters { Type = "t" }) },
        { "93C2A000", Arrays.Serialize(new UpdateResponseDto()) },
        {
            "9BC0C0C0C0C0D6FF00000001D6FF00000000C0C0A10902",
            Arrays.Serialize(new ConnectionData
            {
                Expiration = DateTime.UnixEpoch.AddSeconds(1), Issued = DateTime.UnixEpoch, UserData = [9], Version = 2,
            })
        },
    };

    [Theory]
    [MemberData(nameof(PinnedBytes))]
    public void Records_keep_their_bytes(string expected, byte[] written) => Assert.Equal(expected, Convert.ToHexString(written));
}
