namespace HUD;

/// <summary>Who gives way to whom: the later to the earlier.</summary>
public enum FloaterRank { Fixed, Lead, Marker, Bar, Number }

/// <summary>Lets the <see cref="Clearance"/> place its node. Places are units from the window's lower left corner.</summary>
public sealed class Floater(FloaterRank rank) : HudWidget
{
    /// <summary>A number that gives way must not be seen crossing another.</summary>
    const float Haste = 16, NumbersHaste = 60;

    Clearance? clearance;
    /// <summary>null: it took no room in the last frame, and so need not be seen moving.</summary>
    Vector2? shownDetour;

    public FloaterRank Rank { get; set; } = rank;

    /// <summary>Where its pivot belongs.</summary>
    public Vector2 Wish { get; set; }

    /// <summary>The room that it takes, round its pivot; empty while it shows nothing.</summary>
    public Rect Footprint { get; set; }

    internal Vector2 Detour { get; set; }

    internal void Move()
    {
        if (Rank == FloaterRank.Fixed) return;
        if (Footprint.Width == 0)
        {
            Detour = default;
            shownDetour = null;
        }
        else shownDetour = Vector2.Lerp(
            Detour, shownDetour ?? Detour, MathF.Exp(-(Rank == FloaterRank.Number ? NumbersHaste : Haste) * Time.Delta));
        rectTransform.Position = (Wish + (shownDetour ?? default)) * UI_MainCanvas.scaleFactor;
    }

    protected override void OnEnable()
    {
        clearance = UI_MainCanvas.Instance?.Node.Get<Clearance>();
        Detour = default;
        shownDetour = null;
        clearance?.Floaters.Add(this);
    }

    protected override void OnDisable() => clearance?.Floaters.Remove(this);
}
