using Brimvale.Art.Figures.Sculpting;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>The six pieces of an equipment set.</summary>
abstract class Outfit
{
    /// <summary>The most room that its head gear leaves for hair.</summary>
    public virtual HairRoom Leaves => HairRoom.Wide;

    /// <summary>Starts in the head's joint.</summary>
    public abstract void Head(Sculptor s);
    public abstract void Chest(Sculptor s);
    public abstract void Gloves(Sculptor s);
    public abstract void Boots(Sculptor s);
    /// <summary>Upright, the grip in the origin, its edge towards -X.</summary>
    public abstract void Weapon(Sculptor s);
    /// <summary>Upright round the origin, facing the front.</summary>
    public abstract void Offhand(Sculptor s);
}
