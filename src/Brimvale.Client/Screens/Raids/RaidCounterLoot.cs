namespace BV.UI;

/// <summary>A small tile that shows what a gate or a chest can give.</summary>
public abstract class RaidCounterLoot : RectNode
{
    protected readonly Image background = new(), icon = new();
    protected readonly Label text = new("", Texts.Label);

    protected RaidCounterLoot()
    {
        this.With(background, icon, text);
        Resize(new(Side.Small));
    }

    public void Resize(Vector2 newSize)
    {
        float side = MathF.Min(newSize.X, newSize.Y);
        this.Sized(newSize.X, newSize.Y);
        background.Sized(side, side);
        icon.Sized(side * 0.76f, side * 0.76f);
        text.Style = side < Side.Small ? Texts.Label : Texts.Number;
        text.At(Point.Bottom, 0, -0.18f * side, MathF.Max(newSize.X, side), side * 0.42f);
    }
}

/// <summary>A currency or a resource, and how much of it there can be.</summary>
public sealed class Resource_RaidCounterLoot : RaidCounterLoot
{
    /// <param name="maxResourceAmount">Negative: there is no upper end.</param>
    /// <param name="lootHasRarity">It lies on its rarity's tile.</param>
    public void Initialize(
        Picture? resourceIcon, ResourceRarity rarity, int minResourceAmount, int maxResourceAmount, bool lootHasRarity)
    {
        background.Active = lootHasRarity;
        if (lootHasRarity) background.Picture = rarity.Tile;
        icon.Picture = resourceIcon;
        text.Text = maxResourceAmount >= 0 && maxResourceAmount != minResourceAmount
            ? $"{Counter.Grouped(minResourceAmount)} - {Counter.Grouped(maxResourceAmount)}"
            : Counter.Grouped(minResourceAmount);
    }
}

/// <summary>An equipment set: its shard on the tile of its lowest rarity.</summary>
public sealed class Equipment_RaidCounterLoot : RaidCounterLoot
{
    public void Initialize(EquipmentSetData equipmentSetData)
    {
        if (equipmentSetData.GetEquipmentShard()?.GetSprite() is { } shard) icon.Picture = shard;
        background.Picture = equipmentSetData.EquipmentSetBaseRarity.Tile;
        text.Text = "";
    }
}
