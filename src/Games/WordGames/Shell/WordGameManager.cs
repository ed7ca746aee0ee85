namespace Pivran.XQ5;

/// <summary>A word game's data channel: the state that is asked for, and what the asking code hands over.</summary>
public interface IStateRequest<out TState> where TState : Enum
{
    TState EventName { get; }

    object? Data { get; }
}

/// <summary>Takes every request to the navigator and enters the state that it answers. The first state has the value 0.</summary>
public abstract class WordGameManager<TChannel, TState> : GameManager<TChannel>
    where TChannel : struct, IStateRequest<TState> where TState : struct, Enum
{
    public override void OnMMEvent(TChannel eventType)
    {
        // A hidden game must not follow the requests of another that is being played.
        if (!IsLive) return;
        var (state, data) = navigator.GetData(adapter, $"{eventType.EventName}", eventType.Data);
        Goto(state, data);
    }
}
