/*
 * Checks a player's equipment: levels and experience, unlocking, colours, worn pieces and shards.
 * The pieces come from the Armoury catalogue, where two ranks of five levels form total levels 0
 * to 9. Player state lives in DTOs that look up costs and limits in that catalogue when they
 * change. Several tests then read the state back to show what a refused call or a change to a copy
 * left untouched.
 */
using BV.ProgressiveEquipment;
using static Brimvale.World.Tests.Model.Armoury;

namespace Brimvale.World.Tests.Model;

public class EquipmentTests
{
    readonly BV.Gameplay.ObjectMapper catalogue = Catalogue();

    [Theory]
    [InlineData(-1, 0, 0, 0)]
    [InlineData(4, 0, 4, 4)]
    [InlineData(5, 1, 0, 5)]
    [InlineData(9, 1, 4, 9)]
    [InlineData(10, 2, 0, 5)]
    [InlineData(99, 2, 4, 9)]
    public void A_total_level_splits_into_rank_and_level(int total, int rank, int level, int totalAgain)
    {
        var sword = catalogue.Require<EquipmentData>(Sword);
        // Negative totals count as 0. From 10 upwards the rank is 2, one past the last, with the
        // level held at 4 at most. Converting back treats that rank as the last, so 10 returns as
        // 5 and 99 as 9.
        Assert.Equal((rank, level), sword.GetLocalLevelAndRankFromTotalLevel(total));
        Assert.Equal(totalAgain, sword.GetTotalLevelFromLocalLevel(rank, level));
    }

    [Theory]
    [InlineData(0, 2, 10, 50, 2, 60)]                   // rank, level, experience, given; level and experience after
    [InlineData(0, 1, 50, 210, 3, 30)]
    [InlineData(1, 0, 0, 150, 1, 0)]
    [InlineData(0, 3, 0, 1000, 4, 0)]
    [InlineData(0, 4, 70, 0, 4, 0)]
    [InlineData(0, 0, 50, int.MaxValue, 4, 0)]
    public void Experience_buys_levels_up_to_the_top_of_the_rank(int rank, int level, int xp, int given, int levelAfter, int xpAfter)
    {
        var state = new EquipmentStateDTO { EquipmentId = Sword, Rank = rank, Level = level, EquipmentXP = xp };
        // From level 1 with 50 + 210 = 260, the steps cost 110 and 120, which leaves 30 at level
        // 3. In rank 1 the cost follows the total level, so level 0 costs 150. At the top level
        // all experience is discarded, and adding int.MaxValue to 50 must not overflow.
        state.GiveEquipmentXP(given, catalogue);
        Assert.Equal((rank, levelAfter, xpAfter), (state.Rank, state.Level, state.EquipmentXP));
    }

    [Fact]
    public void A_piece_is_unlocked_once_at_its_drop_level_and_handed_out_as_a_copy()
    {
        var store = new EquipmentStateStoreDTO();
        Assert.False(store.RankUpEquipment(Sword, catalogue));
        // The second argument is the colour of the drop, which becomes both equipped and unlocked.
        Assert.True(store.UnlockEquipment(new(Sword, 2), catalogue));
        Assert.False(store.UnlockEquipment(new(Sword, 1), catalogue));

        var copy = store.GetEquipmentState(Sword)!;
        Assert.Equal((1, 2, 2), (copy.Rank, copy.Level, copy.ColorEquiped));
        var charm = Assert.Single(copy.ToGPEquipment(catalogue).GetAllCharms());
        Assert.Equal(("Might", 41), (charm.AttributeName, charm.charmValue.Floor()));

        // This unlocks the colour on the copy alone, so the store can still unlock it. Colour 2
        // came with the drop and is refused.
        copy.UnlockColor(1);
        Assert.True(store.UnlockEquipmentColor(Sword, 1));
        Assert.False(store.UnlockEquipmentColor(Sword, 2));

        store.RankUpEquipment(Sword, catalogue);
        // The piece was already in the last rank: the rank stays at 1 and the level goes back to
        // 0.
        Assert.Equal((1, 0), (store.StateList[Sword].Rank, store.StateList[Sword].Level));
    }

    [Fact]
    public void A_state_without_a_colour_list_has_no_colours()
    {
        var state = new EquipmentStateDTO();
        // Both copying and asking must cope with the absent list; the first unlock then has to
        // work on the same state.
        Assert.False(EquipmentStateDTO.CreateCopyOf(state).IsColorUnlocked(0));
        Assert.True(state.UnlockColor(0));
    }

    [Fact]
    public void A_piece_is_worn_by_its_career_at_its_location()
    {
        List<int> start = [20, 21, 22, 23, 24, 25, 26, 27, 28];
        // Both careers are built from the same list, so the knight's unchanged 26 below also shows
        // that they do not share storage.
        var worn = new EquipmentsWornDTO { CareerToEquipments = { [CareerType.Knight] = new(start), [CareerType.Wizard] = new(start) } };
        worn.WearEquipment(catalogue.Require<EquipmentData>(Hat));

        // Six of the nine stored ids are reported, in an order of their own. Hat replaces 26, the
        // head gear.
        Assert.Equal([23, 25, 22, Hat, 20, 28], worn.CareerToEquipments[CareerType.Wizard].GetWornEquipmentsIDs());
        Assert.Equal(26, worn.GetWornEquipmentIDForCareer(EquipmentType.HeadGear, CareerType.Knight));
    }

    [Fact]
    public void Shards_never_go_below_zero()
    {
        var shards = new ShardsCollectionDTO();
        // Without an entry even the removal of zero shards throws.
        Assert.Contains("had no shards", Assert.Throws<InvalidOperationException>(() => shards.RemoveShards(7, 0)).Message);
        shards.GiveShards(7, 5);
        shards.GiveShards(7, 1);
        Assert.Contains("enough shards (6)", Assert.Throws<InvalidOperationException>(() => shards.RemoveShards(7, 7)).Message);
        Assert.All<Action<int, int>>(
            [shards.GiveShards, shards.RemoveShards, shards.SetShardsCount],
            change => Assert.Throws<ArgumentException>(() => change(7, -1)));
        shards.RemoveShards(7, 4);
        // 6 - 4 = 2 also proves that the refused calls in between changed nothing.
        Assert.Equal(2, shards.GetNbShardsOfEquipmentSet(7));
    }
}
