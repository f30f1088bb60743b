using Brimvale.Art.Dioramas;
using Brimvale.Art.Figures;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;
using BV.CharacterCusto;

namespace BV.UI;

/// <summary>A still picture of a head, to choose a style by. It is taken again when its colours change.</summary>
sealed class HeadStudy : RectNode
{
    const float Yaw = 156;

    readonly Diorama studio = new(new(0, 1.25f, 0), 0.98f, pitch: 2);
    readonly Figure figure;
    (byte, byte, byte)? dyed;
    bool taken;

    /// <param name="hair">-1: none; so too <paramref name="beard"/>.</param>
    public HeadStudy(bool female, int hair, int beard = CharacterBodyCusto.Bare, string expression = "neutral")
    {
        figure = studio.Stand(Figure.Create(ArchetypeParameters.KindOf(CareerType.Knight, female)), default, Yaw);
        Wear(LookAssets.Head(female));
        Wear(LookAssets.Eye(female, left: true));
        Wear(LookAssets.Eye(female, left: false));
        Wear(LookAssets.Hair(female).hairStyleScriptables.ElementAtOrDefault(hair)?.hairStyleMesh);
        Wear(LookAssets.Beards.hairStyleScriptables.ElementAtOrDefault(beard)?.hairStyleMesh);
        var weights = Expressions.Named[expression];
        foreach (var part in Parts)
            for (var shape = 0; shape < weights.Length; shape++) part.SetShapeWeight(shape, weights[shape]);
        this.With(studio.Inked()).Add(studio.Stage);
    }

    List<SkinnedMeshRenderer> Parts => figure.Node.AllBelow<SkinnedMeshRenderer>(includeInactive: true);

    public void Dye(CharacterBodyCusto body)
    {
        var wanted = (body.SkinColor, body.HairColor, body.EyesColor);
        if (wanted == dyed) return;
        dyed = wanted;
        foreach (var dyes in Parts.Select(part => part.Overrides))
        {
            dyes.SkinColor = ArchetypeParameters.ColorOf((AllSkinColors)body.SkinColor);
            dyes.HairColor = ArchetypeParameters.ColorOf((AllHairColors)body.HairColor);
            dyes.EyesColor = ArchetypeParameters.ColorOf((EyesColors)body.EyesColor);
        }
        studio.IsFilmed = true;
        taken = false;
    }

    protected override void Step(float realSeconds)
    {
        if (taken) studio.IsFilmed = false;
        taken = Parts.TrueForAll(part => part.Model is not null);
    }

    void Wear(ModelAsset? asset)
    {
        if (asset is not null) figure.AddPart().Asset = asset;
    }
}
