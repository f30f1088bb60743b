using Brimvale.Art.Interface;
using SkiaSharp;

namespace Brimvale.Dev.Commands;

/// <summary>The game's icon as Windows wants it inside a program: a file with a picture for each size at which Explorer shows it.</summary>
static class ProgramIcon
{
    static readonly int[] Sides = [16, 24, 32, 48, 64, 256];

    public static void Write(string file)
    {
        const short Icon = 1, Planes = 1, BitsOfPixel = 32;
        const int HeadSize = 6, EntrySize = 16;
        var pictures = Sides.Select(Draw).ToArray();
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write((short)0);
        writer.Write(Icon);
        writer.Write((short)Sides.Length);
        var start = HeadSize + EntrySize * Sides.Length;
        foreach (var (side, picture) in Sides.Zip(pictures))
        {
            // 256 is written as 0.
            writer.Write((byte)side);
            writer.Write((byte)side);
            writer.Write((short)0);
            writer.Write(Planes);
            writer.Write(BitsOfPixel);
            writer.Write(picture.Length);
            writer.Write(start);
            start += picture.Length;
        }
        foreach (var picture in pictures) writer.Write(picture);
    }

    static byte[] Draw(int side)
    {
        using var bitmap = new SKBitmap(side, side, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        Icons.Get("hero-knight", side).Paint(canvas, new(side, side));
        using var encoded = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return encoded.ToArray();
    }
}
