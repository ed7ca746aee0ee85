namespace Pivran.Course;

/// <summary>The boot cannot go on without the host. One that does not answer is told of, with a way to ask it again.</summary>
public static class HostPatience
{
    public const float Seconds = 20;

    const int PopupOrder = 10000;

    /// <summary>Whether that came true in time.</summary>
    public static async Task<bool> Expect(Func<bool> answer, CancellationToken cancel)
    {
        var end = Clock.RealTime + Seconds;
        await Wait.Until(() => answer() || Clock.RealTime >= end, cancel);
        return answer();
    }

    /// <summary>Ends when the host is to be asked again. The cross counts as the button does, since nothing else leads on.</summary>
    public static async Task ShowSilence(CancellationToken cancel) => await PopupNetworkError.Ask(
        "Network Error", "The host does not answer.", PopupOrder,
        onShown: () => DebugPivran.LogError(() => "[Boot] The host does not answer"), cancel, Trouble.HostSilent);
}
