/*
 * Opens chests with scripted random numbers and checks both the content and the exact sequence of
 * draws. Open puts the chest into a new catalogue and passes two callbacks, one for rolls and one
 * for ranges. Both go through Noted, which writes each request to draws. The order matters as much
 * as the result, since a draw added or moved would shift the numbers that later steps receive.
 */
using static Brimvale.World.Tests.Model.Armoury;

namespace Brimvale.World.Tests.Model;

public class ChestTests
{
    const int ChestID = 50;

    readonly List<string> draws = [];

    /// <summary>
    /// Tests change this chest before they call Open. Resource 70 is listed twice and 71 has an
    /// amount of zero, to show that equal drops are not merged and empty ones are left out.
    /// </summary>
    readonly ChestData chest = new()
    {
        softCurrency = new(100, 200),
        hardCurrency = new(1, 2),
        dropResources = true,
        resourcesDrops = [new(70, new(1, 3)), new(71, new(0, 0)), new(70, new(5, 5))],
        dropEquipments = true,
        equipmentsDraw = new(1, 4),
        dropChancesRarities = [0.5f, 0.3f, 0.1f, 0, 0],
        forcedDropEquipments = [Crown],
        knightEquipmentsDrops = [new(Sword)],
        wizardEquipmentsDrops = [new(Hat)],
        cookEquipmentsDrops = [new(Ladle)],
    };

    [Fact]
    public void A_chest_draws_in_a_fixed_order()
    {
        // Common in colour 0; beyond all chances; Rare in colour 1; Uncommon, of which the chest lists nothing; the forced piece's colour.
        var content = Open(ChestID, 0.5, 0.25, 0.95, 0.85, 0.2500001, 0.6, 0.9)!;

        // A successful piece takes a rarity roll, an index and a colour roll. The second and
        // fourth pieces stop after the rarity roll, and the forced piece needs only a colour.
        // Currencies come last.
        Assert.Equal("1-3 0-0 5-5 1-4 roll 0-1 roll roll roll 0-0 roll roll roll 100-200 1-2", string.Join(' ', draws));
        Assert.Equal([(70, 3), (70, 5)], content.droppedResources!.Select(drop => (drop.resourceID, drop.amount)));
        Assert.Equal([(Hat, 0), (Ladle, 1), (Crown, 2)], content.droppedEquipments!.Select(drop => (drop.EquipmentDataID, drop.ColorID)));
        Assert.Equal((200, 2), (content.droppedSoftCurrency, content.droppedHardCurrency));
    }

    [Fact]
    public void What_is_switched_off_draws_nothing()
    {
        // Switching equipment off also drops the forced piece. Open gets no rolls here, so an
        // attempt to roll would throw on the empty queue.
        chest.dropEquipments = chest.dropResources = false;
        var content = Open(ChestID)!;

        Assert.Equal(["100-200", "1-2"], draws);
        Assert.Equal((0, 0), (content.droppedResources!.Count, content.droppedEquipments!.Count));
    }

    [Fact]
    public void Chances_that_add_up_to_1_always_give_a_piece()
    {
        chest.dropChancesRarities = [0.45f, 0, 0.35f, 0, 0.2f];
        chest.equipmentsDraw = new(1, 1);
        chest.forcedDropEquipments = [];
        chest.knightEquipmentsDrops = [new(Crown)];
        // As floats the three chances add up to slightly less than 1, so a plain comparison would
        // miss a roll of 1. The roll must fall to the last rarity, where Crown is the only
        // candidate.
        Assert.Single(Open(ChestID, 1, 0.5)!.droppedEquipments!);
    }

    [Fact]
    public void An_unknown_chest_gives_nothing() => Assert.Null(Open(ChestID + 1));

    [Fact]
    public void The_players_career_is_shown_first() =>
        Assert.Equal([Ladle, Sword, Hat], chest.GetAllEquipmentsDroppedWithCareerFirst(CareerType.Cook).Select(drop => drop.itemID));

    /// <summary>Every range gives its upper end.</summary>
    ChestContent? Open(int chestID, params double[] rolls)
    {
        var catalogue = Catalogue();
        catalogue.Put(ChestID, chest);
        // Catalogue has deserialized only its own entries, so the added chest needs its own call.
        catalogue[ChestID].Deserialize();
        var coming = new Queue<double>(rolls);
        return new ChestInstance { chestDataID = chestID }.GenerateChestContent(
            new(), catalogue, () => Noted("roll", coming.Dequeue()), (least, most) => Noted($"{least}-{most}", most));
    }

    T Noted<T>(string draw, T result)
    {
        draws.Add(draw);
        return result;
    }
}
