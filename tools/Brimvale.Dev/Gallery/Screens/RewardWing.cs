using Brimvale.Art.Dioramas;
using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>Chests, their loot, and level-ups.</summary>
public sealed class RewardWing : Wing
{
    static readonly string[] Kinds = ["chest-wood", "chest-jungle", "chest-frost", "chest-ember", "chest-royal"];

    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("figures-chests", _ => new Canvas().With(
            new Image(Picture.Solid) { Tint = Theme.Night.Base }.FillWindow(),
            Kit.Columns(2, 440, 0).With([.. Kinds.SelectMany(kind => new[] { Chest(kind, 0), Chest(kind, 1) })]))) { Size = (1080, 2200) },
    ];

    static CameraView Chest(string kind, float openness)
    {
        var scene = ChestScene.Build(kind);
        scene.Openness = openness;
        return scene.View();
    }
}
