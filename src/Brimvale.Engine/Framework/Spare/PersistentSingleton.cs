namespace KYR;

/// <summary>A component of which the first stays for good; a later one is destroyed with its node.</summary>
public class PersistentSingleton<T> : KYRMono where T : PersistentSingleton<T>, new()
{
    static T? instance;

    public static T Instance => instance.Exists() ? instance : instance = Find.First<T>() ?? new Node(typeof(T).FullName).Attach<T>();

    protected override void OnCreate()
    {
        if (!instance.Exists()) instance = (T)this;
        if (instance == this) Node.MakePersistent();
        else Node.Destroy();
    }
}
