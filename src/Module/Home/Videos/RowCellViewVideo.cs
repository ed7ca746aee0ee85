using Pivran.Event;
using Pivran.Game.Helper;
using Pivran.Model.EventTracking;
using Pivran.Tracking;
using static Pivran.Config.StaticStorage.CourseInstall;

namespace Pivran.Manager.Home.Video;

/// <summary>One video's tile.</summary>
public sealed class RowCellViewVideo() : ThumbnailTile<DataVideo>(ImageHelper.ImageType.Video, "[RowCellViewVideo]")
{
    [Scene] Text titleText;

    /// <summary>Its parent is the badge on which it stands.</summary>
    [Scene] Text durationText;
    [Scene] SceneObject tagNew;
    [Scene] SceneObject tagWatched;

    protected override void ShowPicture(DataVideo video)
    {
        if (video is not { IsPlaceholder: false, ThumbnailImage: { } ready })
        {
            base.ShowPicture(video);
            return;
        }

        Thumbnail.Show(null);
        thumbnailImage.Sprite = ready;
    }

    protected override void UpdateUI(DataVideo video)
    {
        var isReal = !video.IsPlaceholder;
        button.interactable = isReal;
        titleText.Value = isReal ? video.Title : "";
        durationText.Value = isReal ? MinutesAndSeconds(video.TotalDuration) : "";
        durationText.Owner.Parent!.SetActive(isReal && video is not DataInteractiveVideo);
        tagNew.SetActive(isReal && video is { IsNew: true, IsCompleted: false });
        tagWatched.SetActive(isReal && video.IsCompleted);
    }

    protected override void OnButtonClicked()
    {
        if (currentData is { } video and not DataInteractiveVideo)
            EventTrackingHelper.Instance.PushEventLearnStart(
                EventValue.Source, LessonType.Videos, null, null, video.Id, null, null, video.TotalDuration, DefaultCourseId,
                contentType: video.FreeOrPaid);

        base.OnButtonClicked();
    }
}
