/// <summary>
/// The runtime runs this inside each server that a trial starts; it insists on this name, outside any namespace.
/// It answers a line of input with the size of the heap, and ends the server when the trial is gone.
/// </summary>
static class StartupHook
{
    public const string HeapLine = "heap ";

    public static void Initialize() => new Thread(() =>
    {
        while (Console.ReadLine() is not null) Console.WriteLine($"{HeapLine}{GC.GetTotalMemory(forceFullCollection: true)}");
        Environment.Exit(1);
    })
    { IsBackground = true }.Start();
}
