namespace Pivran.Course;

/// <summary>A failure that the child can be told the reason of.</summary>
public sealed class OpenFailedException(OpenFailure reason, string message, Exception? cause = null) : Exception(message, cause)
{
    public OpenFailure Reason => reason;
}
