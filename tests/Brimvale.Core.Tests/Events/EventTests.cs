using KYR.Core;

namespace Brimvale.Core.Tests.Events;

public sealed class EventTests
{
    private readonly Bells _bells = new();
    private readonly List<string> _heard = [];

    private sealed class Bells : CoreEventSystem
    {
        public readonly IntEvent rung;

        public Bells() => rung = new(this);

        protected override object GetEvents() => this;
    }

    [Fact]
    public void A_raise_calls_the_listeners_as_they_stood_when_it_began()
    {
        object first = new(), second = new();
        _bells.rung.AddListener(_ =>
        {
            _heard.Add("first");
            _bells.UnregisterFromAllEvents(first);
            _bells.UnregisterFromAllEvents(second);
            _bells.rung.AddListener(_ => _heard.Add("late"), this);
        }, first);
        _bells.rung.AddListener(_ => _heard.Add("second"), second);

        _bells.rung.Invoke(1);
        _bells.rung.Invoke(2);
        Assert.Equal(["first", "second", "late"], _heard);
    }

    [Fact]
    public void A_subscription_is_ended_only_by_its_owner_and_one_at_a_time()
    {
        _bells.rung.AddListener(Hear, this);
        _bells.rung.AddListener(Hear, this);
        _bells.rung.DirectAddListener(_ => _heard.Add("direct"));
        _bells.rung.RemoveListener(Hear, new object());
        _bells.rung.RemoveListener(Hear, this);
        _bells.rung.Invoke(1);
        _bells.Destroy();
        _bells.rung.Invoke(2);
        Assert.Equal(["1", "direct", "direct"], _heard);
    }

    [Fact]
    public void Subscribing_needs_exactly_one_open_context()
    {
        Assert.Throws<InvalidOperationException>(() => _bells.rung.AddListener(Hear));
        using (_bells.Context(this))
        {
            Assert.Throws<InvalidOperationException>(() => _bells.rung.AddListener(Hear, this));
            var method = ((CoreAction<int>)Hear).Method;
            Assert.True(_bells.Register(nameof(Bells.rung), this, method));
            Assert.False(_bells.Register("Rung", this, method));
        }
        _bells.rung.Invoke(3);
        Assert.Equal(["3"], _heard);
    }

    [Fact]
    public void Raising_allocates_nothing()
    {
        var sum = 0;
        for (var i = 0; i < 3; i++) _bells.rung.AddListener(n => sum += n, this);
        _bells.rung.Invoke(0);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++) _bells.rung.Invoke(1);
        Assert.Equal((0, 3000), (GC.GetAllocatedBytesForCurrentThread() - before, sum));
    }

    private void Hear(int number) => _heard.Add($"{number}");
}
