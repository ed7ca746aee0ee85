using PivranBase.Observer;

/// <summary>Hears one channel for as long as it is enabled: a game's input listener, or a piece that others call on.</summary>
public abstract class ChannelListener<TChannel> : Component, EventListener<TChannel> where TChannel : struct
{
    public abstract void OnMMEvent(TChannel eventType);

    protected override void OnEnable() => this.ObserverStartListening();

    protected override void OnDisable() => this.ObserverStopListening();
}
