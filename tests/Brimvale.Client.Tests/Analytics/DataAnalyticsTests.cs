using System.Text.Json.Nodes;
using Brimvale.Online;
using BV.CharacterCusto;
using BV.UI;
using KYR.Online.DAT;
using Microsoft.Extensions.Time.Testing;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Client.Tests.Analytics;

/// <summary>What the real game's events leave in the store.</summary>
public sealed class DataAnalyticsTests
{
    readonly KeepingStore store = new();

    IEnumerable<JsonNode> Records => store.Contents.SelectMany(batch => JsonNode.Parse(batch)!["events"]!.AsArray()!)!;

    [Fact]
    public void Events_become_records_or_none_and_what_fails_in_here_leaves_no_further_one()
    {
        using var game = Start(NamedPlayer.New);
        var events = SingletonBVAPI.Events;
        var clock = new FakeTimeProvider(Time.Clock.GetUtcNow());
        Time.Clock = clock;

        List<string> expected = [];
        Raise(() => events.uiNavigation.Invoke("Page_Shop"), """{"start_screen":"Page_Home","end_screen":"Page_Shop"}""");
        Raise(() => events.uiNavigation.Invoke("Page_Shop"));
        Raise(() => events.uiNavigation.Invoke("[PREVIOUS_SCREEN]"), """{"start_screen":"Page_Shop","end_screen":"Page_Home"}""");
        Raise(() => events.softCurrencyChanged.Invoke(new(100, 50, "Sale", null)),
            """{"soft_currency_change":-50,"source_change":"Sale"}""");
        Raise(() => events.softCurrencyChanged.Invoke(new(0, 50, SourceOfChange.InitFromServer, null)));
        Raise(() => events.hardCurrencyChanged.Invoke(new(100, 50, "Sale", null)));
        Raise(() => events.characterCustoChangesSaved.Invoke(new() { HairStyleID = CharacterBodyCusto.Bare, HairColor = 10 }),
            """{"choices":{"eyes_color":"Black","facial_hair_style_id":0,"gender":"Male","hair_color":"Red","hair_style_id":0,"""
            + "\"hide_head_gear\":0,\"skin_color\":\"White\"}}");
        foreach (var (days, successive) in new[] { (0, 0), (0, 0), (1, 1), (1, 2), (2, 0) })
        {
            clock.Advance(TimeSpan.FromDays(days));
            Raise(() => events.dailyLoginRewardClaimed.Invoke(new("GIFT", 3, false)),
                $$"""{"reward":"GIFT","dailybonus_day":3,"dailybonus_successive_days":{{successive}},"welcome_reward":0}""");
        }
        Raise(() => events.purchaseCompleted.Invoke(new("NO_SUCH_OFFER", ProductPaymentType.BVCurrency)));
        Raise(() => events.chestContentReceived.Invoke(new(0, "Free", null)),
            """{"event_name":"error","error_message":"[DataAnalytics] Received null ChestContent. Check server log."}""");
        Raise(() => events.realMoneyPurchase.Invoke(new(
                "HANDFUL_IAP1", new("T1", "R1", new("P1", "", 2.5m, "CHF"), HasFailed: true),
                ReceiptState.Refused, "no")),
            """{"transaction_type":"purchase_hard","currency_type":"CHF","real_amount_spent":"2.5","real_converted_amount":"2.29"}""");
        Raise(() => CoreDebug.LogError("planted"), """{"event_name":"error","error_type":"Undef","error_message":"planted"}""");

        game.Until(() => Records.Any(record => $"{record["error_message"]}" == "planted"));
        var told = Records.SkipWhile(record => $"{record["end_screen"]}" != "Page_Shop").ToList();
        Assert.Equal(expected, told.Zip(expected).Select(pair => Same(pair.First, JsonNode.Parse(pair.Second)!.AsObject())));
        Assert.Equal(expected.Count, told.Count);

        void Raise(Action raise, string? record = null)
        {
            raise();
            if (record is not null) expected.Add(record);
        }

        static string Same(JsonNode record, JsonObject wanted) =>
            new JsonObject(wanted.Select(member => KeyValuePair.Create(member.Key, record[member.Key]?.DeepClone()))).ToJsonString();
    }

    [Fact]
    public void A_hard_restart_loses_no_record_and_is_no_second_session()
    {
        using var game = Start(NamedPlayer.New);
        game.Until(() => Records.Any());
        SingletonBVAPI.Events.onFTUEStep.Invoke("before");
        GameLoader.HardRestartToPreLoad();
        game.UntilMenuIsNew();
        SingletonBVAPI.Events.onFTUEStep.Invoke("after");
        Assert.Empty(game.Errors);
        game.Dispose();

        Assert.Equal(["before", "after"], Records.Select(record => $"{record["step"]}").Where(step => step is not ""));
        Assert.Single(Records, record => $"{record["event_name"]}" == "session_start");
        Assert.Single(Records.Select(record => $"{record["user_id"]}").Distinct());
    }

    [Fact]
    public void A_fought_raid_tells_who_felled_whom_with_what_in_which_wave()
    {
        using var game = Start(NamedPlayer.Rich);
        LocalRaids.Launch(new(CareerType.Knight, Packaged.Gates[0]) { PlayedByAI = true });
        game.Until(() => Find.First<Screen_EndRaid>() is not null);
        CoreDebug.LogError("planted");
        game.Until(() => Records.Any(record => $"{record["event_name"]}" == "error"));

        var deaths = Of("mob_death");
        Assert.NotEmpty(deaths);
        Assert.Distinct(deaths.Select(death => (int)death["dead_character_id"]!));
        Assert.All(deaths, death => Assert.NotNull(death["killer_name"]));
        Assert.Contains(deaths, death => death["spell_id"] is not null);
        Assert.All(deaths, death => Assert.Contains(death["wave_pattern"]!.AsArray(), mob => $"{mob!["name"]}" == $"{death["target_id"]}"));
        Assert.Contains(Of("raid_spell"), cast => cast["target_mob_name"] is not null);
        var waves = Of("wave_end");
        Assert.Equal(Enumerable.Range(0, waves.Count), waves.Select(wave => (int)wave["wave_index"]!));
        Assert.All(waves, wave => Assert.InRange((int)wave["wave_duration"]!, 1, (int)Assert.Single(Of("raid_end"))["raid_duration"]!));

        List<JsonNode> Of(string name) => [.. Records.Where(record => $"{record["event_name"]}" == name)];
    }

    [Fact]
    public void A_newcomer_leaves_no_record_until_he_agrees_and_none_of_a_hero_until_he_has_one()
    {
        using var scratch = new Scratch();
        using var game = new RunningGame(() =>
        {
            // To a game without them.
            GameLoader.gdprSigned = true;
            Platform.AnalyticsStore = store;
            Install.Launch(scratch["home"], server: null);
        });
        game.Until(() => PopupManager.Top is Popup_PrivacyPolicy { IsOpened: true });
        Input.Feed.Tap(Key.Escape);
        game.Pass(5);
        Assert.False(DataAnalytics.Exists);
        Assert.Contains(Find.All<Label>(), label => label.Text.Contains(store.Host));
        OnBoardingPhases.SetPlayerOnBoardingPhase(OnBoardingPhases.OnBoardingPhase_ProfileCreation);
        game.Tap("Accept");
        game.MakeHero("Rowan");
        game.Pass(1);
        SingletonBVAPI.Events.onFTUEStep.Invoke("done");
        Assert.Empty(game.Errors);
        game.Dispose();

        Assert.Equal("tutorial 1, session 0, level ", Hero("session_start"));
        Assert.Equal("tutorial 1, session 0, level ", Hero("character_created"));
        Assert.Equal("tutorial 0, session 1, level 0", Hero("FTUE_steps"));

        string Hero(string name)
        {
            var last = Records.Last(record => $"{record["event_name"]}" == name);
            return $"tutorial {last["FTUE"]}, session {last["session_idx"]}, level {last["user_lvl"]}";
        }
    }

    RunningGame Start(NamedPlayer player) => new(() =>
    {
        Platform.AnalyticsStore = store;
        Install.OpenMenuAs(player);
    });
}
