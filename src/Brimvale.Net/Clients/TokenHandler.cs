using System.Text;
using Brimvale.Net.Peers;

namespace Veltrane;

/// <param name="Token">The whole text, which goes back to the server as it came.</param>
public sealed record SceneEndpoint(string Token, ConnectionData TokenData)
{
    /// <summary>Where its server answers over HTTP; null: it came on a connection.</summary>
    public Uri? Source { get; init; }

    /// <summary>The signature is the link's secret: it came over TLS, and goes back only under the seal that is made from it.</summary>
    public LinkPass Pass => Token.Split('-') is [var body, var signature]
        ? new(Convert.FromBase64String(body), Encoding.UTF8.GetBytes(signature))
        : throw new InvalidDataException("The token is not signed.");
}

public interface ITokenHandler
{
    SceneEndpoint DecodeToken(string token);
}

/// <summary>A token is connection data in Base64, a dash, and a signature that only the server can judge.</summary>
public sealed class TokenHandler(ISerializer serializer) : ITokenHandler
{
    public SceneEndpoint DecodeToken(string token)
    {
        token = token.Trim('"');
        var data = serializer.Deserialize<ConnectionData?>(Convert.FromBase64String(token.Split('-')[0]));
        return new SceneEndpoint(token, data ?? throw new RecordFormatException("The token holds no connection data."));
    }
}
