namespace Pivran.Support;

public interface IPopupService
{
    /// <param name="restoreContext">Gives the tracking back the screen key that the popup replaced.</param>
    void ClosePopup(bool restoreContext = true);

    /// <summary>Queues the request; nothing more happens before the next frame.</summary>
    void PushPopup(PopupData? popupData, bool isPriority = false);

    /// <summary>
    /// Takes away every popup without priority: the one on screen, the one that is loading and those that wait.
    /// Only the first of these calls back.
    /// </summary>
    void DismissOrdinaryPopups();
}
