/*
 * Fills a given column with kit pieces in all their sizes, and builds two pop-ups: one with hardly
 * any content, one with more than fits. Pieces adds its rows from top to bottom and ends with tabs
 * that filter a list of armor. The pop-ups are returned without a canvas, so the caller has to add
 * them to one.
 */
using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;

namespace Brimvale.Dev.Gallery.Interface;

/// <summary>The kit's pieces that no sketch shows, and the pop-up's frame at its limits.</summary>
static class KitSheets
{
    public static void Pieces(Column sheet)
    {
        foreach (var size in Enum.GetValues<ButtonSize>())
        {
            sheet.Add(new Row(Gap.Usual).With(
                Kit.IconButton("gear", Theme.Plain, size: size), Kit.Button("Ok", Theme.Go, size: size),
                Kit.PriceButton(new("450", "coin"), Theme.Plain, size: size), Kit.PriceButton(new("Free"), Theme.Play, size: size)));
        }
        // Each chip subtracts the running clock from a fixed number, so it counts towards zero:
        // 754 starts near 12:34, 200,000 lies beyond two days, and 4 soon runs out.
        sheet.Add(new Row(Gap.Tight).With(
            [.. ((double[])[200_000, 754, 4]).Select(seconds => new CountdownChip(() => TimeSpan.FromSeconds(seconds - Time.RealNow)))]));
        sheet.Add(new Row(Gap.Group).With(
            [.. ((float[])[Side.Small, Side.Usual, Side.Large]).Select(side => Kit.RewardTile("ingot", Theme.Rarity[2], "x12", side))]));

        // A tab's index is its place in this array: tab 1 lists the icons whose names end in
        // "-chest". The index of the last entry fails the length test in Show, which leaves that
        // tab with the empty text.
        string[] places = ["head", "chest", "gloves", "boots", "weapon", "offhand"];
        var tabs = sheet.Add(new TabBar());
        var pieces = sheet.Add(new ItemList("armor", Kit.Columns(5, Side.Usual, 36)));
        foreach (var place in places) tabs.AddTab($"knight-squire-{place}", "");
        tabs.Changed += Show;
        // The handler was attached after the tabs were added, so the first list is filled by hand.
        Show(0);

        // The last tab is empty.
        void Show(int tab) => pieces.Show(
            IconFile.Names.Where(name => tab < places.Length - 1 && name.EndsWith($"-{places[tab]}", StringComparison.Ordinal)).Index(),
            piece => Kit.RewardTile(piece.Item, Theme.Rarity[piece.Index % Theme.Rarity.Length]),
            empty: "Nothing to wear here yet.");
    }

    public static PopupFrame ShortPopup() => Kit.Prompt("key", "Oops", "No.", Kit.Button("Ok", Theme.Plain));

    public static PopupFrame LongPopup()
    {
        var frame = new PopupFrame("A title that is far too long for any ribbon", close: () => { });
        frame.Body.With(
            Kit.Showcase("chest-royal", Theme.Rarity[4]),
            Kit.LootStrip(Kit.RewardTile("coin", Theme.Rarity[0], "350", Side.Small),
                Kit.RewardTile("ore", Theme.Rarity[1], "8", Side.Small)));
        // Twelve rows are there to overflow the body, while title and buttons keep their places.
        for (int i = 1; i <= 12; i++)
            frame.Body.Add(Kit.ListRow(Widgets.Icon("book", Side.Small), $"Chapter {i}", "Only this part scrolls.", clicked: () => { }));
        return frame.AddButtons(
            Kit.Button("Later", Theme.Plain), Kit.Button("Sell", Theme.Danger),
            Kit.Button("Upgrade", Theme.Go, cost: new("12000", "coin")));
    }
}
