using System.Runtime.InteropServices;

namespace Brimvale.Engine.Ui;

/// <summary>Both show only what stands still: all of it, and what lies below everything that moves.</summary>
enum StillLayer { Whole, Lowest }

/// <summary>Where quads are painted.</summary>
interface IQuadCanvas
{
    void Draw(ReadOnlySpan<Quad> quads);

    /// <summary>Paints a layer anew.</summary>
    void Keep(StillLayer layer, ReadOnlySpan<Quad> quads);

    /// <summary>Copies a part of a layer over what is there.</summary>
    void Show(StillLayer layer, Rect area);
}

/// <summary>
/// Spares a computer without a graphics card most of a page: what stands still is kept as a picture, and only the places where
/// something moves below other things are put together anew.
/// </summary>
sealed class StillQuads
{
    /// <summary>Frames without a change before a picture is worth its painting, and before quads that moved count as still again.</summary>
    const int Calm = 8, Trial = 30;

    const int MostMoving = 64;

    /// <summary>Quads can come and go between two that stay, such as sparks.</summary>
    const int FarthestShift = 32;

    /// <summary>Of the window. If more than this is put together anew, nothing is gained.</summary>
    const float MostRepainted = 0.75f;

    readonly List<Quad> still = [], candidates = [], repainted = [];
    readonly List<Rect> areas = [], places = [];
    readonly List<bool> stays = [], onTop = [];
    int calm, trial, lowest;
    bool isKept;
    Rect window;

    /// <summary>Must be called for a frame that is drawn without it: textures may change meanwhile.</summary>
    public void Forget()
    {
        still.Clear();
        candidates.Clear();
        trial = Trial;
    }

    public void Draw(ReadOnlySpan<Quad> quads, Rect screen, IQuadCanvas canvas)
    {
        if (screen != window) Forget();
        window = screen;
        Watch(quads);
        int below = stays.IndexOf(false);
        if (below < 0) below = quads.Length;
        if (calm < Calm || quads.Length - still.Count > MostMoving || !FindAreas(quads))
        {
            canvas.Draw(quads);
            return;
        }
        if (!isKept) canvas.Keep(StillLayer.Whole, CollectionsMarshal.AsSpan(still));
        if (!isKept || below < lowest) canvas.Keep(StillLayer.Lowest, quads[..(lowest = below)]);
        isKept = true;

        canvas.Show(StillLayer.Whole, screen);
        repainted.Clear();
        foreach (var area in areas)
        {
            canvas.Show(StillLayer.Lowest, area);
            for (int i = lowest; i < quads.Length; i++)
                if (!onTop[i] && places[i].Overlaps(area)) repainted.Add(quads[i] with { Clip = quads[i].Clip.Intersect(area) });
        }
        for (int i = lowest; i < quads.Length; i++)
            if (onTop[i]) repainted.Add(quads[i]);
        canvas.Draw(CollectionsMarshal.AsSpan(repainted));
    }

    void Watch(ReadOnlySpan<Quad> quads)
    {
        Retain(candidates, quads);
        if (++trial >= Trial)
        {
            trial = 0;
            if (candidates.Count > still.Count)
            {
                still.Clear();
                still.AddRange(candidates);
                calm = Calm;
                isKept = false;
            }
            candidates.Clear();
            candidates.AddRange(quads);
        }
        if (Retain(still, quads)) calm++;
        else
        {
            calm = 0;
            isKept = false;
        }
    }

    /// <summary>Drops what is not among the quads any more, and marks those that stay.</summary>
    /// <returns>Nothing had to be dropped.</returns>
    bool Retain(List<Quad> kept, ReadOnlySpan<Quad> quads)
    {
        CollectionsMarshal.SetCount(stays, quads.Length);
        var marks = CollectionsMarshal.AsSpan(stays);
        marks.Clear();
        int count = 0, next = 0;
        foreach (ref readonly var quad in CollectionsMarshal.AsSpan(kept))
        {
            int shift = quads[next..Math.Min(quads.Length, next + FarthestShift)].IndexOf(quad);
            if (shift < 0) continue;
            next += shift;
            marks[next++] = true;
            kept[count++] = quad;
        }
        bool all = count == kept.Count;
        kept.RemoveRange(count, kept.Count - count);
        return all;
    }

    /// <summary>The areas in which something moves below what stands still. All else that moves lies on top.</summary>
    bool FindAreas(ReadOnlySpan<Quad> quads)
    {
        areas.Clear();
        places.Clear();
        foreach (ref readonly var quad in quads) places.Add(PlaceOf(quad));
        CollectionsMarshal.SetCount(onTop, quads.Length);
        for (int i = quads.Length - 1; i >= 0; i--)
        {
            onTop[i] = !stays[i] && !IsCovered(i);
            if (!stays[i] && !onTop[i]) Join(places[i]);
        }
        float pixels = 0;
        foreach (var area in areas) pixels += area.Width * area.Height;
        return pixels < MostRepainted * window.Width * window.Height;
    }

    bool IsCovered(int moving)
    {
        for (int i = moving + 1; i < places.Count; i++)
            if (!onTop[i] && places[i].Overlaps(places[moving])) return true;
        return false;
    }

    void Join(Rect area)
    {
        for (int at; (at = AreaAt(area)) >= 0; areas.RemoveAt(at))
            area = Rect.Between(Vector2.Min(area.Min, areas[at].Min), Vector2.Max(area.Max, areas[at].Max));
        areas.Add(area);
    }

    /// <summary>The first area that it overlaps; -1: none.</summary>
    int AreaAt(Rect place)
    {
        for (int i = 0; i < areas.Count; i++)
            if (areas[i].Overlaps(place)) return i;
        return -1;
    }

    /// <summary>The whole pixels that it can touch.</summary>
    static Rect PlaceOf(in Quad quad)
    {
        var min = Vector2.Min(Vector2.Min(quad.A.Pixel, quad.B.Pixel), Vector2.Min(quad.C.Pixel, quad.D.Pixel));
        var max = Vector2.Max(Vector2.Max(quad.A.Pixel, quad.B.Pixel), Vector2.Max(quad.C.Pixel, quad.D.Pixel));
        var clip = Rect.Between(Vector2.Round(quad.Clip.Min), Vector2.Round(quad.Clip.Max));
        return Rect.Between(Vector2.Round(min - new Vector2(0.5f)), Vector2.Round(max + new Vector2(0.5f))).Intersect(clip);
    }
}
