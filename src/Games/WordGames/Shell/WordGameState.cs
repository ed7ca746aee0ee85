namespace Pivran.XQ5;

/// <summary>A word game's state. Asking for the next state leaves this one inside the call, so it is the last step.</summary>
public abstract class WordGameState<TDependency> : GameState<TDependency>
{
    protected sealed override async Task Visit(object? data, CancellationToken visit)
    {
        try
        {
            await Perform(data, visit);
        }
        catch (OperationCanceledException left)
        {
            DebugPivran.Log(() => $"ex: {left.Message}");
        }
    }

    protected abstract Task Perform(object? data, CancellationToken visit);
}
