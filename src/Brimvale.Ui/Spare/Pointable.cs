namespace KYR;

/// <summary>A thing in the world's x-y plane that feels the pointer. Its boxes stay where it was when it was enabled.</summary>
public class Pointable : KYRMono
{
    Vector2? hitboxOrigin;

    public event Action? OnPointerEnter, OnPointerExit, OnPointerClicked, OnPointerPressed, OnPointerReleased;

    /// <summary>It is chosen by its priority, higher first, rather than by its depth.</summary>
    public bool overridePriority { get; init; }
    public int priority { get; init; }

    /// <summary>Around its place.</summary>
    public Rect[] hitboxes { get; init; } = [new(-0.5f, -0.5f, 1, 1)];

    public bool isPressed { get; private set; }

    public void RefreshHitbox(Vector3 hitboxPosition) => hitboxOrigin = hitboxPosition.AsVector2();

    public bool HitboxesContainPoint(Vector2 point)
    {
        if (hitboxOrigin is { } origin)
        {
            foreach (var box in hitboxes)
                if (box.Contains(point - origin)) return true;
        }
        else if (IsRunning) EngineLog.Error($"Pointable{this.HierarchyPath()} has no world space hit boxes");
        return false;
    }

    /// <summary>Of the box around all its boxes, clockwise from the lower left.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var min = hitboxes.Select(box => box.Min).Aggregate(Vector2.Min) + hitboxOrigin.GetValueOrDefault();
        var max = hitboxes.Select(box => box.Max).Aggregate(Vector2.Max) + hitboxOrigin.GetValueOrDefault();
        (corners[0], corners[1], corners[2], corners[3]) = (new(min, 0), new(min.X, max.Y, 0), new(max, 0), new(max.X, min.Y, 0));
    }

    public void SetPointableIsPressed(bool pressed) => isPressed = pressed;

    public void TriggerOnPointerEnter() => OnPointerEnter?.Invoke();
    public void TriggerOnPointerExit() => OnPointerExit?.Invoke();
    public void TriggerOnClicked() => OnPointerClicked?.Invoke();

    public void TriggerOnPressed()
    {
        isPressed = true;
        OnPointerPressed?.Invoke();
    }

    public void TriggerOnReleased()
    {
        isPressed = false;
        OnPointerReleased?.Invoke();
        if (Platform.HasTouchScreen) TriggerOnPointerExit();
    }

    public override void SanityCheck()
    {
        foreach (var (index, box) in hitboxes.Index())
            if (box.Width <= 0 || box.Height <= 0) EngineLog.Error($"Hitbox[{index}] of '{Node.Name}' is invalid.");
    }

    protected override void OnEnable()
    {
        RefreshHitbox(Place.Position);
        PointerManager.AddPointableObject(this);
    }

    protected override void OnDisable() => PointerManager.RemovePointableObject(this);
}

/// <summary>Its boxes are where it is told, not where its node is.</summary>
public sealed class UIPointable : Pointable
{
    public void ActivateUIPointable(Vector2 UIPosition, bool activate)
    {
        Enabled = activate;
        if (!activate) return;
        RefreshHitbox(new(UIPosition, 0));
        PointerManager.RemovePointableObject(this);
        PointerManager.AddPointableObject(this);
    }

    protected override void OnEnable() { }
}

/// <summary>Its boxes follow it.</summary>
public sealed class DynamicPointable : Pointable
{
    protected override void Step() => RefreshHitbox(Place.Position);
}
