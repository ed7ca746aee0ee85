using PivranBase.Observer;

namespace Pivran.Game.NinjaEscape;

/// <summary>A decoration that can be switched from the bus. It listens while hidden, too.</summary>
public sealed class DecorRoadCtrl : Component, EventListener<EventDecorRoadChannel>
{
    public void OnMMEvent(EventDecorRoadChannel eventType)
    {
        if (eventType.Event != EventDecorRoad.None) Owner.SetActive(eventType.Event == EventDecorRoad.TurnOn);
    }

    protected override void OnStart() => this.ObserverStartListening();

    protected override void OnDestroy() => this.ObserverStopListening();
}
