using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

static class Textures
{
    /// <summary>A square texture that repeats.</summary>
    /// <param name="isSmooth">
    /// It looks the same from afar and so needs no smaller copies. Without a graphics card, to choose one takes long.
    /// </param>
    public static unsafe Texture2D Load(byte[] pixels, int size, PixelFormat format, bool isSmooth = false)
    {
        fixed (byte* first = pixels)
        {
            var texture = Raylib.LoadTextureFromImage(new Image
            {
                Data = first, Width = size, Height = size, Mipmaps = 1, Format = format,
            });
            if (!isSmooth) Raylib.GenTextureMipmaps(ref texture);
            Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
            return texture;
        }
    }
}
