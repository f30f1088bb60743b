using System.Text.Json.Nodes;
using Brimvale.Net.Hosting;
using Brimvale.Wire;
using BV.ProgressiveEquipment;
using Veltrane;
using Veltrane.Plugins.Authentication;
using Veltrane.Plugins.Chat.Models;
using Scene = Veltrane.Scene;

namespace Brimvale.Online.Tests;

/// <summary>Services that the game's server does not offer, on scenes of their own that do.</summary>
public sealed class SpareServiceTests(SharedServer server) : IClassFixture<SharedServer>
{
    static readonly IClientPlugin[] Plugins =
    [
        new AdminPlugin(), new BenchmarkPlugin(), new ChatPlugin(), new ClientSettingsPlugin(), new GameVersionPlugin(),
        new LeaderboardPlugin(), new ServerClockPlugin(), new TransactionBrokerPlugin(),
    ];

    static readonly AuthParameters Link = new() { Type = "guild", Parameters = new() { ["name"] = "Pip" } };

    /// <summary>Answers are made of what the stub has written, so one comparison sees both ways.</summary>
    static readonly IStub[] Stubs =
    [
        new Stub<string?>("admin.getuserid", call => $"login of {call.ReadObject<string>()}",
            scene => Of<AdminService>(scene).GetConnectedLogin("a7"), "login of a7"),
        new Stub<BenchmarkResultsDTO?>("benchmark.benchmarkraids", call => new() { RaidSessionDone = call.ReadObject<string>().Length },
            scene => Of<BenchmarkService>(scene).BenchmarkRaids("key"), new() { RaidSessionDone = 3 }),
        new Stub<FederatedAuthOperation?>("federatedauthentication.getfederatedid", call => new() { Result = call.ReadObject<string>() },
            scene => Of<FederatedAuthenticationService>(scene).GetFederatedId("path"), new() { Result = "path" }),
        new Stub<List<string>?>("federatedauthentication.getallactivelinks", _ => ["guild"],
            scene => Of<FederatedAuthenticationService>(scene).GetAllActiveLinks(), ["guild"]),
        new Stub<FederatedAuthOperation?>("federatedauthentication.addauthentication", Linked,
            scene => Of<FederatedAuthenticationService>(scene).AddLink(Link), new() { Result = "guild Pip" }),
        new Stub<FederatedAuthOperation?>("federatedauthentication.removeauthentication", Linked,
            scene => Of<FederatedAuthenticationService>(scene).RemoveLink(Link), new() { Result = "guild Pip" }),
        new Stub<FederatedAuthOperation?>("federatedauthentication.retrieveaccount",
            call => new() { Result = Linked(call)!.Result, Reason = call.ReadObject<string>() },
            scene => Of<FederatedAuthenticationService>(scene).RetrieveAccount(Link, "path"),
            new() { Result = "guild Pip", Reason = "path" }),
        new Stub<string?>("clientsettings.getsettings", _ => "{}", scene => Of<ClientSettingsService>(scene).GetSettings(), "{}"),
        new Stub<LeaderboardResultDto?>("leaderboard.query", call => new() { Next = $"{call.ReadObject<LeaderboardQuery>().Order}" },
            scene => Of<LeaderboardService>(scene).Query(new LeaderboardQuery()), new() { Next = "Descending" }),
        new Stub<LeaderboardResultDto?>("leaderboard.cursor", call => new() { Previous = call.ReadObject<string>() },
            scene => Of<LeaderboardService>(scene).Query("page 2"), new() { Previous = "page 2" }),
        new Stub<LeaderboardResultDto?>("leaderboard.getranking",
            call => new() { LeaderboardName = call.ReadObject<string>(), Next = call.ReadObject<string>() },
            scene => Of<LeaderboardService>(scene).GetRank(LeaderboardService.GetLeadboardsNameOfEvent("7"), "Pip"),
            new() { LeaderboardName = "event7", Next = "Pip" }),
        new Stub<EquipmentStateStoreDTO?>("equipment.getequipmentstatessnapshot", _ => new(),
            scene => new EquipmentService(scene).GetEquipementStatesSnapshot(), new()),
        new Stub<ShardsCollectionDTO?>("equipment.getshardscollection", _ => new() { SetIdToShardsCount = new() { [5] = 30 } },
            scene => new EquipmentService(scene).GetShardsCollection(), new() { SetIdToShardsCount = new() { [5] = 30 } }),
        new Stub<EquipmentsWornDTO?>("equipment.getequipmentsequiped", _ => new(),
            scene => new EquipmentService(scene).GetEquipmentsWorn(), new()),
        new Stub<bool>("equipment.wearequipment", call => call.ReadObject<int>() == 7,
            scene => new EquipmentService(scene).WearEquipment(7), true),
        new Stub<bool>("equipment.unequip", call => call.ReadObject<int>() == 7, scene => new EquipmentService(scene).Unequip(7), true),
        new Stub<EquipmentStateStoreDTO?>("equipment.resetequipments", call => call.ReadObject<string>() == "key" ? new() : null,
            scene => new EquipmentService(scene).ResetEquipementsToDefault("key"), new()),
        new Stub<EquipmentStateStoreDTO?>("equipment.clearequipments", call => call.ReadObject<string>() == "key" ? new() : null,
            scene => new EquipmentService(scene).ClearEquipement("key"), new()),
    ];

    interface IStub
    {
        void Offer(HostedScene hall);
        Task Try(Scene scene);
    }

    [Fact]
    public async Task Each_stub_sends_its_arguments_in_order_and_reads_the_answer()
    {
        using var visit = await Enter("calls", hall => Array.ForEach(Stubs, stub => stub.Offer(hall)));

        foreach (var stub in Stubs) await stub.Try(visit.Scene);
    }

    [Fact]
    public async Task A_chat_room_keeps_what_was_said_and_who_is_there()
    {
        using var visit = await Enter("chat", hall =>
        {
            hall.Route("chat.updateinfo", (member, packet) =>
            {
                member.Send("chat.updateinfo", new ChatUserInfo { ClientId = 1, User = packet.ReadObject<string>() });
                return Task.CompletedTask;
            });
            hall.Route("chat.message", (member, packet) =>
            {
                var said = new ChatMessageDto { UserInfo = new() { ClientId = 1, User = "Pip II" }, Message = packet.ReadObject<string>() };
                member.Send("chat.message", said);
                member.Send("chat.disconnected", new ChatMessageDto { UserInfo = new() { ClientId = 2 } });
                return Task.CompletedTask;
            });
            hall.Procedure("chat.userinfos", _ => new List<ChatUserInfo> { new() { ClientId = 1, User = "Pip" }, new() { ClientId = 2 } });
        });
        var chat = Of<ChatService>(visit.Scene);
        var heard = new List<string?>();
        chat.OnChatMessage += message => heard.Add(message.Message);

        await chat.UpdateUsers();
        var pip = chat.Users.Single(user => user.User == "Pip");
        chat.SetUser("Pip I");
        await LobbyBot.Until(() => pip.User == "Pip I");
        chat.Send("Hello");
        await LobbyBot.Until(() => chat.Users.Count() == 1);

        Assert.Equal(("Pip II", "Hello", "Hello"), (pip.User, chat.Messages.Single().Message, heard.Single()));
        Assert.Same(pip, chat.Users.Single());
    }

    [Fact]
    public async Task The_version_is_awaited_once_and_then_always_the_latest()
    {
        using var visit = await Enter("version", hall => hall.Procedure("tell", call =>
        {
            call.RemotePeer.Send("serverVersion.update", "9");
            call.RemotePeer.Send("gameVersion.update", call.ReadObject<string>());
            return true;
        }));
        var service = Of<GameVersionService>(visit.Scene);
        var first = service.GameVersionTask;
        Assert.Equal(("unknown", false), (service.GameVersion, first.IsCompleted));

        await Tell("1.2");
        await Tell("1.3");
        service.Dispose();
        await Tell("1.4");

        Assert.Equal(("1.2", "1.3", "1.3"), (await first, await service.GameVersionTask, service.GameVersion));

        Task Tell(string version) => visit.Scene.Call("tell").With(version).Answer<bool>();
    }

    [Fact]
    public async Task A_failed_synchronisation_fails_those_who_wait_and_the_next_request_asks_again()
    {
        var asked = 0;
        var date = new DateTime(2030, 1, 2, 3, 4, 5, DateTimeKind.Utc);
        Visit visit = null!;
        using var _ = visit = await Enter("clock", hall => hall.Procedure("clock.time", call =>
        {
            if (++asked == 1) throw new ClientException("Not yet");
            call.SendValue(frame =>
            {
                call.RemotePeer.Serializer().Serialize(visit.Bot.Client.Clock - 2500, frame);
                call.RemotePeer.Serializer().Serialize(date, frame);
            });
            return Task.CompletedTask;
        }));
        var clock = Of<ServerClock>(visit.Scene);

        await Assert.ThrowsAsync<ClientException>(() => clock.ServerTimeAsync);
        Assert.Equal("unsynched with the server.", Assert.Throws<InvalidOperationException>(() => clock.ServerTime).Message);
        var times = await Task.WhenAll(clock.ServerTimeAsync, clock.SyncServerTime());

        Assert.All(times, time => Assert.InRange(time, date.AddSeconds(2.5), date.AddMinutes(1)));
        Assert.Equal((2, true), (asked, clock.IsSynched));
    }

    [Fact]
    public async Task The_broker_has_turns_carried_out_and_hears_how_they_went()
    {
        var answers = new Queue<TaskCompletionSource<UpdateResponseDto>>();
        SceneMember player = null!;
        using var visit = await Enter("turns", hall =>
        {
            hall.Procedure("transaction.addplayer", call =>
            {
                player = call.RemotePeer;
                return Task.FromResult(call.ReadObject<string>());
            });
            hall.Procedure("transaction.submit", call =>
            {
                var command = call.ReadObject<TransactionCommandDto>();
                Order(call.RemotePeer, command);
                return Task.CompletedTask;
            });
            hall.Route(RpcClientPlugin.NextRouteName, (_, packet) =>
            {
                packet.Stream.ReadUInt16();
                answers.Dequeue().SetResult(packet.ReadObject<UpdateResponseDto>());
                return Task.CompletedTask;
            });
        });
        var broker = Of<TransactionBrokerService>(visit.Scene);
        await broker.MapPlayer("Pip");

        Assert.Equal((false, 0, "No callback has been registered for updating game."), await Play());
        broker.OnUpdateGame = update => Task.FromResult(int.Parse($"{update.Arguments}") + update.Command!.Length);
        Assert.Equal((true, 7, ""), await Play());
        broker.OnUpdateGame = _ => throw new IOException("No room");
        Assert.Equal((false, 0, "No room"), await Play());

        async Task<(bool, int, string)> Play()
        {
            var answer = new TaskCompletionSource<UpdateResponseDto>(TaskCreationOptions.RunContinuationsAsynchronously);
            answers.Enqueue(answer);
            await broker.SubmitTransaction("Pip", "move", "3");
            var response = await answer.Task.WaitAsync(TimeSpan.FromSeconds(30));
            return (response.Success, response.Hash, response.Reason);
        }

        static void Order(SceneMember member, TransactionCommandDto command) => member.Send("transaction.execute", frame =>
        {
            frame.WriteUInt16(1);
            member.Serializer().Serialize(
                new UpdateDto { IssuerPlayerId = command.PlayerId, Command = command.Command, Arguments = command.Args }, frame);
        });
    }

    [Fact]
    public async Task A_packet_log_holds_a_visit_to_the_server_without_the_login()
    {
        using var bot = new Bot(server.Server.Url, adjust: config => config.AddPlugin(new VeltraneEditorPlugin()));
        var viewed = VeltraneEditorDataCollector.Instance.clients.Values.Single(known => known.client == bot.Client);
        viewed.exportLogs = true;
        var file = $"Message_Logs__{viewed.id}.log";

        await bot.Enter("Pip", CareerType.Cook);
        var sent = new OutputLogStream(new MemoryStream(), viewed);
        sent.Write([1, 171]);
        sent.Position = 0;
        var services = viewed.scenes[Protocol.ServicesScene];
        sent.Log(services.scene.Handle, services.remotes[Routes.Profiles.GetProfile].Handle);
        viewed.WriteLog();
        var written = await File.ReadAllLinesAsync(file, TestContext.Current.CancellationToken);
        var lines = Array.ConvertAll(written, line => line.Split('\t')[2..]);
        File.Delete(file);

        Assert.Contains(lines, line => line is ["R", Protocol.ServicesScene, RpcClientPlugin.NextRouteName, var data]
            && data.Contains("50 69 70", StringComparison.Ordinal));
        Assert.Equal(["S", Protocol.ServicesScene, Routes.Profiles.GetProfile, "01 AB"], lines[^1]);
        Assert.DoesNotContain(lines, line => line[1] != Protocol.ServicesScene);
        Assert.True(viewed.scenes[AuthenticationService.SCENE_ID].routes[RpcClientPlugin.NextRouteName].messageNbr > 0);
        Assert.Contains(viewed.log.log, line => line.message == $"Successfully connected to scene : '{Protocol.ServicesScene}'.");
    }

    [Fact]
    public void A_score_keeps_its_document()
    {
        var score = new ScoreDto { Id = "a", Score = 7, CreatedOn = DateTime.UnixEpoch, Document = """{"gate":3}""" }.ToRecord();

        Assert.Equal(3, (int?)score.Document!["gate"]);
        Assert.True(JsonNode.DeepEquals(score.Document, JsonNode.Parse(score.ToDto().Document!)));
    }

    static T Of<T>(Scene scene) where T : class => scene.DependencyResolver.Resolve<T>();

    static FederatedAuthOperation? Linked(RequestContext<SceneMember> call)
    {
        var link = call.ReadObject<AuthParameters>();
        return new() { Result = $"{link.Type} {link.Parameters!["name"]}" };
    }

    async Task<Visit> Enter(string sceneId, Action<HostedScene> declare)
    {
        var hall = new HostedScene { Id = sceneId };
        foreach (var key in (string[])
        [
            "brimvale.admin", "brimvale.benchmark", "veltrane.chat", "veltrane.clientsettings", "veltrane.clock",
            "veltrane.federatedauthentication", "veltrane.gameVersion", "veltrane.leaderboard", "veltrane.turnByTurn",
        ]) hall.Announce(key);
        declare(hall);
        server.Server.Scenes.Add(hall);
        var bot = new Bot(server.Server.Url, adjust: config => config.Plugins.AddRange([new FederatedAuthenticationPlugin(), .. Plugins]));
        await bot.Login.Login();
        return new(bot, await bot.Client.Scenes.GetAndConnectScene(sceneId));
    }

    sealed record Visit(Bot Bot, Scene Scene) : IDisposable
    {
        public void Dispose() => Bot.Dispose();
    }

    sealed class Stub<T>(string route, Func<RequestContext<SceneMember>, T> answer, Func<Scene, Task<T>> ask, T expected) : IStub
    {
        public void Offer(HostedScene hall) => hall.Procedure(route, call =>
        {
            var given = answer(call);
            return call.InputStream.Position == call.InputStream.Length ? given : throw new ClientException($"Too much for {route}.");
        });

        public async Task Try(Scene scene) => Assert.Equivalent(expected, await ask(scene), strict: true);
    }
}
