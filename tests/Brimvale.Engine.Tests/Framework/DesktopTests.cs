using Microsoft.Extensions.Time.Testing;

namespace Brimvale.Engine.Tests.Framework;

public sealed class DesktopTests : IDisposable, IToaster
{
    readonly HeadlessRun run = new();
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly List<string> toasts = [];

    public DesktopTests() => Platform.Toaster = this;

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_reminder_comes_when_it_is_due_and_without_a_notification_service_in_the_window()
    {
        var clock = new FakeTimeProvider();
        Time.Clock = clock;
        Environment.SetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere");
        foreach (var (id, minutes, title) in new[] { (1, 5, "Late"), (2, 1, "Keys"), (3, 1, "Cancelled"), (2, 2, "Keys again") })
            Platform.Notifications.Schedule(id, TimeSpan.FromMinutes(minutes), title, "Come.");
        Platform.Notifications.Cancel(3);

        clock.Advance(TimeSpan.FromSeconds(119));
        run.Step(5);
        Assert.Empty(toasts);
        clock.Advance(TimeSpan.FromSeconds(1));
        run.RunUntil(() => toasts.Count > 0);
        run.Step(5);
        Assert.Equal(["Keys again Come."], toasts);
    }

    [Fact]
    public void A_shared_picture_lies_among_the_players_own_or_the_failure_is_told()
    {
        var picture = Path.Combine(folder, "screenshot.png");
        Platform.PicturesFolder = Path.Combine(folder, "Pictures");
        Assert.False(Platform.ShareSheet.Share("", picture));
        File.WriteAllText(picture, "drawn");
        Assert.True(Platform.ShareSheet.Share("", picture));
        Assert.Equal("drawn", File.ReadAllText(Assert.Single(Directory.GetFiles(Platform.PicturesFolder, "Brimvale *.png"))));
        Platform.PicturesFolder = "";
        Assert.False(Platform.ShareSheet.Share("", picture));
        Assert.Equal([false, true, false], toasts.Select(toast => toast.Contains("Pictures")));
    }

    void IToaster.Toast(string text) => toasts.Add(text);
}
