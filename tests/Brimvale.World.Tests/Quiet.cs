using System.Runtime.CompilerServices;

namespace Brimvale.World.Tests;

static class Quiet
{
    /// <summary>Hundreds of raids, some of them fed nonsense on purpose, would bury a failure under their log.</summary>
    [ModuleInitializer]
    internal static void SilenceTheLog()
    {
        CoreDebug.SetLogFunction(null);
        CoreDebug.SetLogWarningFunction(null);
        CoreDebug.SetLogErrorFunction(null);
    }
}
