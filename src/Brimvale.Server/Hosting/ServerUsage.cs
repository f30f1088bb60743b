namespace Brimvale.Server.Hosting;

/// <summary>What <c>--help</c> says.</summary>
public static class ServerUsage
{
    public const string Text = $"""
        serve [--SETTING VALUE...]

        Without any setting it serves the friends on your network, and prints how they join it.

          --Listen ADDRESS            0.0.0.0 for IPv4, :: for IPv6 as well, 127.0.0.1 for this machine alone
          --WebPort N, --GamePort N   8081; TCP for logins and data files, UDP for the game
          --PublicUrl URL             what players enter, where the server has a name: https://vale.example:8081/
          --Certificate FILE, --CertificateKey FILE
                                      PEM files that the players' systems trust
          --MaxPlayers N              5000 connections at one time
          --MaxPlayersOfAddress N     a quarter of them from one address
          --MaxTokensOfAddress N      600 logins in a minute from one address
          --MaxNewPlayersOfAddress N  500 new players in a day from one address
          --MaxCallsOfPlayer N        20 calls of one game in a second, after a hundred at once
          --MatchWait SECONDS         8, until the AI takes the places that no stranger has taken
          --Store FILE                the heroes: server.db in your data folder
          --GameData FOLDER           the game's seven data files: gamedata beside the program
          --Postgres CONNECTION, --SiloAddress ADDRESS, --SiloPort N
                                      for several machines with one world
          --RecordsAsMaps true, --GameVersion N, --Developer true, --DeveloperKey KEY
                                      for developers
          --help                      this text

        In the environment a setting begins with {ServerSettings.EnvironmentPrefix}. Secrets belong there.
        """;
}
