using Pivran.Support;
using Pivran.Tracking;

namespace Pivran.Course;

/// <summary>
/// Says that something could not be fetched, and offers to try again. It travels with the program, not in a download.
/// </summary>
public sealed class PopupNetworkError : PopupBase
{
    const string Reconnect = "Reconnect";

    [Scene] TrackableButton retryButton;
    [Scene] TrackableButton closeButton;

    /// <summary>
    /// Ends when the popup has closed: true if the child wants to try again. Cancelling takes the popup away.
    /// Title and message only go along as arguments; what the child sees are the popup's own, translated texts.
    /// </summary>
    public static async Task<bool> Ask(string title, string message, int order, Action onShown, CancellationToken cancel)
    {
        var closed = new TaskCompletionSource();
        var wantsRetry = false;
        CancellationTokenRegistration withdrawal = default;
        PopupHelper.Instance.ShowPriorityPopup<PopupNetworkError>(
            new() { ["title"] = title, ["message"] = message },
            onPushed: popup =>
            {
                onShown();
                withdrawal = cancel.Register(popup.Close);
            },
            onClosed: closed.SetResult,
            onClickButton: name => wantsRetry |= name == Reconnect,
            order);

        await closed.Task;
        withdrawal.Unregister();
        cancel.ThrowIfCancellationRequested();
        return wantsRetry;
    }

    protected override void OnWake()
    {
        retryButton.OnClick += Retry;
        closeButton.OnClick += Close;
    }

    void Retry()
    {
        OnClickButton(Reconnect);
        Close();
    }
}
