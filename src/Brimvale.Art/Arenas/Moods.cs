using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Arenas;

/// <summary>
/// Arenas in another light: at another hour, or underground in another glow. In the clearing the sun keeps its side, for the shafts of
/// light do so too.
/// </summary>
static class Moods
{
    public static readonly Arena[] All =
    [
        new("jungle-clearing-night", Clearing.Arena)
        {
            Lighting = Clearing.Arena.Lighting with
            {
                Sun = new(0.66f, 0.7f, 0.8f), Rim = new(0.6f, 0.9f, 1.2f), Limelight = 0.5f,
                AmbientSky = new(0.14f, 0.2f, 0.44f), AmbientEquator = new(0.2f, 0.22f, 0.42f), AmbientGround = new(0.14f, 0.13f, 0.18f),
                Fog = Hex(0x343C80), FogTowardsSun = Hex(0x5868B0), FogStart = 18, FogEnd = 75, Sky = new(Hex(0x101848)),
            },
            PostProcessing = new(Vignette: 0.35f, Glow: 0.45f),
        },
        new("jungle-clearing-evening", Clearing.Arena)
        {
            Lighting = Clearing.Arena.Lighting with
            {
                SunDirection = new(-0.8f, 0.6f, -0.36f), Sun = new(1.3f, 0.78f, 0.4f), Rim = new(1.2f, 0.8f, 0.5f), Limelight = 0.25f,
                AmbientSky = new(0.28f, 0.27f, 0.5f), AmbientEquator = new(0.38f, 0.27f, 0.4f), AmbientGround = new(0.24f, 0.15f, 0.15f),
                Fog = Hex(0xB46C80), FogTowardsSun = Hex(0xE89C58), FogStart = 18, FogEnd = 85, Sky = new(Hex(0x8050A0)),
            },
        },
        new("jungle-glade-morning", Clearing.Glade)
        {
            Lighting = Clearing.Glade.Lighting with
            {
                Sun = new(1.25f, 0.92f, 0.52f), Rim = new(1.1f, 0.95f, 0.8f), Limelight = 0.25f,
                AmbientSky = new(0.24f, 0.3f, 0.5f), AmbientEquator = new(0.28f, 0.28f, 0.4f), AmbientGround = new(0.15f, 0.14f, 0.14f),
                Fog = Hex(0x7C98C0), FogTowardsSun = Hex(0xF4CC98), FogStart = 18, FogEnd = 95, Sky = new(Hex(0x90A8E0)),
            },
        },
        new("frost-pass-night", MittenPass.Arena)
        {
            Lighting = MittenPass.Arena.Lighting with
            {
                Sun = new(0.58f, 0.6f, 0.68f), Rim = new(0.5f, 1.1f, 1), Limelight = 0.5f,
                AmbientSky = new(0.15f, 0.2f, 0.37f), AmbientEquator = new(0.19f, 0.23f, 0.4f), AmbientGround = new(0.18f, 0.24f, 0.36f),
                Fog = Hex(0x3C5C98), FogTowardsSun = Hex(0x5888A8), FogEnd = 95, Sky = new(Hex(0x0C1848)),
            },
            PostProcessing = new(Vignette: 0.35f, Glow: 0.45f),
        },
        new("frost-pass-evening", MittenPass.Arena)
        {
            Lighting = MittenPass.Arena.Lighting with
            {
                SunDirection = new(0.75f, 0.5f, -0.38f), Sun = new(0.92f, 0.6f, 0.42f), Rim = new(1.1f, 0.85f, 0.8f), Limelight = 0.3f,
                AmbientSky = new(0.26f, 0.3f, 0.56f), AmbientEquator = new(0.34f, 0.3f, 0.48f), AmbientGround = new(0.36f, 0.32f, 0.44f),
                Fog = Hex(0xD898A8), FogTowardsSun = Hex(0xFFC090), Sky = new(Hex(0x6870C0), new(Hex(0xFFC0A8), 0.7f)),
            },
        },
        new("frost-hamlet-morning", MittenPass.Hamlet)
        {
            Lighting = MittenPass.Hamlet.Lighting with
            {
                SunDirection = new(-0.7f, 0.62f, -0.38f), Sun = new(0.8f, 0.68f, 0.5f), Rim = new(0.8f, 0.95f, 1.1f), Limelight = 0.25f,
                AmbientSky = new(0.23f, 0.33f, 0.58f), AmbientEquator = new(0.26f, 0.33f, 0.5f), AmbientGround = new(0.27f, 0.33f, 0.44f),
                Fog = Hex(0x88B4E0), FogTowardsSun = Hex(0xC8DCEC), Sky = new(Hex(0x3C8CE8), new(White, 0.7f)),
            },
            PostProcessing = new(Vignette: 0.22f),
        },
        new("ember-mine-teal", CinderMine.Arena)
        {
            Lighting = CinderMine.Arena.Lighting with
            {
                Sun = new(0.74f, 0.8f, 0.78f), Rim = new(0.5f, 1.1f, 1),
                AmbientSky = new(0.16f, 0.26f, 0.36f), AmbientEquator = new(0.2f, 0.3f, 0.38f), AmbientGround = new(0.4f, 0.2f, 0.12f),
                Fog = Hex(0x1C5468), FogTowardsSun = Hex(0x2C6468), FogEnd = 75, Sky = new(Hex(0x0C1828)),
            },
            PostProcessing = CinderMine.Arena.PostProcessing,
        },
        new("ember-mine-amber", CinderMine.Arena)
        {
            Lighting = CinderMine.Arena.Lighting with
            {
                Sun = new(1, 0.78f, 0.58f), Rim = new(1.3f, 0.75f, 0.35f),
                AmbientSky = new(0.26f, 0.22f, 0.28f), AmbientEquator = new(0.32f, 0.22f, 0.2f), AmbientGround = new(0.5f, 0.24f, 0.08f),
                Fog = Hex(0x70421C), FogTowardsSun = Hex(0x986028), FogEnd = 75, Sky = new(Hex(0x28140C)),
            },
            PostProcessing = CinderMine.Arena.PostProcessing,
        },
        new("ember-grotto-violet", CinderMine.Grotto)
        {
            Lighting = CinderMine.Grotto.Lighting with
            {
                Sun = new(0.8f, 0.7f, 0.8f), Rim = new(1.1f, 0.7f, 1.2f),
                AmbientSky = new(0.24f, 0.19f, 0.38f), AmbientEquator = new(0.33f, 0.24f, 0.46f), AmbientGround = new(0.22f, 0.22f, 0.34f),
                Fog = Hex(0x603880), FogTowardsSun = Hex(0x884C84), Sky = new(Hex(0x1C0C30)),
            },
            PostProcessing = CinderMine.Grotto.PostProcessing,
        },
    ];
}
