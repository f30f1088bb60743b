using SkiaSharp;

namespace Brimvale.Engine.Ui;

/// <summary>
/// Holds the pixels of everything that the interface shows. Each picture and text is painted once; from then on only quads are drawn.
/// When memory runs over its budget, the pages that have not been shown for the longest time go.
/// </summary>
sealed class Atlas
{
    const int PageSide = 2048, LargestSide = 4096;
    const int LeastPixelBudget = 6 * PageSide * PageSide;

    /// <summary>Backdrops get a page of their own, which can go as soon as their screen has.</summary>
    const int LargestSharedSide = 1024;

    /// <summary>Each page of the menu has a backdrop as large as the window.</summary>
    const int BackdropsKept = 8;

    readonly Dictionary<Sprite.Order, Sprite> sprites = [];
    readonly List<AtlasPage> pages = [];

    public PaintShop Shop { get; } = new();

    /// <summary>Pixels per unit that pictures are painted with.</summary>
    public float Scale { get; set; } = 1;
    public long Frame { get; set; }

    /// <summary>The frame in which something was last ordered for that very frame.</summary>
    public long LastUrgentFrame { get; private set; } = -1;

    public Sprite Order(Picture picture, Vector2 size, bool grey, bool urgent, float detail)
    {
        float scale = MathF.Min(Scale * detail, (LargestSide - 4 * Sprite.Gutter) / (MathF.Max(size.X, size.Y) + 2 * picture.Bleed));
        var order = new Sprite.Order(picture, size, scale, grey);
        if (sprites.TryGetValue(order, out var sprite)) return sprite;

        sprites[order] = sprite = new Sprite(order);
        Shop.Add(sprite, urgent);
        if (urgent) LastUrgentFrame = Frame;
        return sprite;
    }

    /// <summary>Gives the sprites that have been painted meanwhile their places.</summary>
    public void Collect(IAtlasTextures textures)
    {
        while (Shop.TryTake(out var painted))
        {
            using var pixels = painted.Pixels;
            var page = FindRoom(pixels.Width, pixels.Height, textures, out var corner);
            textures.Write(page, corner.X, corner.Y, pixels);
            page.Sprites.Add(painted.Sprite);
            page.LastShown = Frame;
            painted.Sprite.Page = page;
            painted.Sprite.Place = (corner.X + Sprite.Gutter, corner.Y + Sprite.Gutter);
            painted.Sprite.IsBeingPainted = false;
        }
    }

    public void Clear()
    {
        while (pages.Count > 0) Drop(pages[^1]);
    }

    AtlasPage FindRoom(int width, int height, IAtlasTextures textures, out (int X, int Y) corner)
    {
        foreach (var page in pages)
            if (page.TryPlace(width, height, out corner)) return page;

        int budget = Math.Max(LeastPixelBudget, BackdropsKept * Screen.Width * Screen.Height);
        while (pages.Sum(page => page.Width * page.Height) >= budget && pages.MinBy(page => page.LastShown) is { } oldest
            && oldest.LastShown < Frame - 1)
            Drop(oldest);

        var fresh = Math.Max(width, height) > LargestSharedSide
            ? new AtlasPage(width, height, textures)
            : new AtlasPage(PageSide, PageSide, textures);
        pages.Add(fresh);
        fresh.TryPlace(width, height, out corner);
        return fresh;
    }

    void Drop(AtlasPage page)
    {
        foreach (var sprite in page.Sprites)
        {
            sprite.Page = null;
            sprites.Remove(sprite.For);
        }
        page.Delete();
        pages.Remove(page);
    }
}

/// <summary>The graphics card, as far as the atlas needs it.</summary>
interface IAtlasTextures
{
    uint Create(int width, int height);
    void Write(AtlasPage page, int x, int y, SKBitmap pixels);
    void Delete(uint texture);
}

/// <summary>One texture, filled in shelves: rows of sprites of similar height.</summary>
sealed class AtlasPage(int width, int height, IAtlasTextures textures)
{
    readonly List<(int Y, int Height, int Used)> shelves = [];
    int usedHeight;

    public int Width => width;
    public int Height => height;
    public uint Texture { get; } = textures.Create(width, height);
    public long LastShown { get; set; }
    public List<Sprite> Sprites { get; } = [];

    public void Delete() => textures.Delete(Texture);

    public bool TryPlace(int spriteWidth, int spriteHeight, out (int X, int Y) corner)
    {
        for (int i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            if (spriteHeight > shelf.Height || spriteHeight * 3 < shelf.Height * 2 || shelf.Used + spriteWidth > width) continue;
            corner = (shelf.Used, shelf.Y);
            shelves[i] = shelf with { Used = shelf.Used + spriteWidth };
            return true;
        }
        corner = (0, usedHeight);
        if (usedHeight + spriteHeight > height || spriteWidth > width) return false;
        shelves.Add((usedHeight, spriteHeight, spriteWidth));
        usedHeight += spriteHeight;
        return true;
    }
}
