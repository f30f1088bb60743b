namespace BV.UI;

/// <summary>One part of a price. Its tile fills up with what the player has, and the amount is red while that is too little.</summary>
public sealed class UI_SpellUpgradeResource : RectNode
{
    UI_SpellUpgradeResource(Picture? icon, Ramp color, long owned, int required)
    {
        const float Height = Side.Small + 24;
        var filled = new Image(Mounts.Tile(color)) { FillMode = FillMode.Vertical, FillAmount = owned / (float)required };
        this.Sized(Side.Small + 24, Height).With(
            new Image(Mounts.Tile(Theme.Off)), filled, new Image(icon).Fill(18),
            new Label(Counter.Grouped(required), owned < required ? Texts.LargeNumber.Colored(Theme.Bad) : Texts.LargeNumber)
                .At(Point.Bottom, 0, -22, 200, 48));
    }

    public static UI_SpellUpgradeResource Of(Resource resource, int owned, int required) =>
        new(resource.GetSprite(), resource.Rarity.Ramp, owned, required);

    public static UI_SpellUpgradeResource OfSoftCurrency(long owned, int required) => new(Icons.Get("coin"), Theme.Gold, owned, required);
}
