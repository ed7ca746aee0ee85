using Pivran.Support;
using Pivran.Tracking;

namespace Pivran.Course;

/// <summary>
/// Says why something could not be fetched or saved, and offers to try again. It travels with the program, not in a download.
/// Its waits count real time, since a start goes on behind other windows.
/// </summary>
public sealed class PopupNetworkError : PopupBase
{
    const string Reconnect = "Reconnect";
    const string TroubleKey = "trouble", CanRetryKey = "can_retry";

    /// <summary>If this popup cannot be loaded either, nobody can tap "Try again", and it happens by itself.</summary>
    const float SecondsUntilOwnRetry = 5;

    const float SecondsBetweenLooksForServer = 0.5f;

    /// <summary>How often "Try again" was tapped for a trouble with the disk or the database.</summary>
    static int storageRetries;

    [Scene] TrackableButton retryButton;
    [Scene] TrackableButton okButton;
    [Scene] TrackableButton closeButton;
    [Scene] TroubleView troubleView;

    /// <summary>
    /// Ends when the popup has closed: true if the child wants to try again. Cancelling takes the popup away.
    /// Title and message only go along as arguments; what the child sees are the translated texts of the trouble.
    /// </summary>
    /// <param name="trouble">The cause, where the caller knows it; otherwise it is looked for.</param>
    public static async Task<bool> Ask(
        string title, string message, int order, Action onShown, CancellationToken cancel, Trouble? trouble = null)
    {
        var waitsForServer = trouble is null;
        trouble ??= await Troubles.Find();
        waitsForServer &= trouble == Trouble.ServerStopped;
        cancel.ThrowIfCancellationRequested();
        using var isOpen = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        var isOfStorage = trouble is Trouble.DiskFull or Trouble.DiskNotWritable or Trouble.Database;
        var retriesBefore = storageRetries;
        Dictionary<string, object?> arguments =
            new() { ["title"] = title, ["message"] = message, [TroubleKey] = trouble, [CanRetryKey] = true };
        var wantsRetry = await Show(arguments, order, OnPushed, cancel);
        isOpen.Cancel();
        if (!wantsRetry)
            return false;

        Troubles.Forget();
        if (isOfStorage)
            storageRetries++;
        return true;

        void OnPushed(PopupNetworkError popup)
        {
            onShown();

            // A full disk fails several things at once. One tap retries them all: by now this message may be untrue.
            if (isOfStorage && storageRetries != retriesBefore)
                popup.Retry();
            if (waitsForServer)
                RetryOnceServerRuns(popup, isOpen.Token).Forget();
        }
    }

    /// <summary>One tap on the popup that starts the server again is enough for all that failed without it.</summary>
    static async Task RetryOnceServerRuns(PopupNetworkError popup, CancellationToken closed)
    {
        while (await Troubles.Find() == Trouble.ServerStopped)
            await Wait.RealSeconds(SecondsBetweenLooksForServer, closed);

        closed.ThrowIfCancellationRequested();
        popup.Retry();
    }

    /// <summary>The same popup with "OK", where there is nothing to try again. Ends when it has closed.</summary>
    public static Task Tell(Trouble trouble, int order) =>
        Show(new() { [TroubleKey] = trouble, [CanRetryKey] = false }, order, onPushed: null, CancellationToken.None);

    public override void DoIntro(Action? callback)
    {
        var arguments = popupData?.data;
        var canRetry = arguments?.GetValueOrDefault(CanRetryKey) is not false;
        retryButton.Owner.SetActive(canRetry);
        okButton.Owner.SetActive(!canRetry);
        troubleView.Show(arguments?.GetValueOrDefault(TroubleKey) as Trouble? ?? Trouble.NoConnection);
        base.DoIntro(callback);
    }

    protected override void OnWake()
    {
        retryButton.OnClick += Retry;
        okButton.OnClick += Close;
        closeButton.OnClick += Close;
    }

    static async Task<bool> Show(
        Dictionary<string, object?> arguments, int order, Action<PopupNetworkError>? onPushed, CancellationToken cancel)
    {
        var closed = new TaskCompletionSource();
        var wantsRetry = false;
        CancellationTokenRegistration withdrawal = default;
        PopupHelper.Instance.ShowPriorityPopup<PopupNetworkError>(
            arguments,
            onPushed: popup =>
            {
                withdrawal = cancel.Register(popup.Close);
                onPushed?.Invoke((PopupNetworkError)popup);
            },
            onClosed: closed.SetResult,
            onClickButton: name => wantsRetry |= name == Reconnect,
            order,
            onFailed: () => Tweens.After(SecondsUntilOwnRetry, () =>
            {
                wantsRetry = true;
                closed.SetResult();
            }).Unscaled());

        await closed.Task;
        withdrawal.Unregister();
        cancel.ThrowIfCancellationRequested();
        return wantsRetry;
    }

    void Retry()
    {
        OnClickButton(Reconnect);
        Close();
    }
}
