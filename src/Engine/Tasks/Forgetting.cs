namespace Pivran.Engine;

public static class Forgetting
{
    /// <summary>Lets a task run with nobody awaiting it. A failure is logged at once; a cancellation is no failure.</summary>
    public static void Forget(this Task task) => _ = Watch(task);

    // Not async void: a test runner would wait for it, and the frames that it needs have ended with the test.
    static async Task Watch(Task task)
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
