namespace KYR.Core.Records;

/// <summary>The first byte of a MessagePack value. The small forms carry their value, length or count in its low bits.</summary>
static class PackCode
{
    public const byte SmallPositiveLast = 0x7F;
    public const byte SmallMap = 0x80, SmallMapLast = 0x8F;
    public const byte SmallArray = 0x90, SmallArrayLast = 0x9F;
    public const byte SmallText = 0xA0, SmallTextLast = 0xBF;
    public const byte Nil = 0xC0, False = 0xC2, True = 0xC3;
    public const byte Binary8 = 0xC4, Binary16 = 0xC5, Binary32 = 0xC6;
    public const byte Extension8 = 0xC7, Extension16 = 0xC8, Extension32 = 0xC9;
    public const byte Float32 = 0xCA, Float64 = 0xCB;
    public const byte Unsigned8 = 0xCC, Unsigned16 = 0xCD, Unsigned32 = 0xCE, Unsigned64 = 0xCF;
    public const byte Signed8 = 0xD0, Signed16 = 0xD1, Signed32 = 0xD2, Signed64 = 0xD3;
    public const byte ExtensionOf1 = 0xD4, ExtensionOf16 = 0xD8;
    public const byte Text8 = 0xD9, Text16 = 0xDA, Text32 = 0xDB;
    public const byte Array16 = 0xDC, Array32 = 0xDD, Map16 = 0xDE, Map32 = 0xDF;
    public const byte SmallNegative = 0xE0;
}
