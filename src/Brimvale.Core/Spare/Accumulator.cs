namespace KYR.Core;

/// <summary>Sum and average of the last few values.</summary>
public class Accumulator<T>(Func<T, T, T> add, Func<T, T, T> sub, Func<T, int, T> divide, int capacity) where T : struct
{
    readonly Queue<T> values = new(capacity);

    public T Sum { get; private set; }
    public T Average { get; private set; }
    public int Count => values.Count;

    public static implicit operator T(Accumulator<T> accumulator) => accumulator.Average;

    public void AddValue(T value)
    {
        if (values.Count >= capacity) Sum = sub(Sum, values.Dequeue());
        values.Enqueue(value);
        Sum = add(value, Sum);
        Average = divide(Sum, values.Count);
    }

    public void Reset()
    {
        Sum = Average = default;
        values.Clear();
    }
}

public sealed class FloatAccumulator(int capacity)
    : Accumulator<float>((a, b) => a + b, (a, b) => a - b, (sum, count) => sum / count, capacity);
