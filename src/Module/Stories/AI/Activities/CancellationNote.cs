namespace Pivran.Manager.Story.AIStory;

static class CancellationNote
{
    /// <summary>Logs that text if the flow is called off. The cancellation then goes on to whoever awaits the flow.</summary>
    public static async Task OrLog(this Task flow, string cancelled)
    {
        try
        {
            await flow;
        }
        catch (OperationCanceledException)
        {
            Log.Info(cancelled);
            throw;
        }
    }
}
