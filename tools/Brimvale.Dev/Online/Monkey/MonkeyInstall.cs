using System.Collections.Concurrent;
using Brimvale.Client.Startup;
using KYR.Online;

namespace Brimvale.Dev.Online;

public enum Line { Clear, Late, Dead }

/// <summary>A player's folder, in which the whole game is started again and again, with its own server behind a bad line.</summary>
sealed class MonkeyInstall(NamedPlayer? player) : IDisposable
{
    readonly Scratch scratch = new();
    readonly PreferenceStore shared = new(), hero = new();
    readonly Random luck = new(1);
    Relay? relay;
    bool exists;

    public Line Line { get; set; }

    /// <summary>Thrown in this run, and not yet asked for.</summary>
    public ConcurrentQueue<string> Exceptions { get; } = [];

    public RunningGame Start()
    {
        Line = Line.Clear;
        return new RunningGame(() =>
        {
            EngineLog.Sink = line =>
            {
                if (line.Type == LogType.Exception) Exceptions.Enqueue(line.Text);
            };
            Preferences.Shared = shared;
            Preferences.Store = hero;
            Platform.Browser = new NoBrowser();
            Platform.PicturesFolder = scratch["pictures"];
            BrimvaleClientBehaviour.Adjust = config => config.AddPlugin(relay = NewLine());
            Install.ReadyOwnServer();
            if (player is null || exists) Install.Launch(scratch["home"], server: null);
            else Install.OpenMenuAs(player, scratch["home"]);
            exists = true;
        });
    }

    public void Dispose()
    {
        relay?.Dispose();
        shared.Dispose();
        hero.Dispose();
        scratch.Dispose();
    }

    Relay NewLine()
    {
        relay?.Dispose();
        return new(LocalServer.Start().GetAwaiter().GetResult().GamePort, (_, toServer) => Line switch
        {
            Line.Dead => null,
            Line.Late when !toServer => TimeSpan.FromMilliseconds(luck.Next(10, 900)),
            _ => TimeSpan.Zero,
        });
    }

    sealed class NoBrowser : IBrowser
    {
        public bool Open(Uri address) => false;
    }
}
