namespace Pivran;

/// <summary>For operations that must not throw: a failure is logged as the given text followed by its message.</summary>
public static class Attempt
{
    public static T Or<T>(T fallback, string failure, Func<T> work)
    {
        try
        {
            return work();
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => failure + error.Message);
            return fallback;
        }
    }

    /// <summary>True when the work ran to its end.</summary>
    public static bool To(string failure, Action work) => Or(false, failure, () =>
    {
        work();
        return true;
    });
}
