using PivranBase.Observer;

namespace Pivran.Tests.Bus;

public sealed class BusTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_dispatch_reaches_the_listeners_that_it_began_with_once_each_in_order()
    {
        Ear b = new("b", heard), c = new("c", heard);
        var a = new Ear("a", heard, () =>
        {
            b.ObserverStopListening();
            c.ObserverStartListening();
        });
        foreach (var ear in new[] { a, b, a }) ear.ObserverStartListening();

        ObserverManager.TriggerEvent(new Ring(1));
        ObserverManager.TriggerEvent(new Ring(2));

        Assert.Equal(["a1", "b1", "a2", "c2"], heard);
    }

    [Fact]
    public void A_failing_listener_is_logged_and_stops_nobody()
    {
        new Ear("a", heard, () => throw new InvalidOperationException("deaf")).ObserverStartListening();
        new Ear("b", heard).ObserverStartListening();

        ObserverManager.TriggerEvent(new Ring(1));

        Assert.Equal(["a1", "b1"], heard);
        Assert.Contains("deaf", Assert.Single(stage.Errors));
    }

    readonly record struct Ring(int Times);

    sealed class Ear(string name, List<string> heard, Action? then = null) : EventListener<Ring>
    {
        public void OnMMEvent(Ring ring)
        {
            heard.Add(name + ring.Times);
            then?.Invoke();
        }
    }
}
