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
    /// Title and message go along as arguments; what the child sees are the popup's own texts, in his language.
    /// However often the button is tapped, the retry comes once.
    /// </summary>
    public static void Show(string title, string message, int order, Action onShown, Action onClosed, Action onRetry)
    {
        var retried = false;
        PopupHelper.Instance.ShowPriorityPopup<PopupNetworkError>(
            new() { ["title"] = title, ["message"] = message }, _ => onShown(), onClosed, OnButton, order);

        void OnButton(string name)
        {
            if (name != Reconnect || retried)
                return;

            retried = true;
            onRetry();
        }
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
