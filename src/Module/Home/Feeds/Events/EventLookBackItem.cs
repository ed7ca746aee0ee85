using Pivran.Support;
using Pivran.Tracking;
using Pivran.UI.Lesson;

namespace Pivran.Manager.Home;

public sealed class EventLookBackItem : EventItemBase
{
    static readonly TaggedLog log = new("[EventLookBackItem]");

    [Scene] TrackableButton lookBackButton;

    protected override void OnInitialize(EventItemData data)
    {
        lookBackButton.OnClick -= OnLookBackClicked;
        lookBackButton.OnClick += OnLookBackClicked;
    }

    static void OnLookBackClicked()
    {
        if (PopupHelper.Instance.IsBusy())
            return;

        EventTrackingHelper.Instance.PushEventCampaignLookbackClickIcon();
        log.Info("Tracked event qz_campaign_lookback_click_icon");
        PopupHelper.Instance.ShowPopup<PopupLookBack>();
    }
}
