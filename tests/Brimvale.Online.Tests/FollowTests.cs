namespace Brimvale.Online.Tests;

public sealed class FollowTests
{
    [Fact]
    public void A_view_follows_events_of_any_kind_from_now_until_it_is_gone_and_its_fault_stops_no_raise()
    {
        using var run = new HeadlessRun();
        var events = SingletonBVAPI.Create(Packaged.Tables.Parameters, Packaged.Tables.Catalogue).Events;
        var view = new Node();
        var refreshes = 0;
        var broken = false;
        new Node().Follow(() => _ = broken ? throw new FormatException() : 0, events.inventoryChestChanged);
        view.Follow(() => refreshes++, events.inventoryChestChanged, events.inventoryChestOpeningRequest);
        Assert.Equal(1, refreshes);

        broken = true;
        events.inventoryChestChanged.Invoke();
        events.inventoryChestOpeningRequest.Invoke(2);
        view.Destroy();
        events.inventoryChestOpeningRequest.Invoke(2);

        Assert.Equal(3, refreshes);
        Assert.Single(run.Logged(LogType.Exception));
    }
}
