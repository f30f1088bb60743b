namespace KYR.Online;

public sealed class TransactionBrokerPlugin() : ServicePlugin<TransactionBrokerService>("veltrane.turnByTurn", scene => new(scene));

/// <summary>Turns that the server orders and every player's client carries out. Callbacks run on the network's thread.</summary>
public sealed class TransactionBrokerService
{
    readonly Scene scene;

    public TransactionBrokerService(Scene scene)
    {
        this.scene = scene;
        scene.AddRoute<string?>("tbt.desync", reason => OnDesynch?.Invoke(reason));
        scene.AddProcedure("transaction.execute", OnExecuteTransaction, ordered: true);
        scene.AddProcedure("tbt.replayTLog", _ => Task.CompletedTask, ordered: true);
    }

    public Action<string?>? OnDesynch { get; set; }

    /// <summary>Carries a turn out, and gives the hash of the game's state after it.</summary>
    public Func<UpdateDto, Task<int>>? OnUpdateGame { get; set; }

    public Task SubmitTransaction(string? playerId, string? command, string? args) => scene.Call("transaction.submit")
        .With(new TransactionCommandDto { PlayerId = playerId, Command = command, Args = args }).Completion();

    public Task MapPlayer(string? playerId) => scene.Call("transaction.addplayer").With(playerId).Completion();

    async Task OnExecuteTransaction(RequestContext<IScenePeer> ctx) =>
        ctx.SendValue(await Update(ctx.ReadObject<UpdateDto>()).ConfigureAwait(false));

    async Task<UpdateResponseDto> Update(UpdateDto update)
    {
        if (OnUpdateGame is not { } updateGame)
        {
            const string Unused = "No callback has been registered for updating game.";
            scene.Logger.Log(LogLevel.Error, "TransactionBroker", Unused);
            return new() { Reason = Unused };
        }
        try
        {
            return new() { Success = true, Hash = await updateGame(update).ConfigureAwait(false) };
        }
        catch (Exception failure)
        {
            scene.Logger.Error(failure);
            return new() { Reason = failure.Message };
        }
    }
}
