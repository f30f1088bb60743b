/*
 * Chooses how a value is read: up to and including TimeOf(0), both modes other than Concrete
 * interpolate.
 */
namespace BV.Gameplay;

public abstract partial class Interpolable<T>
{
    public T GetInterpolatedValue(float time) => (mode, time > TimeOf(0)) switch
    {
        (Mode.Concrete, _) or (Mode.Interpolate, true) => GetConcreteValue(),
        (Mode.Extrapolate, true) => Extrapolate(time),
        _ => Interpolate(time),
    };
}
