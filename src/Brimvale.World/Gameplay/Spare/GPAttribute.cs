/*
 * Wraps one or more cursors into a named attribute that can be watched. Adding or discarding a
 * modifier goes to the chosen cursor and then calls each observer, but CurrentValue moves only
 * when Solve is called, and Solve notifies nobody. The ranged kind adds two cursors for its bounds
 * and clamps on reading.
 */
namespace BV.Gameplay;

public interface IGPObserver
{
    void NotifyChange();
    void NotifyOnDestroy();
}

public interface IGPObservable
{
    void Subscribe(IGPObserver observer);
    void NotifyObservers();
}

/// <summary>
/// A plain GPAttribute uses only BaseValue; the bounds matter to RangeGPAttribute.
/// </summary>
public record struct GPAttributeParams(int BaseValue, int MinValue, int MaxValue);

/// <summary>A named value that takes modifiers and tells its observers. Cursor 0 holds the value.</summary>
public class GPAttribute : IGPObservable
{
    readonly List<IGPObserver> observers = [];

    public GPAttribute(string name, GPAttributeParams initParams)
    {
        Name = name;
        cursors = [new Cursor(initParams.BaseValue)];
    }

    public string Name { get; }
    public virtual int CurrentValue => GetCursorValue(0);
    protected List<Cursor> cursors { get; }

    /// <summary>
    /// Hands out the live cursor, so modifiers added through it bypass the observers.
    /// </summary>
    public Cursor GetCursor(int cursorIndex) => cursors[cursorIndex];
    public int GetCursorValue(int cursorIndex) => cursors[cursorIndex].CursorValue;
    public GPModifier GetModifier(int modifierIndex, int cursorIndex = 0) => cursors[cursorIndex].GetModifier(modifierIndex);
    public GPModifier GetLastModifier(int cursorIndex = 0) => cursors[cursorIndex].GetLastModifier();
    public void Solve() => cursors.ForEach(cursor => cursor.Solve());
    /// <summary>
    /// An observer must not subscribe another one from NotifyChange: List.ForEach throws when the
    /// list changes during the walk.
    /// </summary>
    public void NotifyObservers() => observers.ForEach(observer => observer.NotifyChange());

    public void Subscribe(IGPObserver observer)
    {
        // Subscribing twice still gives one call per change.
        if (!observers.Contains(observer)) observers.Add(observer);
    }

    public void AddModifier(GPModifier modifier, int cursorIndex = 0)
    {
        cursors[cursorIndex].AddModifier(modifier);
        NotifyObservers();
    }

    public void DiscardModifier(int modifierIndex, object discardSource, int cursorIndex = 0)
    {
        cursors[cursorIndex].DiscardModifier(modifierIndex, discardSource);
        NotifyObservers();
    }

    public void DiscardLastModifier(object discardSource, int cursorIndex = 0)
    {
        cursors[cursorIndex].DiscardLastModifier(discardSource);
        NotifyObservers();
    }
}

/// <summary>An attribute between two bounds, cursors 1 and 2, which take modifiers as well.</summary>
public sealed class RangeGPAttribute : GPAttribute
{
    /// <summary>
    /// The base constructor has already created cursor 0, so these two land at indexes 1 and 2,
    /// which the properties below rely on.
    /// </summary>
    public RangeGPAttribute(string name, GPAttributeParams initParams) : base(name, initParams) =>
        cursors.AddRange([new Cursor(initParams.MinValue), new Cursor(initParams.MaxValue)]);

    public int MinValue => GetCursorValue(1);
    public int MaxValue => GetCursorValue(2);
    /// <summary>
    /// Clamps only what is read; the cursor keeps the excess. With a maximum of 100, a stored 130
    /// reads as 100, and still does after losing 20.
    /// </summary>
    public override int CurrentValue => CoreMath.Clamp(base.CurrentValue, MinValue, MaxValue);
}
