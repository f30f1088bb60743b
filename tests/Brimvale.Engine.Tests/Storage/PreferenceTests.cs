using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Brimvale.Engine.Tests.Storage;

public sealed class PreferenceTests : IDisposable
{
    const string VictimVariable = "BRIMVALE_TEST_PREFERENCES";

    readonly HeadlessRun run = new();
    readonly string folder = Directory.CreateTempSubdirectory("brimvale").FullName;

    string PathOfFile => Path.Combine(folder, "preferences");

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Values_outlast_the_run_and_the_file_does_not_grow_for_ever()
    {
        using (var store = PreferenceStore.Open(PathOfFile))
        {
            store.SetInt("wiped", 1);
            store.DeleteAll();
            store.SetFloat("volume", -6.5f);
            store.SetString("empty", "");
            store.SetInt("deleted", 1);
            store.DeleteKey("deleted");
            for (var i = 0; i < 30; i++) store.SetString("large", Filler(i));
            Assert.InRange(new FileInfo(PathOfFile).Length, 0, 1_000_000);
        }
        using var again = PreferenceStore.Open(PathOfFile);
        Assert.Equal((-6.5f, 7, Filler(29)), (again.GetFloat("volume"), again.GetInt("volume", 7), again.GetString("large")));
        Assert.Equal((true, false, false), (again.HasKey("empty"), again.HasKey("deleted"), again.HasKey("wiped")));
    }

    [Fact]
    public void A_last_entry_cut_short_is_dropped_and_any_changed_byte_sets_the_file_aside()
    {
        var before = Write("old");
        var whole = Write("new");
        for (var length = before.Length; length < whole.Length; length++) Assert.Equal(("old", null), Read(whole[..length]));
        Assert.Empty(run.Log);

        for (var at = 0; at < whole.Length; at++)
        {
            byte[] damaged = [.. whole];
            damaged[at] ^= 0x40;
            Assert.Equal((at < before.Length ? "" : "old", PreferenceTrouble.Damaged), Read(damaged));
            var aside = Assert.Single(Directory.GetFiles(folder, "*.damaged-*"));
            Assert.Equal(damaged, File.ReadAllBytes(aside));
            File.Delete(aside);
        }
        Assert.Equal(whole.Length, run.Logged(LogType.Warning).Count());

        byte[] Write(string value)
        {
            using (var store = PreferenceStore.Open(PathOfFile)) store.SetString("key", value);
            return File.ReadAllBytes(PathOfFile);
        }

        (string, PreferenceTrouble?) Read(byte[] content)
        {
            File.WriteAllBytes(PathOfFile, content);
            using var store = PreferenceStore.Open(PathOfFile);
            return (store.GetString("key"), store.Trouble);
        }
    }

    [Fact]
    public void A_second_game_leaves_the_file_to_the_first()
    {
        using (var first = PreferenceStore.Open(PathOfFile))
        {
            using var second = PreferenceStore.Open(PathOfFile);
            Assert.Equal(PreferenceTrouble.Unusable, second.Trouble);
            second.SetInt("owner", 2);
            first.SetInt("other", 1);
        }
        using var again = PreferenceStore.Open(PathOfFile);
        Assert.Equal((0, 1), (again.GetInt("owner"), again.GetInt("other")));
        Assert.Single(run.Logged(LogType.Error));
    }

    [Theory]
    [InlineData(0.2, null)]
    [InlineData(2, PreferenceTrouble.Unusable)]
    public void A_file_that_somebody_holds_while_the_game_starts_costs_no_settings(double seconds, PreferenceTrouble? trouble)
    {
        using (var store = PreferenceStore.Open(PathOfFile)) store.SetInt("before", 1);
        // A folder there keeps the new file from being written, as a scanner that holds the old one does on Windows.
        var obstacle = Directory.CreateDirectory(PathOfFile + ".new");
        var holder = new Thread(() =>
        {
            Thread.Sleep(TimeSpan.FromSeconds(seconds));
            obstacle.Delete();
        });
        holder.Start();

        using (var store = PreferenceStore.Open(PathOfFile))
        {
            Assert.Equal((trouble, 1), (store.Trouble, store.GetInt("before")));
            holder.Join();
            store.SetInt("after", 2);
        }
        using var again = PreferenceStore.Open(PathOfFile);
        Assert.Equal((1, 2), (again.GetInt("before"), again.GetInt("after")));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(0)]
    public void A_change_that_the_disk_refuses_is_stored_with_the_next_or_at_the_end(int after)
    {
        using (var store = PreferenceStore.Open(PathOfFile))
        {
            store.SetInt("before", 1);
            var away = folder + "-away";
            Directory.Move(folder, away);
            store.DeleteAll();
            store.SetInt("meanwhile", 2);
            Assert.Equal((0, 2), (store.GetInt("before"), store.GetInt("meanwhile")));
            Directory.Move(away, folder);
            if (after > 0) store.SetInt("after", after);
        }
        using var again = PreferenceStore.Open(PathOfFile);
        Assert.Equal((0, 2, after), (again.GetInt("before"), again.GetInt("meanwhile"), again.GetInt("after")));
        Assert.Equal(2, run.Logged(LogType.Error).Count());
        run.Step();
        Assert.Equal("Your settings cannot be saved. Is the disk full?", Assert.Single(run.Logged(LogType.Log)));
    }

    [Fact]
    public void A_killed_process_loses_no_write_that_had_returned()
    {
        for (var writes = 1; writes <= 8; writes++)
        {
            var start = new ProcessStartInfo("dotnet", [typeof(PreferenceTests).Assembly.Location]) { RedirectStandardOutput = true };
            start.Environment[VictimVariable] = PathOfFile;
            using var victim = Process.Start(start)!;
            var said = string.Join('\n', Enumerable.Range(0, writes).Select(_ => victim.StandardOutput.ReadLine()));
            victim.Kill();
            victim.WaitForExit();
            var returned = $"{said}\n{victim.StandardOutput.ReadToEnd()}".Split('\n', StringSplitOptions.RemoveEmptyEntries).Max(int.Parse);

            using var store = PreferenceStore.Open(PathOfFile);
            Assert.Contains(store.GetString("large"), new[] { Filler(returned), Filler(returned + 1) });
        }
        Assert.Empty(run.Log);
    }

    /// <summary>
    /// Started with the variable set, this program is the victim: it writes, and tells each number once its write has returned.
    /// </summary>
    [ModuleInitializer]
    internal static void WriteUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(VictimVariable) is not { } path) return;
        var store = PreferenceStore.Open(path);
        for (var i = 0; i < 10_000; i++)
        {
            store.SetString("large", Filler(i));
            Console.WriteLine(i);
        }
        Environment.Exit(1);
    }

    /// <summary>So large that the file is folded every few writes.</summary>
    static string Filler(int number) => new string('é', 50_000) + number;
}
