using System.Text;
using System.Text.Json.Nodes;

namespace Kyr.Analytics;

public enum SendingError { Success = 0, TimeOut = -1, NullBuffer = -2, Refused = -3 }

/// <summary>
/// One batch of records on its way. A further attempt has the same key, so that a batch which arrived after all is not stored twice.
/// </summary>
public sealed class Sending<T>(IReadOnlyList<T> events, string playerId)
{
    readonly string objectKey = GetUniqueFileName(playerId);
    byte[]? message;

    public int Attempts { get; private set; }

    /// <summary>On a worker thread, and never fails: its result says what came of it.</summary>
    public Task<SendingError> Send(IObjectStore store, int timeOut)
    {
        Attempts++;
        return Task.Run(() => StartFlush(store, timeOut));
    }

    /// <summary>Names sort in the order of sending, also within a second.</summary>
    static string GetUniqueFileName(string playerId)
    {
        var now = Time.Clock.GetLocalNow();
        return $"{playerId}_{now:yyyyMMddHHmmss}_{Guid.CreateVersion7(now):N}.json";
    }

    string BuildMsg() =>
        JsonNode.Parse(GameJson.Write(new EventPack<T>(events)))!.RemoveNullFieldsForAnalytics()!.ToJsonString(GameJson.Options);

    async Task<SendingError> StartFlush(IObjectStore store, int timeOut)
    {
        // Errors go straight to the engine's log: from the game's own they would come back as records.
        try
        {
            message ??= Encoding.UTF8.GetBytes(BuildMsg());
        }
        catch (Exception failure)
        {
            EngineLog.Error($"no Flush because string null !!!!.Event count:{events.Count} ({failure.Message})".InRed());
            return SendingError.NullBuffer;
        }
        using var limit = new CancellationTokenSource(timeOut);
        try
        {
            return await store.Put(objectKey, message, limit.Token).WaitAsync(limit.Token) ? SendingError.Success : SendingError.Refused;
        }
        catch (OperationCanceledException)
        {
            EngineLog.Error($"UploadToS3 TIMEOUT after {timeOut} ms!");
            return SendingError.TimeOut;
        }
        catch (Exception failure)
        {
            EngineLog.Error($"The analytics store could not be reached: {failure.Message}");
            return SendingError.Refused;
        }
    }
}

/// <summary>A message, whose only member is the list.</summary>
public sealed record EventPack<T>(IReadOnlyList<T> events);

public static class JSonExtension
{
    /// <summary>At any depth: members that are null, empty or -1 say nothing. The items of lists stay.</summary>
    public static JsonNode? RemoveNullFieldsForAnalytics(this JsonNode? token)
    {
        if (token is JsonArray items)
        {
            foreach (var item in items) item.RemoveNullFieldsForAnalytics();
        }
        else if (token is JsonObject members)
        {
            foreach (var (name, value) in members.ToArray())
            {
                if (value is null || (value is JsonValue && value.ToString() is "" or "-1")) members.Remove(name);
                else value.RemoveNullFieldsForAnalytics();
            }
        }
        return token;
    }
}
