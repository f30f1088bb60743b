using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

static class Textures
{
    /// <summary>A square texture that repeats, with its smaller copies.</summary>
    public static unsafe Texture2D Load(byte[] pixels, int size, PixelFormat format)
    {
        fixed (byte* first = pixels)
        {
            var texture = Raylib.LoadTextureFromImage(new Image
            {
                Data = first, Width = size, Height = size, Mipmaps = 1, Format = format,
            });
            Raylib.GenTextureMipmaps(ref texture);
            Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
            return texture;
        }
    }
}
