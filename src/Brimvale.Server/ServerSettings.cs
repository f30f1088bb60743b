using System.Net;
using KYR.Core;

namespace Brimvale.Server;

/// <summary>What the host of a server can choose. docs/server.md explains each setting.</summary>
public sealed record ServerSettings
{
    public const string EnvironmentPrefix = "BRIMVALE_SERVER_", StoreFile = "server.db";

    /// <summary>A family with its guests.</summary>
    const int LeastPlayersOfAddress = 8;

    public string Listen { get; init; } = "127.0.0.1";

    /// <summary>TCP, for tokens and data files. 0: any free one.</summary>
    public int WebPort { get; init; } = 8081;

    /// <summary>UDP, for everything else. 0: any free one.</summary>
    public int GamePort { get; init; } = 8081;

    /// <summary>The address that players enter; their games call its host for UDP too.</summary>
    public Uri? PublicUrl { get; init; }

    public string? Certificate { get; init; }
    public string? CertificateKey { get; init; }
    public int MaxPlayers { get; init; } = 5000;

    /// <summary>Connections at one time. Null: a quarter of all.</summary>
    public int? MaxPlayersOfAddress { get; init; }

    /// <summary>Used in a minute. Each login takes one.</summary>
    public int MaxTokensOfAddress { get; init; } = 600;

    /// <summary>In a day.</summary>
    public int MaxNewPlayersOfAddress { get; init; } = 500;

    /// <summary>In a second, after a burst; the rest wait their turn.</summary>
    public int MaxCallsOfPlayer { get; init; } = 20;

    /// <summary>Seconds that a player waits for team-mates before the AI takes the empty roles.</summary>
    public double MatchWait { get; init; } = 8;

    public string Store { get; init; } = Path.Combine(Folders.User, StoreFile);
    public string GameData { get; init; } = Folders.PackagedGameData;

    /// <summary>A connection string. With it the server keeps its players there, and joins the others that do.</summary>
    public string? Postgres { get; init; }

    public string SiloAddress { get; init; } = "127.0.0.1";
    public int SiloPort { get; init; } = 11111;

    /// <summary>Records travel with their members' names: larger, and easier to read while developing.</summary>
    public bool RecordsAsMaps { get; init; }

    public bool Developer { get; init; }
    public string? DeveloperKey { get; init; }
    public int GameVersion { get; init; } = Protocol.GameVersion;

    internal int PlayersOfAddress => MaxPlayersOfAddress ?? Math.Max(MaxPlayers / 4, LeastPlayersOfAddress);
    internal IPAddress ListenAddress => IPAddress.Parse(Listen);

    /// <summary>A server among friends: beyond loopback, but with neither a name nor a certificate.</summary>
    internal bool MakesOwnCertificate => !ListensOnLoopback && PublicUrl is null && Certificate is null;

    /// <summary>Without a certificate the web side stays on this machine, where a proxy can give it TLS.</summary>
    internal IPAddress WebAddress => Certificate is not null || MakesOwnCertificate || ListensOnLoopback
        ? ListenAddress
        : IPAddress.Loopback;

    bool ListensOnLoopback => IPAddress.IsLoopback(ListenAddress);
    bool IsForThisMachine => ListensOnLoopback && PublicUrl is null or { IsLoopback: true };

    /// <summary>From the environment, then from arguments such as <c>--WebPort 443</c>.</summary>
    /// <exception cref="SettingsException">A name is unknown, or a value is not of its kind.</exception>
    public static ServerSettings From(string[] args)
    {
        for (var i = 0; i < args.Length; i++)
            if (!args[i].StartsWith("--", StringComparison.Ordinal) || (!args[i].Contains('=') && ++i == args.Length))
                throw new SettingsException("Every setting has a name and a value, as in --WebPort 443. --help lists them.");
        try
        {
            var given = new ConfigurationBuilder().AddEnvironmentVariables(EnvironmentPrefix).AddCommandLine(args).Build();
            var names = typeof(ServerSettings).GetProperties().Select(setting => setting.Name);
            if (given.GetChildren().FirstOrDefault(one => !names.Contains(one.Key, StringComparer.OrdinalIgnoreCase)) is { } unknown)
                throw new SettingsException($"There is no setting \"{unknown.Key}\". --help lists them.");
            return given.Get<ServerSettings>() ?? new();
        }
        catch (Exception failure) when (failure is InvalidOperationException or FormatException)
        {
            throw new SettingsException(failure.Message);
        }
    }

    internal void Check()
    {
        Require(IPAddress.TryParse(Listen, out _) && IPAddress.TryParse(SiloAddress, out _),
            "Listen and SiloAddress must be IP addresses, such as 0.0.0.0.");
        Require(new[] { WebPort, GamePort, SiloPort }.All(port => port is >= 0 and <= IPEndPoint.MaxPort),
            "A port lies between 0 and 65535.");
        Require(SiloPort > 0, "SiloPort must be above 0: the other servers have to know it.");
        Require(new[] { MaxPlayers, PlayersOfAddress, MaxTokensOfAddress, MaxNewPlayersOfAddress, MaxCallsOfPlayer }.All(most => most > 0),
            "MaxPlayers and the limits of an address and a player must be above 0.");
        Require(MatchWait is >= 0 and <= 45, "MatchWait lies between 0 and 45 seconds: games give a search up after a minute.");
        Require(PublicUrl is null or { IsAbsoluteUri: true }, "PublicUrl must be a whole address, such as https://vale.example:8081/.");
        Require(IsForThisMachine || MakesOwnCertificate || PublicUrl?.Scheme == Uri.UriSchemeHttps,
            "A server for other machines needs a PublicUrl that begins with https://, and a Certificate or a proxy that holds one. "
            + "Among friends give neither: it makes its own.");
        Require(IsForThisMachine || !Developer || !string.IsNullOrEmpty(DeveloperKey),
            "Developer mode lets everybody cheat. Beyond this machine it needs a DeveloperKey.");
    }

    static void Require(bool condition, string otherwise)
    {
        if (!condition) throw new SettingsException(otherwise);
    }
}

public sealed class SettingsException(string message) : Exception(message);
