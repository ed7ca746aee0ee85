/*
 * Opens the tutorial video popup on a tap, unless PopupHelper is busy, in which case the tap is
 * dropped.
 */
using Pivran.Support;
using Pivran.Tracking;

namespace Pivran.Manager.Home.AIStories;

public sealed class AIGenStoryTutorialButton : Component
{
    [Scene] TrackableButton button;

    protected override void OnWake() => button.OnClick += ShowTutorial;

    static void ShowTutorial()
    {
        if (!PopupHelper.Instance.IsBusy())
            PopupHelper.Instance.ShowPopup<PopupAIGenStoryTutorialVideo>();
    }
}
