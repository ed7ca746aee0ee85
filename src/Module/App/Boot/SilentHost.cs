namespace Pivran.Course;

/// <summary>The boot cannot go on without the host. One that does not answer is told of, with a way to ask it again.</summary>
public static class SilentHost
{
    const int PopupOrder = 10000;

    static readonly TaggedLog log = new("[Boot]");

    /// <summary>Ends when the host is to be asked again. The cross counts as the button does, since nothing else leads on.</summary>
    /// <param name="lateAnswer">Makes the message untrue, which then goes by itself.</param>
    public static async Task Show(Func<bool> lateAnswer, CancellationToken cancel)
    {
        using var untrue = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        var closed = PopupNetworkError.Ask(
            "Network Error", "The host does not answer.", PopupOrder,
            onShown: () => log.Error("The host does not answer"), untrue.Token, Trouble.HostSilent);
        await Wait.Until(() => closed.IsCompleted || lateAnswer(), cancel);
        if (closed.IsCompleted)
            await closed;
        else
            untrue.Cancel();
    }
}
