using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;

namespace HUD;

/// <summary>A character's face in a medallion. A monster's is painted; a hero's is a picture of that very hero, in what it wears.</summary>
public sealed class Portrait : Image
{
    /// <summary>Hats reach out over the ring: by this share of its size on each side.</summary>
    const float Overhang = 0.14f;

    CameraView? likeness;

    /// <summary>Drains its colours, for the fallen and for those who are waited for.</summary>
    public bool Dim
    {
        set
        {
            Grey = value;
            (likeness ?? (Graphic)this).Tint = value && likeness is not null ? Theme.Off.Base : Color.White;
        }
    }

    /// <returns>False for a character without a view.</returns>
    public bool Show(Character character)
    {
        if (CharacterBehaviour.FindCharacterBehaviourFromCharacter(character) is not { } view) return false;
        likeness?.Destroy();
        if (view.Node.Get<CharacterAppearance>() is not { } looks)
        {
            Picture = HudTheme.PortraitOf(character);
            likeness = null;
            return true;
        }
        Picture = Mounts.Medallion(HudTheme.ColorOf(character));
        var sitting = Sitting.Of(view.Body.Figure.Kind, looks);
        likeness = Add(new CameraView(sitting.Camera) { AnchorMin = new(-Overhang, 0), AnchorMax = new(1 + Overhang, 1 + 2 * Overhang) });
        likeness.SiblingIndex = 0;
        likeness.Add(sitting.Node);
        return true;
    }

    /// <summary>A head in a studio of its own. It holds still, so its camera works only when a new picture is asked of it.</summary>
    sealed class Sitting(Camera camera) : Component
    {
        const float Distance = 4, FieldOfView = 20, AboveEyes = 0.2f, TurnDegrees = 14;

        static readonly Lighting Light = new()
        {
            SunDirection = new(0.45f, 0.4f, 0.8f), Sun = new(0.85f, 0.76f, 0.62f), FogMode = FogMode.None, Sky = null,
            AmbientSky = new(0.5f, 0.52f, 0.62f), AmbientEquator = new(0.46f, 0.42f, 0.48f), AmbientGround = new(0.42f, 0.34f, 0.34f),
        };

        public Camera Camera => camera;

        public static Sitting Of(FigureKind kind, CharacterAppearance looks)
        {
            var studio = new Stage { Lighting = Light, ShadowSpan = 3 };
            var figure = Figure.Create(kind);
            studio.Add(figure.Node);
            foreach (var worn in (MeshRenderer?[])
            [
                looks.headMeshRenderer, looks.leftEyeRenderer, looks.rightEyeRenderer, looks.hairMeshRenderer,
                looks.facialHairMeshRenderer, looks.headGearMeshRenderer,
            ])
            {
                if (worn is not { Enabled: true }) continue;
                var part = figure.AddPart();
                var dyes = worn.Overrides;
                part.Asset = worn.Asset;
                part.Material = worn.Material with { CastsShadow = false };
                part.Overrides.Contour = Theme.Ink;
                part.Overrides.SkinColor = dyes.SkinColor;
                part.Overrides.HairColor = dyes.HairColor;
                part.Overrides.EyesColor = dyes.EyesColor;
            }
            var aim = Vector3.UnitY * (figure.At(Socket.Eyes).Y + AboveEyes);
            var back = Vector3.Transform(Vector3.UnitZ, Rotations.Euler(0, -TurnDegrees, 0));
            var eye = studio.Add(new SceneNode { Position = aim + back * Distance, Forward = -back });
            return studio.Attach(new Sitting(
                eye.Attach(new Camera { FieldOfView = FieldOfView, PostProcessing = new(Vignette: 0), Enabled = false })));
        }

        protected override void Step() => camera.Enabled = camera.Picture is { Texture: null };
    }
}
