using Brimvale.Engine.Rendering;

namespace BV;

public sealed partial class ScriptableLightingSettings
{
    public void SetAllLightingParameters()
    {
        SetSceneLightingParameters();
        SetEnvironmentReflectionsParameters();
    }

    /// <summary>For tuning: takes over what the scene shows now, except the sun.</summary>
    public void GetAllLightingParameters()
    {
        EngineLog.Info($"Sun: {new SunLight(Lighting.Current.SunDirection, Lighting.Current.Sun)}");
        Read(Lighting.Current);
    }
}
