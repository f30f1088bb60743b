/*
 * Compares what the client says about equipment, spells, names, charms and farming with fixed
 * expectations or with the server's own answer. The tests that need a player log in first through
 * Install and then read the hero's state, which they change by hand or through server calls before
 * asking again. The theories and the last two tests work on plain values, though the farming test
 * also sets the static ServerTime.
 */
using static BV.Gameplay.SpellEffect.StatisticList;

namespace Brimvale.Online.Tests;

/// <summary>What screens ask before they offer something must be what the server then allows.</summary>
public sealed class QueryTests : LoggedIn
{
    static readonly GameTables Data = Packaged.Tables;

    static Inventory Bag => BVCharacterController.Hero.Inventory;

    [Fact]
    public void A_piece_is_upgradable_by_resources_within_its_rank_and_by_shards_at_the_top_of_it()
    {
        Install.LogInAs(NamedPlayer.New);
        var owned = BVCharacterController.Instance.EquipmentController;
        var piece = owned.GetWornEquipmentInstances(CareerType.Cook)[0];
        var definition = piece.GetEquipmentData();
        var material = definition.GetUsableResourcesToLevelUpAtRank(0)[0];
        // Division rounded up: the fewest units whose XP reaches the next level. If 100 XP were
        // needed and a unit gave 30, (100 + 29) / 30 is 4, and 3 units would fall short.
        var enough = (definition.GetRequiredXPToPassLevel(0, 0) + material.EquipmentXPValue - 1) / material.EquipmentXPValue;
        // With the bag emptied, the amount held of this one material alone decides the answer.
        Bag.Resources.Clear();
        // Select is lazy and the comparison walks it in order, so each amount is set just before
        // IsUpgradable is asked: one unit too few gives false, exactly enough gives true.
        Assert.Equal([false, true], new[] { enough - 1, enough }.Select(With(held => Bag.SetResourceAmount(material.ResourceID, held))));

        // However much XP is given, the piece stops at the top level of rank 0, as checked below.
        // From there shards decide, with the same pair of one too few and just enough.
        owned.GiveEquipmentXP(piece.EquipmentDataID, int.MaxValue);
        var price = definition.GetRequiredShardsToPassRank(0);
        Assert.Equal([false, true],
            new[] { price - 1, price }.Select(With(held => owned.SetShardCountForEquipmentSet(definition.EquipmentSetID, held))));
        Assert.Equal(definition.GetMaximumLevelOfRank(0), piece.GetEquipmentLevel());
        // The instance lists its charms in the opposite order to nativeCharmsDatas, hence the
        // Reverse.
        Assert.Equal(definition.nativeCharmsDatas.Select(charm => charm.charmDataID).Reverse(),
            piece.GetCharmInstancesForCurrentLevel().Select(charm => charm.charmData.CharmDataID));

        var locked = new EquipmentInstance(Data.Catalogue.All<EquipmentData>().First(entry => !owned.IsEquipmentUnlocked(entry.ID)).ID);
        // Neither can be equipped: the first is already worn and the second is not unlocked.
        Assert.Equal((false, false, 0), (piece.CanBeEquiped(), locked.CanBeEquiped(), locked.GetTotalEquipmentLevel()));

        Func<int, bool> With(Action<int> hold) => amount =>
        {
            hold(amount);
            return piece.IsUpgradable();
        };
    }

    [Fact]
    public void Exactly_the_spells_that_show_as_upgradable_are_upgraded_by_the_server()
    {
        // Gold for a few of them, not for all.
        Install.LogInAs(NamedPlayer.New with
        {
            Grow = async bot =>
            {
                var inventory = await bot.Get<InventoryServices>();
                foreach (var resource in Data.Resources.Keys)
                    await inventory.GiveResourceAmount($"{resource}", 99, NamedPlayer.DeveloperKey);
            },
        });
        var spells = Data.SpellUpgrades.Keys.Select(Data.Catalogue.Require<Spell>).ToList();
        // These two checks keep the loop from passing idly: the list must hold a spell that can be
        // upgraded and one that has an upgrade but is still locked.
        Assert.Contains(spells, spell => spell.IsUpgradable());
        Assert.Contains(spells, spell => spell.HasAvailableUpgrade() && !spell.IsUnlocked());
        foreach (var spell in spells)
        {
            // Both values are read before the call, since an accepted upgrade changes them.
            var shown = spell.IsUpgradable();
            var rank = spell.GetCurrentMetaGameRank();
            Assert.Equal(shown, Await(() => OnlineServices.Call((RewardServices server) => server.UpgradeSpellRank(spell.spellID))));
            // After an accepted upgrade the state is loaded again, so the rank below, and the
            // answers for the spells that follow, come from what the server now holds. After a
            // refusal the rank must simply stay as it was.
            if (shown) Install.Load();
            Assert.Equal(shown ? rank + 1 : rank, spell.GetCurrentMetaGameRank());
        }
    }

    [Fact]
    public void A_name_takes_its_colour_from_the_marks_on_the_server_and_never_from_its_own_tags()
    {
        Install.LogInAs(NamedPlayer.New);
        using var other = new Bot(OnlineHooks.OwnServer!);
        var id = Await(other.Enter).PlayerId;
        var legend = new UserDataDTO { KeyValues = { ["DefeatedLegendaryBoss"] = "1" } };
        Await(() => OnlineServices.Call((UserDataService server) => server.CheatSetUserData(id, legend, NamedPlayer.DeveloperKey)));
        var member = new RaidMember(id, 0, "<b>Bot", CareerType.Knight, 0);

        // The answers are polled, since they may change only once the other player's data has come
        // in.
        Until(() => member.GetColoredDisplayName() == BVViewExtensions.GetColoredDisplayName("<b>Bot", false, false, isLegend: true));
        Until(() => member.IsInvitableByCurrentUser());
        // Without a user ID there is no player to look up, and the name comes out neutralised and
        // without a colour.
        Assert.Equal(Engine.Ui.RichText.Neutralise("<b>Bot"), (member with { UserID = "" }).GetColoredDisplayName());
        Assert.False((member with { UserID = Online.GetUserId() }).IsInvitableByCurrentUser());
        Await(() => Online.Friends.InviteFriend(id!));
        Assert.False(member.IsInvitableByCurrentUser());
    }

    /// <summary>
    /// Delays are divided by 1000, speeds by 100, and critical values by 10. CriticalChance keeps
    /// its decimal, but CriticalDamage drops it towards zero: 1555 gives 155% and -155 gives -15%.
    /// LifeStealPercent is written as it is, and without an attribute the bare number remains.
    /// </summary>
    [Theory]
    [InlineData("AutoAttackDelay", 1500, "1.50")]
    [InlineData("MoveSpeed", 450, "4.50")]
    [InlineData("CriticalChance", 125, "12.5%")]
    [InlineData("CriticalDamage", 1555, "155%")]
    [InlineData("CriticalDamage", -155, "-15%")]
    [InlineData("LifeStealPercent", 7, "7%")]
    [InlineData(null, 300, "300")]
    public void A_stat_is_written_in_its_own_unit(string? attribute, int value, string text) =>
        Assert.Equal(text, BVViewExtensions.FormatAttributeValueAsDifference(attribute, value));

    [Theory]
    [InlineData("AutoAttackDelay", 250, "-0.25")]
    [InlineData("MoveSpeed", 250, "+2.50")]
    [InlineData("Health", 250, "+250")]
    public void A_charm_that_shortens_a_delay_reads_with_a_minus(string attribute, int value, string text) =>
        Assert.Equal(text, new CharmInstance(new() { AttributeName = attribute }, value).GetSignedValue());

    [Fact]
    public void Every_attribute_of_a_charm_names_its_statistics()
    {
        // None stands for a name without statistics, as "armor" shows below, so no attribute of
        // the factory may yield it.
        Assert.All(GPAttributeFactory.AllAttributes, name => Assert.DoesNotContain(None, BVViewExtensions.AttributeNameToStats(name)));
        Assert.Equal([MaxMana, None],
            [.. BVViewExtensions.AttributeNameToStats("Mana"), .. BVViewExtensions.AttributeNameToStats("armor")]);
    }

    [Fact]
    public void Farming_adds_whole_periods_up_to_its_limit()
    {
        // One unit per 3600 seconds, up to 5. From 2 units, 2.5 hours give 4, and the date moves
        // by the 2 whole hours only, so the half hour still counts. After 10.5 hours the amount
        // stops at 5 while the date moves by 10 hours.
        var rule = new FarmingOverTime(1, 3600, 5);
        var start = new UserResourceInfo(2, new DateTime(2030, 1, 1, 10, 0, 0, DateTimeKind.Utc));
        // Before a whole period has passed, the very same object is returned.
        Assert.Same(start, At(0.5));
        Assert.Equal(new(4, start.PointInTimeDate.AddHours(2)), At(2.5));
        Assert.Equal(new(5, start.PointInTimeDate.AddHours(10)), At(10.5));
        // Half an hour into the period 1800 seconds remain; once the period is over and the info
        // has not been updated, the answer is -1.
        Assert.Equal((1800, -1), (NextIn(0.5), NextIn(1.5)));

        int NextIn(double hours) => rule.NextSpawnIn(start.PointInTimeDate.AddHours(hours), start);

        UserResourceInfo At(double hours)
        {
            ServerTime.SetServerTime(start.PointInTimeDate.AddHours(hours));
            return rule.Update(start);
        }
    }
}
