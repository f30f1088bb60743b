/*
 * Checks that PlayerData keeps values apart per profile and that events reach methods named by
 * text. PlayerData and GameEventSystem are reached through static members, so each test works
 * inside its own HeadlessRun: xUnit builds a new instance of the class for every test and disposes
 * it afterwards.
 */
using KYR;

namespace Brimvale.Online.Tests;

public sealed class ProfileTests : IDisposable
{
    readonly HeadlessRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void Values_follow_the_current_profile_under_its_prefix()
    {
        // The 1 is stored under the plain key "score". After the switch to profile 2 the same
        // object looks under "Profile_02score", finds nothing and gives its default 7; two
        // increments then store 9 there and leave the 1 alone. The key list names "score" once
        // despite two writes.
        var score = new PlayerData.ProfileInt("score", 7) { Value = 1 };
        PlayerData.CurrentProfileIndex = 2;
        Assert.Equal(7, score.Value);
        score++;
        score++;
        var store = Preferences.Store;
        Assert.Equal((1, 9, "score"), (store.GetInt("score"), store.GetInt("Profile_02score"), store.GetString("Profile_02PROFILE_KEYS")));
        Assert.Throws<ArgumentException>(() => PlayerData.SaveInt("a#b", 1));
    }

    [Fact]
    public void A_profile_that_is_made_anew_loses_its_values_every_time()
    {
        var owner = new Node();
        var heard = new List<string>();
        var score = new PlayerData.ProfileInt("score");
        owner.Listen(GameEventSystem.Events.onProfileDeleted, index => heard.Add($"-{index}"));
        owner.Listen(GameEventSystem.Events.onProfileCreated, index => heard.Add($"+{index}"));
        PlayerData.CurrentProfileIndex = 1;
        for (var i = 0; i < 3; i++)
        {
            // The first round only creates; the next two delete profile 1 before making it again,
            // hence "+1 -1 +1 -1 +1" and a count of 1. The 5 written at the end of a round must be
            // gone in the next.
            PlayerData.CreateProfile(1, "Ann");
            Assert.Equal(0, score.Value);
            score.Value = 5;
        }
        Assert.Equal(("+1 -1 +1 -1 +1", 1), (string.Join(' ', heard), PlayerData.ProfilesCount));
    }

    [Fact]
    public void Events_are_wired_by_name_and_a_broken_entry_spares_the_others()
    {
        var tester = new Node().Attach<EventTester>();
        SerializableMethodInfo Method(string parameterType) =>
            new() { declaringTypeName = "KYR.EventTester", methodName = "IntFunction", paramsTypesNames = [parameterType] };
        // The first target names a parameter type that cannot be found, while the two after it
        // must still be registered.
        var receiver = new Node().Attach(new EventReceiver
        {
            targets = [new("onProfileSelected", tester, Method("Gone.Type, Gone")),
                new("onProfileSelected", tester, Method("System.Int32")), new("newEquipmentReceived", tester, Method("System.Int32"))],
        });
        var emitter = new Node().Attach(new EventEmitter
        {
            eventsSource = [new() { eventName = "startGame" }, new() { eventName = "onProfileSelected", Int32Parameter = 2 }],
        });
        run.Step();
        emitter.EmitAll();
        GameEventSystem.Events.newEquipmentReceived.Invoke(3);
        // Once disabled, the receiver must ignore the second EmitAll; otherwise "Received int 2"
        // would be logged twice.
        receiver.Enabled = false;
        emitter.EmitAll();

        Assert.Equal(["Received int 2", "Received int 3"], run.Logged(LogType.Log));
        Assert.Contains("The method to call is gone.", run.Logged(LogType.Error));
        Assert.Contains("target 0 failed to register in scene Boot", run.Logged(LogType.Error));
        Assert.Contains("No event named startGame found in EventHolder", run.Logged(LogType.Error));
    }
}
