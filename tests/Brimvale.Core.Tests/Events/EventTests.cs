namespace Brimvale.Core.Tests.Events;

public sealed class EventTests
{
    readonly Bells bells = new();
    readonly List<string> heard = [];

    sealed class Bells : CoreEventSystem
    {
        public readonly IntEvent rung;

        public Bells() => rung = new(this);

        protected override object GetEvents() => this;
    }

    [Fact]
    public void A_raise_calls_the_listeners_as_they_stood_when_it_began()
    {
        object first = new(), second = new();
        bells.rung.AddListener(_ =>
        {
            heard.Add("first");
            bells.UnregisterFromAllEvents(first);
            bells.UnregisterFromAllEvents(second);
            bells.rung.AddListener(_ => heard.Add("late"), this);
        }, first);
        bells.rung.AddListener(_ => heard.Add("second"), second);

        bells.rung.Invoke(1);
        bells.rung.Invoke(2);
        Assert.Equal(["first", "second", "late"], heard);
    }

    [Fact]
    public void A_subscription_is_ended_only_by_its_owner_and_one_at_a_time()
    {
        bells.rung.AddListener(Hear, this);
        bells.rung.AddListener(Hear, this);
        bells.rung.DirectAddListener(_ => heard.Add("direct"));
        bells.rung.RemoveListener(Hear, new object());
        bells.rung.RemoveListener(Hear, this);
        bells.rung.Invoke(1);
        bells.Destroy();
        bells.rung.Invoke(2);
        Assert.Equal(["1", "direct", "direct"], heard);
    }

    [Fact]
    public void Subscribing_needs_exactly_one_open_context()
    {
        Assert.Throws<InvalidOperationException>(() => bells.rung.AddListener(Hear));
        using (bells.Context(this))
        {
            Assert.Throws<InvalidOperationException>(() => bells.rung.AddListener(Hear, this));
            var method = ((CoreAction<int>)Hear).Method;
            Assert.True(bells.Register(nameof(Bells.rung), this, method));
            Assert.False(bells.Register("Rung", this, method));
        }
        bells.rung.Invoke(3);
        Assert.Equal(["3"], heard);
    }

    [Fact]
    public void Raising_allocates_nothing()
    {
        var sum = 0;
        for (var i = 0; i < 3; i++) bells.rung.AddListener(n => sum += n, this);
        bells.rung.Invoke(0);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++) bells.rung.Invoke(1);
        Assert.Equal((0, 3000), (GC.GetAllocatedBytesForCurrentThread() - before, sum));
    }

    void Hear(int number) => heard.Add($"{number}");
}
