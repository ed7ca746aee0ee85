/// <summary>Stops the rest of a state's entry after a step during which the state was left.</summary>
public static class LumaskExtensions
{
    /// <summary>Awaits the task to its end, then fails if the token was cancelled meanwhile.</summary>
    public static async Task AwaitWithCancellationCheck(this Task task, CancellationToken token)
    {
        await task;
        token.ThrowIfCancellationRequested();
    }

    /// <inheritdoc cref="AwaitWithCancellationCheck(Task, CancellationToken)"/>
    public static async Task<T> AwaitWithCancellationCheck<T>(this Task<T> task, CancellationToken token)
    {
        var result = await task;
        token.ThrowIfCancellationRequested();
        return result;
    }
}
