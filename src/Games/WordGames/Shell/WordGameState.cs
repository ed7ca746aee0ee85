namespace Pivran.XQ5;

/// <summary>A word game's state. Asking for the next state leaves this one inside the call, so it is the last step.</summary>
public abstract class WordGameState<TDependency> : GameState<TDependency>
{
    protected override void OnLeftEarly(OperationCanceledException reason) => DebugPivran.Log(() => $"ex: {reason.Message}");
}

/// <inheritdoc cref="WordGameState{TDependency}"/>
public abstract class WordGameState<TDependency, TData> : GameState<TDependency, TData>
{
    protected override void OnLeftEarly(OperationCanceledException reason) => DebugPivran.Log(() => $"ex: {reason.Message}");
}
