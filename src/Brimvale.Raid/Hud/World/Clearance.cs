using Brimvale.Engine.Animation;

namespace HUD;

/// <summary>
/// Keeps what floats over the fight apart, inside the window, and off the hero, its target and a boss's face. In every frame each
/// <see cref="Floater"/>, by rank and then by age, takes the free place nearest to where it belongs.
/// </summary>
public sealed class Clearance : HudWidget
{
    const float EdgeMargin = 14, Gap = 3;
    /// <summary>
    /// How much a move counts beside the distance from the wished place: nothing flits between two places that are as good.
    /// </summary>
    const float Inertia = 0.6f;

    /// <summary>In metres round the eyes, and in shares of a figure's size from its feet.</summary>
    static readonly Rect Face = new(-0.65f, -0.7f, 1.3f, 1.1f), Trunk = new(-0.4f, 0.15f, 0.8f, 0.75f);

    readonly List<Rect> taken = [];
    readonly List<float> columns = [], rows = [];
    Rect room;

    /// <summary>Oldest first, and so every floater before those that ride on it.</summary>
    internal List<Floater> Floaters { get; } = [];

    /// <summary>Once every widget has said where it belongs.</summary>
    protected override LateOrder LateOrder => LateOrder.Arranging;

    protected override void LateStep()
    {
        var window = UI_MainCanvas.screenSize;
        var wide = WindowShape.IsWide;
        room = Rect.Between(
            new(EdgeMargin, UI_PlayerPanel.BottomHeight(wide)), window - new Vector2(EdgeMargin, UI_PlayerPanel.TopHeight(wide) + Gap));
        taken.Clear();
        KeepLeadsFree();
        for (var rank = FloaterRank.Fixed; rank <= FloaterRank.Number; rank++)
            foreach (var floater in Floaters)
                if (floater.Rank == rank) Seat(floater);
        foreach (var floater in Floaters) floater.Move();
    }

    void KeepLeadsFree()
    {
        var views = CharacterBehaviour.characterBehaviourList;
        var target = Player.Exists ? Player.Instance!.currentTarget : null;
        for (int i = 0; i < views.Count; i++)
        {
            if (views[i].myCharacter is not { Allocated: true } character) continue;
            var body = views[i].Body;
            var size = views[i].UITargetBounds.AsVector2();
            if (character.isBoss) KeepFree(body.Figure.At(Socket.Eyes), Face.Transform(Matrix3x2.CreateScale(body.Place.LocalScale.Y)));
            else if (character == Hero || character == target) KeepFree(body.Feet, Trunk.Transform(Matrix3x2.CreateScale(size)));
        }
    }

    void KeepFree(Vector3 point, Rect metres)
    {
        if (UI_MainCanvas.Project(point) is not { Z: > 0 } place) return;
        float unitsInAMetre = UI_MainCanvas.screenSize.Y / (2 * UI_MainCanvas.SceneCamera!.HalfView.Y * place.Z);
        taken.Add(new(place.AsVector2() + metres.Min * unitsInAMetre, metres.Size * unitsInAMetre));
    }

    void Seat(Floater floater)
    {
        if (floater.Footprint is not { Width: > 0 } footprint) return;
        var wish = floater.Wish + footprint.Min;
        var corner = floater.Rank == FloaterRank.Fixed ? wish : FreePlace(wish, wish + floater.Detour, footprint.Size);
        floater.Detour = corner - wish;
        taken.Add(new Rect(corner, footprint.Size).Grow(Gap));
    }

    /// <summary>The best place is the wished one, or lies against what is taken. In a window without any, things have to overlap.</summary>
    Vector2 FreePlace(Vector2 wish, Vector2 last, Vector2 size)
    {
        const float Hair = 0.1f;
        var (least, most) = (room.Min, Vector2.Max(room.Min, room.Max - size));
        var best = wish = Vector2.Clamp(wish, least, most);
        if (IsFree(new(best, size))) return best;

        columns.Clear();
        rows.Clear();
        columns.Add(wish.X);
        rows.Add(wish.Y);
        foreach (var other in taken)
        {
            columns.AddRange(other.Min.X - size.X - Hair, other.Max.X + Hair);
            rows.AddRange(other.Min.Y - size.Y - Hair, other.Max.Y + Hair);
        }
        float lowest = float.MaxValue;
        foreach (float x in columns)
            foreach (float y in rows)
            {
                var corner = Vector2.Clamp(new(x, y), least, most);
                // Below a bar is its owner's head.
                float cost = Vector2.Distance(corner, wish) + Math.Max(0, wish.Y - corner.Y) + Inertia * Vector2.Distance(corner, last);
                if (cost < lowest && IsFree(new(corner, size))) (best, lowest) = (corner, cost);
            }
        return best;
    }

    bool IsFree(Rect place)
    {
        foreach (var other in taken)
            if (other.Overlaps(place)) return false;
        return true;
    }
}
