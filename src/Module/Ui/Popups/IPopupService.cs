namespace Pivran.Support;

public interface IPopupService
{
    /// <param name="restoreContext">Gives the tracking back the screen key that the popup replaced.</param>
    void ClosePopup(bool restoreContext = true);

    /// <summary>Queues the request; nothing more happens before the next frame.</summary>
    void PushPopup(PopupData? popupData, bool isPriority = false);

    /// <summary>
    /// For a screen that is being left: takes away every popup without priority, the one on screen, the one that is loading and
    /// those that wait. Only the first of these calls back. The tracking hears of the next screen, not of the one being left.
    /// </summary>
    void DismissOrdinaryPopups();
}
