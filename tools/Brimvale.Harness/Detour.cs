using Veltrane;

namespace Brimvale.Harness;

/// <summary>As a plug-in it makes the client read this endpoint out of every token: a relay's, say, or one where nobody listens.</summary>
public sealed class Detour(string endpoint) : IClientPlugin
{
    public void Build(PluginBuildContext ctx) => ctx.ClientCreated += client =>
        client.DependencyResolver.RegisterComponent<ITokenHandler>(
            new Reader(client.DependencyResolver.Resolve<ITokenHandler>(), endpoint));

    sealed class Reader(ITokenHandler tokens, string endpoint) : ITokenHandler
    {
        public SceneEndpoint DecodeToken(string token)
        {
            var decoded = tokens.DecodeToken(token);
            decoded.TokenData.Endpoints![RakNetTransport.TransportName] = endpoint;
            return decoded;
        }
    }
}
