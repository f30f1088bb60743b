/*
 * Pins down how the stored player model behaves: the saved hero as JSON, currencies and their
 * events, chests, resources, levels, random bodies, user data and palettes. The tests are
 * independent and build their own objects. Those that need data as the game reads it send it
 * through GameJson first, by way of ThroughJson. The currency test alone touches state outside its
 * own objects, the static MainThread queue, and so has to put it back.
 */
using BV.CharacterCusto;
using Veltrane;

namespace Brimvale.World.Tests.Model;

public class HeroTests
{
    [Fact]
    public void A_stored_hero_keeps_exactly_its_members()
    {
        // The comparison at the end is by exact text, so the order of the members here is the
        // order in which they must be written, and the line endings have to go because the writer
        // puts out a single line.
        var stored = """
            {"GlobalLevel":3,"GlobalXP":700,
            "ReadOnlyCareers":{"Cook":{"Type":2,"Rank":1,"Xp":50,"SpellsDeck":[7],"ItemsDeck":[{"spellID":8,"spellRank":1,"quantity":2}]}},
            "Name":"Mab","SpellRanks":{"7":2},"LastRecoltTime":"2020-03-15T18:00:00+01:00",
            "Inventory":{"softCurrency":100,"hardCurrency":5,
            "Chests":[null,{"chestDataID":4,"chestLevel":1,"fromRegionID":0,"fromCounterID":0,"fromGateID":0},null,null],
            "Resources":[{"resourceID":9,"amount":20}]},
            "currentActiveCareerType":2,"Title":"Alpha Tester"}
            """.ReplaceLineEndings("");
        // The title is altered before reading, yet the written text must again hold the one above:
        // a title found in storage does not survive the round trip.
        var hero = GameJson.Read<BVModels.Character>(stored.Replace("Alpha Tester", "Queen"));

        // The 50 is the Xp of the career whose Type is 2, picked by currentActiveCareerType.
        Assert.Equal((50, 100), (hero.GetCurrentCareerXP(), hero.Inventory.SoftCurrency));
        Assert.Equal(stored, GameJson.Write(hero));
    }

    [Fact]
    public void Currencies_are_announced_on_the_main_thread_and_only_when_they_change()
    {
        var context = new BVAPI(new(), []);
        var inventory = new Inventory();
        List<(string, long, long)> heard = [];
        context.Events.softCurrencyChanged.AddListener(change => heard.Add(("gold", change.Prec, change.New)), this);
        context.Events.hardCurrencyChanged.AddListener(change => heard.Add(("crystal", change.Prec, change.New)), this);
        MainThread.Initialize();
        try
        {
            // Without a Context there is nobody to tell, so this first amount is not heard.
            // Setting the same 100 again below is no change and stays silent too.
            inventory.SetSoftCurrency(100, "InitFromServer");
            inventory.Context = context;
            inventory.SetSoftCurrency(100, "Cheat");
            // Set from another thread, the change waits until RunPosted. That is why gold, changed
            // later but on the main thread, stands first in the expected list.
            var other = new Thread(() => inventory.SetHardCurrency(5, "Cheat"));
            other.Start();
            other.Join();
            inventory.AddToSoftCurrency(50, "SellRsc");
            MainThread.RunPosted();
        }
        finally
        {
            // MainThread is static and would otherwise stay initialised for the tests that follow.
            MainThread.Reset();
        }
        Assert.Equal([("gold", 100, 150), ("crystal", 0, 5)], heard);
    }

    [Fact]
    public void A_chest_takes_the_first_empty_slot_if_there_is_one()
    {
        // Slots 1 and 3 are empty, so chests 1 and 2 go there and the third is refused with false.
        var inventory = new Inventory { Chests = [new(), null, new(), null] };
        Assert.Equal([true, true, false], Enumerable.Range(1, 3).Select(id => inventory.GiveChest(new() { chestDataID = id })));
        Assert.Equal([0, 1, 0, 2], inventory.Chests.Select(chest => chest!.chestDataID));
    }

    [Fact]
    public void Resources_add_up_and_stop_at_zero_without_changing_old_entries()
    {
        var inventory = new Inventory();
        inventory.GiveResource(1, 5);
        // Held on to so that the end can show that adding 3 put a new entry of 8 in the list and
        // left this one at 5.
        var kept = inventory.Resources[0];
        inventory.GiveResources([new(2, 20), new(1, 3)]);
        // Taking 30 from 20 leaves an entry of 0, and taking a resource that was not held adds no
        // entry.
        inventory.RemoveResources([new(2, 30), new(3, 1)]);

        Assert.Equal([(1, 8), (2, 0)], inventory.Resources.Select(held => (held.resourceID, held.amount)));
        Assert.Equal(5, kept.amount);
    }

    /// <summary>
    /// A threshold belongs to the level that it ends: 599 is still level 2, 600 reaches level 3.
    /// That is the highest, and -1 says that nothing more is required.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 100)]
    [InlineData(100, 1, 300)]
    [InlineData(599, 2, 600)]
    [InlineData(600, 3, -1)]
    public void A_level_is_passed_when_its_threshold_is_reached(long experience, int level, long threshold)
    {
        var levels = ThroughJson(new PlayerLevels { globalLevels = [new(0, 100), new(1, 300), new(2, 600)], globalLevelMax = 3 });
        Assert.Equal((level, threshold),
            (levels.GetGlobalLevelForExperience(experience), levels.GetRequiredExperienceToPassGlobalLevel(level)));
    }

    /// <summary>
    /// The draws depend on earlier results: when all give 0 there are seven, when all give 1 the
    /// draw from -1 to 9 is left out. Adding or moving a draw changes this list.
    /// </summary>
    [Theory]
    [InlineData(0, "0..1 0..1 -1..9 -1..7 0..6 0..10 0..7")]
    [InlineData(1, "0..1 0..1 -1..7 0..6 0..10 0..7")]
    public void A_random_body_draws_in_a_fixed_order(int result, string expected)
    {
        List<string> draws = [];
        var body = CharacterBodyCusto.GenerateRandomCharacterBodyCusto((least, most) =>
        {
            draws.Add($"{least}..{most}");
            return result;
        });
        Assert.Equal((expected, result == 0), (string.Join(' ', draws), body.HideHeadGear));
    }

    [Fact]
    public void Reading_user_data_stores_the_default()
    {
        // The view writes into this same dictionary: asking for "new" with default 3 stores "3",
        // so the later default of 5 is ignored. A value that is no number gives 0, not the
        // default, and spaces around a number do no harm.
        var data = new UserDataDTO { KeyValues = { ["word"] = "abc", ["spaced"] = " 42 " } };
        var view = new MultitypeDictionary(data.KeyValues);
        Assert.Equal((3, 3, 0, 42), (view.GetInt("new", 3), view.GetInt("new", 5), view.GetInt("word", 1), view.GetInt("spaced", 1)));
        Assert.Equal("3", data.SafeGetValue("new"));
    }

    [Fact]
    public void A_palette_gives_colours_by_name()
    {
        // A half becomes 7F because 127.5 is cut off, not rounded up. Names are matched by case,
        // and an unknown one gives a colour that answers IsNoColor.
        var palette = ThroughJson(new ColorPalette { colors = [ColorPalette.Color.FromFloatValues("Ember", 1, 0.5f, 0, 1)] });
        Assert.Equal("#FF7F00FF", palette.GetColorByName("Ember").ToHtmlColor());
        Assert.True(palette.GetColorByName("ember").IsNoColor());
    }

    static T ThroughJson<T>(T data) => GameJson.Read<T>(GameJson.Write(data));
}
