/*
 * Tells whether the singleton exists, and offers a check that throws once the frame loop is
 * quitting.
 */
namespace KYR;

public partial class AutoSingleton<T>
{
    public static bool HasBeenInstantiated => Exists;

    public static void CheckInstanceAccessConditions()
    {
        if (FrameLoop.IsQuitting)
            throw new InvalidOperationException($"Accessing instance of {typeof(T).Name} while application is quiting is forbidden");
    }
}
