/*
 * Plays the choosing of roles with a real server, for which it hosts a small scene of its own.
 * Open starts the server, adds the scene, builds the login and role panels, lets a bot take the
 * healer and then has the player take the tank. Requests from both arrive at the routes set up in
 * Host, and each passes through Change, which alters the table of roles under a lock and sends the
 * result to the members. The scene must be added before either player asks for its service.
 */
using Brimvale.Art.Interface;
using Brimvale.Client.Developer;
using Brimvale.Client.Startup;
using Brimvale.Engine.Ui;
using Brimvale.Net.Hosting;
using KYR.Online;
using Veltrane;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>
/// The game's server hears nobody who asks for a role. This scene, a guest there, does: who comes first is served, and all are told.
/// </summary>
sealed class RoleTable
{
    const string SceneId = "role-table";

    /// <summary>
    /// Held during each change and the messages that follow it, so members hear of changes in the
    /// order in which they were made. It guards both members and taken.
    /// </summary>
    readonly Lock gate = new();
    readonly List<SceneMember> members = [];
    /// <summary>
    /// From role to its holder. The key is the role, so a role can have one holder at most.
    /// </summary>
    readonly Dictionary<byte, SceneMember> taken = [];

    /// <summary>Another player has taken a role; then this one does.</summary>
    public static void Open()
    {
        Install.LogInAs(NamedPlayer.New);
        var server = Stepping.Await(() => LocalServer.Start());
        // Has to precede the two GetService calls below, which look the scene up by its ID.
        server.Scenes.Add(new RoleTable().Host());

        var login = new Column(Gap.Group) { Alignment = Point.Center }
            .With(Kit.Paragraph("Three of you will go.\nWho does what?", Texts.Title));
        var roles = new RoleSelection { Alignment = Point.Center };
        var manager = new Canvas().With(new Image(Fittings.Wall(Theme.Wood)).FillWindow(), login, roles)
            .Attach(new UIManager(login, roles));
        login.Add(Kit.Button("Choose", Theme.Go, manager.DisplayRoleSelection));
        Stepping.Skip();
        manager.DisplayRoleSelection();

        roles.Init(Stepping.Await(() => ClientProvider.GetService<GameSessionService>(SceneId)));
        var other = new Bot(server.Url);
        // Registered before the bot logs in, so it is disposed with the scene even if a later step
        // fails.
        manager.WhenOver(other.Dispose);
        Stepping.Await(async () =>
        {
            await other.Login.Login();
            var session = await other.Client.Scenes.GetService<GameSessionService>(SceneId);
            session.SelectRole(HeroRole.Healer);
            return session;
        });
        // The choice counts only when the server has confirmed it, so the loop after it waits for
        // SelectedRole to turn.
        roles.TrySelectTank();
        while (roles.SelectedRole != HeroRole.Tank) Stepping.Skip();
    }

    HostedScene Host()
    {
        var scene = new HostedScene { Id = SceneId, Joined = Welcome, Left = Farewell };
        scene.Announce(Routes.GameSession.Plugin);
        // TryAdd fails when the role already has a holder. Change then sends nothing, and the
        // first comer keeps it.
        scene.Route(Routes.GameSession.SelectRole, (member, packet) =>
            Change(() => taken.TryAdd(packet.ReadObject<HeroRoleSelectionUpdate>().Role, member)));
        scene.Route(Routes.GameSession.ReleaseRole, (member, packet) =>
        {
            var role = packet.ReadObject<HeroRoleSelectionUpdate>().Role;
            // Only the holder can give a role back. For anybody else the comparison fails, nothing
            // is removed and no message goes out.
            return Change(() => taken.GetValueOrDefault(role) == member && taken.Remove(role));
        });
        return scene;
    }

    Task Welcome(SceneMember member) => Change(() =>
    {
        // Added before the messages are sent, so the newcomer is told of the roles already taken.
        // Returning true makes sure of that although no role has changed.
        members.Add(member);
        return true;
    });

    Task Farewell(SceneMember member) => Change(() =>
    {
        // The matches are copied with ToList, so that removal does not disturb the enumeration.
        // The leaver is then dropped before the messages go out, and only those who remain hear of
        // his freed roles.
        foreach (var (role, _) in taken.Where(choice => choice.Value == member).ToList()) taken.Remove(role);
        return members.Remove(member);
    });

    /// <summary>Tells everybody of all choices, if it has changed anything.</summary>
    Task Change(Func<bool> change)
    {
        lock (gate)
        {
            // A copy of the keys, since the change alters the table itself. If tank and healer
            // were taken and only healer is left, Except yields tank, which is reported as free;
            // healer is then reported as taken, with IsMine set for its holder alone.
            var before = taken.Keys.ToList();
            if (!change()) return Task.CompletedTask;
            foreach (var member in members)
            {
                foreach (byte role in before.Except(taken.Keys)) Tell(member, role, isTaken: false);
                foreach (var (role, owner) in taken) Tell(member, role, isTaken: true, owner == member);
            }
        }
        return Task.CompletedTask;

        static void Tell(SceneMember member, byte role, bool isTaken, bool isMine = false) => member.Send(
            Routes.GameSession.HeroesSelection, new HeroRoleSelectionUpdate { Role = role, IsActionSelection = isTaken, IsMine = isMine });
    }
}
