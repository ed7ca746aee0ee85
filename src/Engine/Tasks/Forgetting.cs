namespace Pivran.Engine;

public static class Forgetting
{
    /// <summary>Lets a task run with nobody awaiting it. A failure is logged at once; a cancellation is no failure.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
            // Its token ended it, as intended.
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}
