namespace Pivran.Course;

/// <summary>How long an answer of the host is waited for.</summary>
public static class HostPatience
{
    public const float Seconds = 20;

    /// <summary>Whether that came true in time.</summary>
    public static async Task<bool> Expect(Func<bool> answer, CancellationToken cancel)
    {
        var end = Clock.RealTime + Seconds;
        await Wait.Until(() => answer() || Clock.RealTime >= end, cancel);
        return answer();
    }

    /// <summary>The answer, or the default if none came in time.</summary>
    public static async Task<T?> Await<T>(Task<T> answer) =>
        answer.IsCompleted || await Expect(() => answer.IsCompleted, CancellationToken.None) ? await answer : default;
}
