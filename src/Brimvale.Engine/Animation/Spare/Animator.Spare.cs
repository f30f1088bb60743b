namespace Brimvale.Engine.Animation;

public sealed partial class Animator
{
    public bool HasParameter(string name) => Controller.Values.ContainsKey(name) || Controller.Triggers.Contains(name);
}
