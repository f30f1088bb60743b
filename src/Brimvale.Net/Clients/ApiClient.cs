using System.Net;
using Brimvale.Net.Web;

namespace Veltrane;

/// <summary>Asks the server's web side for the token that opens a public scene.</summary>
public sealed class ApiClient(ClientConfiguration config, IDependencyResolver resolver)
{
    const string Category = "Client";
    const string CheckTheNames = "Please check you entered the correct account id, application name and scene id.";
    const int FirstTry = 5000, SecondTry = 15000;

    ILogger Logger => resolver.Resolve<ILogger>();

    public async Task<SceneEndpoint> GetSceneEndpoint<T>(string? accountId, string? applicationName, string sceneId, T userData)
    {
        var body = config.Serializer(MsgPackSerializer.NAME).Serialize(userData);
        Logger.Log(LogLevel.Trace, Category, "creating endpoint request for remote server");
        try
        {
            Uri? asked = null;
            var sending = SendWithRetry(Ask, FirstTry, SecondTry);
            using var response = await sending.ConfigureAwait(false)
                ?? throw new InvalidOperationException("Couldn't retreive endpoint from the server. (Not connected?)");
            Logger.Log(LogLevel.Trace, Category, "Received endpoint response from remote server");
            EnsureSuccess(response, $"{accountId}/{applicationName}/{sceneId}");
            Logger.Log(LogLevel.Trace, Category, "Token succefully received");
            var text = await response.Content.ReadAsStringAsync().ConfigureAwait(false);
            return IssuedBy(asked!, resolver.Resolve<ITokenHandler>().DecodeToken(text));

            HttpRequestMessage Ask()
            {
                var request = CreateRequest(accountId, applicationName, sceneId, body);
                asked = request.RequestUri;
                return request;
            }
        }
        catch (Exception failure)
        {
            Logger.Log(LogLevel.Error, Category, "GetScene failed: cannot retreive the connection token.");
            throw new InvalidOperationException(
                "An error occured while retrieving the connection token. See the inner exception for more informations.", failure);
        }
    }

    public HttpRequestMessage CreateRequest(string? accountId, string? applicationName, string sceneId, byte[] data)
    {
        var address = new Uri(config.GetApiEndpoint(), $"{accountId}/{applicationName}/scenes/{sceneId}/token");
        Logger.Trace("Sending endpoint request to remote server : {0}", address);
        return new HttpRequestMessage(HttpMethod.Post, address)
        {
            Content = new ByteArrayContent(data) { Headers = { { "Content-Type", "application/msgpack" } } },
            Headers = { { "Accept", "application/json" }, { "x-version", "1.0.0" } },
        };
    }

    /// <returns>The first response, whatever its status; null after three attempts without one.</returns>
    public async Task<HttpResponseMessage?> SendWithRetry(Func<HttpRequestMessage> requestFactory, int firstTry, int secondTry)
    {
        (string Name, string Error, int Limit)[] attempts =
            [("First", "error", firstTry), ("Second", "error", secondTry), ("Third", "Error", 2 * secondTry)];
        foreach (var attempt in attempts)
        {
            // A request can be sent only once.
            using var request = requestFactory();
            using var limit = new CancellationTokenSource(attempt.Limit);
            try
            {
                return await config.Web.For(request.RequestUri!).SendAsync(request, limit.Token).ConfigureAwait(false);
            }
            catch (OperationCanceledException)
            {
                Logger.Debug("{0} call to API timed out.", attempt.Name);
            }
            catch (HttpRequestException failure)
            {
                Logger.Error("{0} call to API {1}: {2}", attempt.Name, attempt.Error, failure);
            }
        }
        return null;
    }

    // Or a host could pass on another server's token. He would know the keys under which the player then speaks to that server.
    SceneEndpoint IssuedBy(Uri asked, SceneEndpoint endpoint)
    {
        var named = endpoint.TokenData.Endpoints?.GetValueOrDefault(RakNetTransport.TransportName) ?? "";
        var host = RakNetTransport.HostOf(named);
        // A server among friends names its own address, which a router may hide: there the certificate tells.
        if (asked.UserInfo == "" && !WebAccess.AreSame(asked.IdnHost, host))
            throw new InvalidDataException($"{asked.Host} handed out a token for {named}: enter the address that the server itself names.");
        // This machine has several names, and at the one that was asked another of its users may listen. Over TLS the certificate tells.
        if (asked.Scheme == Uri.UriSchemeHttp) asked = new UriBuilder(asked) { Host = host }.Uri;
        return config.Web.IsOfServer(asked, endpoint.TokenData.DeploymentId)
            ? endpoint with { Source = asked }
            : throw new InvalidDataException($"{asked.Host} handed out a token for another server than the one that the address names.");
    }

    void EnsureSuccess(HttpResponseMessage response, string scenePath)
    {
        try
        {
            response.EnsureSuccessStatusCode();
        }
        catch (HttpRequestException failure)
        {
            Logger.Log(LogLevel.Error, Category, "GetScene failed.");
            if (failure.StatusCode != HttpStatusCode.NotFound) throw;
            Logger.Log(LogLevel.Error, Category, $"GetScene failed: Unable to get the scene. {CheckTheNames}");
            throw new ArgumentException($"Unable to get the scene {scenePath}. {CheckTheNames}", failure);
        }
    }
}
