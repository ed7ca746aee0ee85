/// <summary>Logs how steps ended that did not finish, in the steps' own words.</summary>
public static class StepLog
{
    /// <summary>Logs that the steps were cut short, or why they failed. Either goes on to the caller.</summary>
    /// <param name="failed">What stands before the failure's message and stack.</param>
    public static async Task Logged(this Task steps, string canceled, string failed)
    {
        try
        {
            await steps;
        }
        catch (OperationCanceledException)
        {
            DebugPivran.LogWarning(() => canceled);
            throw;
        }
        catch (Exception failure)
        {
            LogFailure(failed, failure);
            throw;
        }
    }

    /// <inheritdoc cref="Logged(Task, string, string)"/>
    public static Task Logged(this Task steps, StepName name) => steps.Logged(name.Canceled, name.Failed);

    public static void LogFailure(string text, Exception failure) =>
        DebugPivran.LogError(() => $"{text}{failure.Message}\n{failure.StackTrace}");
}
