using Brimvale.Art.Dioramas;
using Brimvale.Art.Figures;
using Brimvale.Engine.Animation;

namespace BV.UI;

/// <summary>
/// Pictures of the three careers' usual heroes: how another player looks is not known. Each is taken once, and shown wherever it is needed.
/// </summary>
sealed class CareerFigures : RectNode
{
    readonly CameraView?[] views = new CameraView?[HeroShelf.Careers.Count];

    public CareerFigures()
    {
        Opacity = 0;
        IgnoresLayout = true;
        Touchable = false;
    }

    public Graphic Of(CareerType career)
    {
        views[(int)career] ??= Add(Take((int)career).Sized(Side.Large, Side.Large));
        return CameraView.Repeating(() => views[(int)career]);
    }

    static CameraView Take(int career)
    {
        var model = new Diorama(new(0, 1.2f, 0), 2.3f, pitch: 2);
        var look = HeroLook.Default(HeroShelf.Careers[career]);
        model.Stand(look.Dress(Figure.Create(look.Kind), "happy"), default, 172 + 4 * career);
        return model.Still().Inked();
    }
}
