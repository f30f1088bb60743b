namespace Brimvale.Engine.Ui;

/// <summary>A button that is on or off. Writing another value notifies, as a click does.</summary>
public class Toggle(Picture? picture = null) : Button(picture)
{
    bool isOn;

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set => Set(value, notify: true);
    }

    /// <summary>Active while the toggle is on.</summary>
    public Node? Mark
    {
        get;
        set
        {
            field = value;
            value?.Active = isOn;
        }
    }

    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Toggles.Remove(this);
            field = value;
            value?.Toggles.Add(this);
            if (isOn) value?.SwitchOffAllBut(this, notify: true);
        }
    }

    public void SetWithoutNotice(bool on) => Set(on, notify: false);

    internal void Set(bool on, bool notify)
    {
        if (isOn == on) return;
        isOn = on;
        if (on) Group?.SwitchOffAllBut(this, notify);
        Mark?.Active = on;
        OnChanged();
        if (notify) Changed?.Invoke(on);
    }

    /// <summary>For a look of its own; also called when listeners are not.</summary>
    protected virtual void OnChanged() { }

    protected override void OnClick()
    {
        if (!IsOn || Group is not { AllowsNone: false }) IsOn = !IsOn;
        base.OnClick();
    }

    protected override void OnDestroy() => Group = null;
}

/// <summary>Of its toggles at most one is on.</summary>
public sealed class ToggleGroup
{
    /// <summary>False: a click on the toggle that is on leaves it on.</summary>
    public bool AllowsNone { get; init; }

    public Toggle? Current => Toggles.Find(toggle => toggle.IsOn);

    internal List<Toggle> Toggles { get; } = [];

    internal void SwitchOffAllBut(Toggle kept, bool notify)
    {
        foreach (var toggle in Toggles.ToArray())
            if (toggle != kept) toggle.Set(false, notify);
    }
}
