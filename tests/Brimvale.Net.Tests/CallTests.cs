/*
 * Exercises remote calls between a client and a server scene: arguments, replies, failures,
 * cancellation, pushes and limits. Most tests build a Rig, declare procedures on its Inn, enter it
 * as a client and call them by route; a Signal carries events from server code back to the test.
 * One test runs a RequestContext against a RecordingPeer instead, to see the bytes of its replies.
 * Routes and procedures are declared before the client connects.
 */
using Brimvale.Net.Hosting;
using Veltrane.Dto;

namespace Brimvale.Net.Tests;

public sealed class CallTests
{
    [Theory]
    [InlineData(false, 0x93)]
    [InlineData(true, 0x83)]
    public async Task Arguments_and_results_travel_in_the_layout_that_the_server_chose(bool maps, int firstByte)
    {
        using var rig = new Rig(maps);
        // Arguments come off the stream in the order in which they were written, so Handle has to
        // be read before Name.
        rig.Inn.Procedure("inn.rename", call => new RouteDto
        {
            Handle = call.ReadObject<RouteDto>().Handle, Name = call.ReadObject<string>(),
        });
        var inn = await rig.EnterInn();
        var name = new string('n', 50_000);

        var reply = await inn.RpcTask("inn.rename", frame =>
        {
            inn.Host.Serializer().Serialize(new RouteDto { Handle = 300 }, frame);
            inn.Host.Serializer().Serialize(name, frame);
        });

        // The first byte tells the two layouts apart, and stepping back lets ReadObject see the
        // reply from its start.
        Assert.Equal(firstByte, reply.Stream.ReadByte());
        reply.Stream.Position--;
        Assert.Equivalent(new RouteDto { Handle = 300, Name = name }, reply.ReadObject<RouteDto>());
    }

    [Fact]
    public async Task A_call_ends_with_its_last_value_and_only_a_void_call_may_end_without_one()
    {
        using var rig = new Rig();
        rig.Inn.Procedure("inn.count", call =>
        {
            // An argument of 3 sends 1, 2 and 3, of which the caller gets the last; 0 sends
            // nothing.
            for (int number = 1, last = call.ReadObject<int>(); number <= last; number++) call.SendValue(number);
            return Task.CompletedTask;
        });
        var inn = await rig.EnterInn();

        Assert.Equal(3, await inn.RpcTask<int, int>("inn.count", 3));
        await inn.RpcVoid("inn.count", 0);
        // A caller that expects a value can't be given one here, so the empty end becomes an
        // exception.
        await Assert.ThrowsAsync<InvalidOperationException>(() => inn.RpcTask<int, int>("inn.count", 0));
    }

    [Theory]
    [InlineData("inn.refuse", typeof(ClientException), "^No rooms$")]
    [InlineData("inn.crash", typeof(ClientException), "^An exception occurred on the remote peer. Error [0-9a-f]{32}.$")]
    [InlineData("inn.huge", typeof(ClientException), "^An exception occurred on the remote peer")]
    [InlineData("inn.number", typeof(ClientException), "malformed")]
    [InlineData("inn.shout", typeof(InvalidOperationException), "does not support the plugin RPC version 1.1.0")]
    [InlineData("inn.cellar", typeof(ArgumentException), "does not exist on the remote host")]
    public async Task A_failed_call_tells_what_the_caller_may_know_and_leaves_nothing_behind(string route, Type failure, string message)
    {
        using var rig = new Rig();
        // The return type is written out because a lambda that only throws has none to infer.
        rig.Inn.Procedure("inn.refuse", int (_) => throw new ClientException("No rooms"));
        // This message must stay on the server: the caller gets only a general sentence with 32
        // hex digits.
        rig.Inn.Procedure("inn.crash", int (_) => throw new IOException("the server's secret"));
        // A reply of 1 MiB is too large to send, and the caller must hear of it rather than wait.
        rig.Inn.Procedure("inn.huge", _ => new byte[1 << 20]);
        rig.Inn.Procedure("inn.number", call => call.ReadObject<int>());
        // A plain route, not a procedure, so calling it is refused for want of RPC support;
        // "inn.cellar" isn't declared at all.
        rig.Inn.Route("inn.shout", (_, _) => Task.CompletedTask);
        var inn = await rig.EnterInn();

        Assert.Matches(message, (await Assert.ThrowsAsync(failure, () => inn.RpcTask<string, int>(route, "text"))).Message);
        // An argument that is too large fails as well, and must not leave a waiting request
        // behind.
        await Assert.ThrowsAsync<InvalidOperationException>(() => inn.RpcTask<byte[], int>("inn.number", new byte[1 << 20]));

        Assert.Equal(0, inn.DependencyResolver.Resolve<RpcService>().PendingRequests);
        // The connection has outlived the failures and still carries a call.
        Assert.Equal(7, await inn.RpcTask<int, int>("inn.number", 7));
    }

    [Theory]
    [InlineData("cancelled", typeof(TaskCanceledException))]
    [InlineData("left", typeof(DisconnectedException))]
    [InlineData("dropped", typeof(DisconnectedException))]
    [InlineData("disposed", typeof(DisconnectedException))]
    public async Task A_call_that_is_cut_off_ends_at_both_ends(string how, Type failure)
    {
        using var rig = new Rig();
        var started = Signal.Of<SceneMember>();
        var stopped = Signal.Of<bool>();
        rig.Inn.Procedure("inn.sleep", call =>
        {
            // The procedure ends only through this token, so stopped proves that the server's end
            // was told.
            call.CancellationToken.Register(() => stopped.SetResult(true));
            started.SetResult(call.RemotePeer);
            return stopped.Task;
        });
        var client = rig.NewClient();
        var inn = await rig.EnterInn(client);
        using var cancellation = new CancellationTokenSource();
        var sleeping = inn.RpcTask<bool>("inn.sleep", cancellationToken: cancellation.Token);
        // Waits until the procedure runs, so that the cut hits a call in progress and not one
        // still on its way.
        var member = await started.Soon();

        if (how == "cancelled") await cancellation.CancelAsync();
        if (how == "left") await inn.Disconnect();
        if (how == "dropped") member.Session.Close("closing time");
        if (how == "disposed") client.Dispose();

        await Assert.ThrowsAsync(failure, () => sleeping);
        await stopped.Soon();
    }

    [Fact]
    public async Task Pushes_sent_before_the_welcome_and_after_it_reach_every_handler_in_order()
    {
        using var rig = new Rig();
        const int Count = 500;
        var hall = new HostedScene
        {
            Id = "hall",
            Joined = member => Task.Run(() =>
            {
                // Sent from another thread as the member joins, so some numbers may leave before
                // the client has its welcome and some after.
                for (var number = 0; number < Count; number++) member.Send("hall.number", number);
            }),
        };
        hall.Procedure("hall.done", _ => true);
        rig.Host.Add(hall);
        List<int> first = [], second = [];
        var login = rig.NewClient().Auth();
        await login.Login();

        var scene = await login.ConnectToPrivateScene("hall", fresh =>
        {
            // Handlers are added before the scene connects, so that no early number is missed;
            // once connected, AddRoute throws, as the last line checks.
            fresh.AddRoute<int>("hall.number", first.Add);
            fresh.AddRoute<int>("hall.number", second.Add);
        });
        // The comparisons rely on this reply arriving behind the 500 numbers.
        await scene.RpcTask<bool>("hall.done");

        Assert.Equal(Enumerable.Range(0, Count), first);
        Assert.Equal(first, second);
        Assert.Throws<InvalidOperationException>(() => scene.AddRoute<int>("hall.late", first.Add));
    }

    [Fact]
    public async Task A_caller_may_go_on_with_the_first_reply_and_so_ends_the_call()
    {
        using var rig = new Rig();
        var stopped = Signal.Of<bool>();
        rig.Inn.Procedure("inn.sing", async call =>
        {
            call.CancellationToken.Register(() => stopped.SetResult(true));
            call.SendValue(frame => frame.WriteByte(7));
            // Waits for a cancellation that comes only if FirstReply ends the call, so a caller
            // that merely stopped listening would leave it running.
            return await stopped.Task;
        });
        var inn = await rig.EnterInn();
        Assert.True(await inn.Call("inn.sing").FirstReply());
        await stopped.Soon();
    }

    [Fact]
    public async Task Replies_are_laid_out_as_peers_expect_them()
    {
        var sent = new RecordingPeer();
        var context = new RequestContext<IScenePeer>(sent, id: 258, ordered: true, Stream.Null, CancellationToken.None);

        await context.Run("inn.ask", call => Task.Run(() => call.SendValue(frame => frame.WriteByte(7))), NullLogger.Instance);

        // The id 258 is 0x0102 and goes out low byte first, as 02 01. A reply puts its content,
        // 07, behind the id; the end of the call puts a byte 01 before it.
        Assert.Equal(["veltrane.rpc.next 020107", "veltrane.rpc.completed 010201"], sent.Frames);
    }

    [Fact]
    public async Task The_client_runs_a_procedure_once_for_each_id_until_it_is_cancelled()
    {
        using var rig = new Rig();
        rig.Inn.Procedure("inn.wake", call =>
        {
            // The first two bytes are the id 9, low byte first, and the third is the argument.
            byte[] first = [9, 0, 41], again = [9, 0, 42], cancel = [9, 0];
            foreach (var (route, bytes) in new[]
            {
                ("guest.knock", first), ("guest.knock", again), (RpcClientPlugin.CancellationRouteName, cancel),
            })
                call.RemotePeer.Send(route, frame => frame.Write(bytes));
            return true;
        });
        List<(int Argument, CancellationToken Token)> runs = [];
        var inn = await rig.EnterInn(declare: scene => scene.AddProcedure("guest.knock", call =>
        {
            runs.Add((call.ReadObject<int>(), call.CancellationToken));
            // Keeps id 9 busy, so the second knock meets a run in progress and is passed over,
            // until the cancellation ends it.
            return Task.Delay(Timeout.Infinite, call.CancellationToken);
        }));

        await inn.RpcTask<bool>("inn.wake");

        Assert.Equal([(41, true)], runs.Select(run => (run.Argument, run.Token.IsCancellationRequested)));
    }

    [Fact]
    public async Task A_client_that_floods_the_server_is_dropped()
    {
        using var rig = new Rig();
        var stuck = Signal.Of<bool>();
        var dropped = Signal.Of<string>();
        // The handler never finishes, so the pushes pile up: 11 of 100,000 bytes are more than the
        // server holds for one client.
        rig.Inn.Route("inn.shout", (_, _) => stuck.Task);
        var client = rig.NewClient();
        // TrySetResult accepts a second event, where SetResult would throw.
        client.OnDisconnected += reason => dropped.TrySetResult(reason);
        var inn = await rig.EnterInn(client);

        for (var sent = 0; sent < 11; sent++) inn.Send("inn.shout", new byte[100_000]);

        Assert.Equal(Session.Flooded, await dropped.Soon());
    }

    sealed class RecordingPeer : IScenePeer
    {
        public List<string> Frames { get; } = [];
        public long Id => 0;
        public T? GetComponent<T>() where T : class => null;

        public void Send(string route, Action<Stream> writer, PacketPriority priority, PacketReliability reliability)
        {
            // Runs the writer at once and keeps its bytes as hex, so a test can compare whole
            // frames.
            using var frame = new BSStream();
            writer(frame);
            Frames.Add($"{route} {Convert.ToHexString(frame.Written)}");
        }
    }
}
