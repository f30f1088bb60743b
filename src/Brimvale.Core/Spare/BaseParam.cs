namespace KYR.Core;

/// <summary>The parameters of a state, compared by value.</summary>
public class BaseParam(Type stateType)
{
    bool baseWasAsked;

    public Type stateType { get; } = stateType;

    /// <summary>An override compares its own fields and must call this one too.</summary>
    public virtual bool HaveSameParams(BaseParam baseParam)
    {
        baseWasAsked = true;
        return stateType == baseParam.stateType;
    }

    public override bool Equals(object? obj) => obj is BaseParam other && other.GetType() == GetType() && CompareParams(other);

    public override int GetHashCode() => stateType.GetHashCode();

    public override string ToString() => $"{GetHashCode():X} {GetType().Name} {stateType.Name}";

    bool CompareParams(BaseParam other)
    {
        baseWasAsked = false;
        var same = HaveSameParams(other);
        return baseWasAsked
            ? same
            : throw new InvalidOperationException($" overrides of {nameof(HaveSameParams)} MUST call their base method");
    }
}

public class ParamForState<T>() : BaseParam(typeof(T));
