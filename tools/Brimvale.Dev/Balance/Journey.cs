/*
 * Simulates one knight's progress by putting a fresh PlayerState through the server's own
 * PlayerRules. Reach repeats one cycle until the wanted level: Win settles a raid, the chests are
 * opened, and Take carries out what Upkeep proposes. The figures for level, rank and rarity are
 * read from that state when asked, so they show the hero as the last Reach left him.
 */
using Brimvale.Server.Players;
using Brimvale.Server.Raids;
using BV.ProgressiveEquipment;

namespace Brimvale.Dev.Balance;

/// <summary>
/// One knight's way up the levels by the server's rules, on the loot of raids alone, without shop or gifts: it wins the newest gate
/// over and over, opens each chest, and keeps up its <see cref="Upkeep"/>.
/// </summary>
public sealed class Journey
{
    const CareerType Career = CareerType.Knight;

    readonly GameTables tables;
    readonly PlayerState state = new();
    readonly PlayerRules player;

    public Journey(GameTables tables, int seed)
    {
        this.tables = tables;
        player = new("traveller", state, tables, DateTime.UnixEpoch, new(seed));
        player.CreateProfile("Traveller", Career);
        // Replaces whatever inventory the new profile has, so that the figures rest on loot alone;
        // CreateProfile has to run first.
        state.Profile!.Hero.Inventory = new();
    }

    public int Raids { get; private set; }
    public int Level => state.Profile!.Hero.GlobalLevel;
    public double SpellRank => state.Profile!.Hero.ActiveCareer!.SpellsDeck.Average(state.Profile.Hero.SafeSpellCurrentRank);
    public double EquipmentLevel => Worn.Average(Upkeep.LevelOf);
    public double Rarity => Worn.Average(piece => (int)Upkeep.DataOf(piece).EquipmentRarity);

    /// <summary>
    /// Built anew at each call, so that a step is chosen from the hero and wardrobe as the step
    /// before left them.
    /// </summary>
    Upkeep Upkeep => new(state.Profile!.Hero, player.GetWardrobe());
    List<EquipmentStateDTO> Worn => player.GetWardrobe().WornBy(Career);

    /// <summary>
    /// Goes on from where the journey stands: a level already reached costs no raid, and a large
    /// reward may carry it past the level.
    /// </summary>
    public Journey Reach(int level)
    {
        while (Level < level)
        {
            Win(Gate.All.Last(gate => gate.Row.Level <= Level));
            foreach (var (slot, chest) in state.Profile!.Hero.Inventory.Chests.Index())
                if (chest is not null) player.OpenChest(slot);
            while (Upkeep.Next() is { } step) Take(step);
        }
        return this;
    }

    void Win(Gate newest)
    {
        // Enlist and Settle must share this id, and the growing count keeps it new for each raid.
        var id = $"{++Raids}";
        var (choice, gate) = GateChoice.Of(newest.Choice.AsRequest).Resolve(tables, DateTime.UnixEpoch);
        player.Enlist(new(id, choice, Toll.None, Taken: []));
        player.Settle(id, new(Victory: new(gate.rewardedGlobalXP, gate.rewardedJobXP, gate.GetCareerRewardedChestID(Career))));
    }

    void Take(Improvement step)
    {
        var allowed = step switch
        {
            Improvement.Wear(var piece) => player.Wear(piece),
            Improvement.LevelUp(var price) => player.UpgradeEquipmentLevel(price),
            Improvement.RankUp(var piece) => player.UpgradeEquipmentRank(piece),
            Improvement.Train(var spell) => player.UpgradeSpellRank(spell),
            _ => false,
        };
        // A refused step must not pass quietly: Next could propose it again, and the loop in Reach
        // would not end.
        if (!allowed) throw new InvalidOperationException($"The rules refuse {step}.");
    }
}
