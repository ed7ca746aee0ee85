using Pivran.Event;
using Pivran.Game.Helper;
using Pivran.Model.EventTracking;
using Pivran.Tracking;
using static Pivran.Config.StaticStorage.CourseInstall;

namespace Pivran.Manager.Home.AudioBook;

/// <summary>What an audio book's tile shows and reports, on the home and among the downloads.</summary>
public abstract class AudioBookTile() : ThumbnailTile<DataAudioBook>(ImageHelper.ImageType.Audio, "[RowCellViewAudioBook]")
{
    static readonly TaggedLog log = new("[RowCellViewAudioBook]");

    [Scene] Text durationText;
    [Scene] SceneObject tagNew;
    [Scene] SceneObject tagListened;

    public override void RefreshCellView()
    {
        log.Info($"RefreshCellView called for audiobook {Data?.Id}, IsCompleted: {Data?.IsCompleted}");
        base.RefreshCellView();
    }

    protected override void UpdateUI(DataAudioBook book)
    {
        var isReal = !book.IsPlaceholder;
        button.interactable = isReal;
        durationText.Value = isReal ? MinutesAndSeconds(book.TotalDuration / 1000) : "";
        tagNew.SetActive(isReal && book is { IsNew: true, IsCompleted: false });
        tagListened.SetActive(isReal && book.IsCompleted);
    }

    protected override void OnButtonClicked()
    {
        if (currentData is { } book)
            EventTrackingHelper.Instance.PushEventLearnStart(
                EventValue.Source, LessonType.Audiobooks, $"{(int)book.Level}", $"{book.CategoryId}", book.Id,
                $"{book.AudioBookId}", null, book.TotalDuration, DefaultCourseId, contentType: book.FreeOrPaid);

        base.OnButtonClicked();
    }
}
