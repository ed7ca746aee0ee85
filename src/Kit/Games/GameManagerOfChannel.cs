using PivranBase.Observer;

/// <summary>The manager of a game whose states report on one channel, heard from the game's start to its destruction.</summary>
public abstract class GameManager<TChannel> : GameManager, EventListener<TChannel> where TChannel : struct
{
    TaggedLog log => field ??= new($"[{GetType().Name}]");

    /// <summary>Content that cannot be played closes the game.</summary>
    public sealed override void SetData<T>(T data)
    {
        try
        {
            adapter.SetData(data);
            Begin();
        }
        catch (Exception failure)
        {
            log.Error($"This content cannot be played: {failure.Message}");
            GameEnd.Abandon();
        }
    }

    /// <summary>A transition that fails closes the game, which would otherwise stand still.</summary>
    void EventListener<TChannel>.OnMMEvent(TChannel eventType)
    {
        try
        {
            OnMMEvent(eventType);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            GameEnd.Abandon();
        }
    }

    /// <summary>The game's transition table.</summary>
    public abstract void OnMMEvent(TChannel eventType);

    /// <summary>Enters the first state, once the adapter has its turns.</summary>
    protected abstract void Begin();

    protected void Goto(object stateName, object? data = null) => fSMSystem.GotoState($"{stateName}", data);

    protected override void OnStart()
    {
        this.ObserverStartListening();
        fSMSystem.SetupStateData(dependency);
    }

    protected override void OnDestroy() => this.ObserverStopListening();
}
