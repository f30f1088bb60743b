using KYR.Online;

namespace Brimvale.Dev.Online;

/// <summary>What a few raids would bring, by way of cheats. It is little enough for the player to run out of everything.</summary>
static class Spoils
{
    public static List<int> TodaysLadders
    {
        get
        {
            var counter = Packaged.Tables.Catalogue.Require<RaidCounter>(Packaged.DailyGate.CounterID);
            var gate = DailyRaid.GetDailyRaidGate(counter, ServerTime.Now());
            return [gate.GetSoloRewardLadderID(), gate.GetGroupRewardLadderID()];
        }
    }

    /// <summary>The client learns of it at its next restart, as it would of a raid's.</summary>
    public static async Task Give(Random dice)
    {
        var key = NamedPlayer.DeveloperKey;
        var career = dice.Among(Career.AllTypes);
        await OnlineServices.AddSoftCurrency(dice.Next(1000, 6000), key);
        await OnlineServices.AddHardCurrency(dice.Next(50, 300), key);
        await OnlineServices.AddXp(dice.Next(500), key);
        await OnlineServices.AddXp(career, dice.Next(500), key);
        foreach (var resource in Packaged.Tables.Resources.Keys) await OnlineServices.GiveResourceAmount($"{resource}", dice.Next(30), key);
        for (var held = BVCharacterController.Hero.Inventory.GetNbChests(); held < Inventory.chestSlots; held++)
        {
            var gate = dice.Among(Packaged.Gates);
            await OnlineServices.GiveRaidChest(career, careerRank: 0, gate.RegionID, gate.CounterID, gate.GateIndex, key);
        }
        var users = await OnlineServices.Get<UserDataService>();
        var record = (await users.GetUserData())!;
        record.KeyValues[Character.ExtraDataLegendKey] = $"{dice.Next(2)}";
        await users.CheatSetUserData(OnlineServicesInterface.Instance.GetUserId()!, record, key);
        // Only ever higher: a lower score would open the day's rewards anew.
        var ladder = dice.Among(TodaysLadders);
        await OnlineServices.CheatSetDailyRaidScore(ladder, await OnlineServices.GetDailyRaidScore(ladder) + dice.Next(2, 8), key);
    }

    public static T Among<T>(this Random dice, IEnumerable<T> choices)
    {
        List<T> all = [.. choices];
        return all[dice.Next(all.Count)];
    }
}
