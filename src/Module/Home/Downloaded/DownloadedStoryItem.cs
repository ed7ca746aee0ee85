using Pivran.Manager.Home.Downloaded.Utilities;
using Pivran.Manager.Home.Story;

namespace Pivran.Manager.Home.Downloaded;

/// <summary>The tile of a downloaded story. In delete mode only its delete button answers.</summary>
public sealed class DownloadedStoryItem : RowCellViewStory
{
    static readonly TaggedLog log = new("[DownloadedStoryItem]");

    [Scene] DeleteLayer deleteLayer;

    protected override void OnWake()
    {
        base.OnWake();
        deleteLayer.DeleteClicked += OnDeleteButtonClick;
    }

    protected override void UpdateUI(DataStory story)
    {
        base.UpdateUI(story);
        deleteLayer.Show(story.IsPlaceholder ? null : DownloadSizeCalculator.GetStoryDisplaySize(story));
    }

    protected override void OnButtonClicked()
    {
        if (!DownloadScreenController.CleanupMode)
            base.OnButtonClicked();
    }

    void OnDeleteButtonClick()
    {
        log.Info("OnDeleteButtonClick");
        if (currentData is { } story)
            DownloadRemover.Remove(story);
    }
}

/// <summary>Unlike a row of the story home, it offers the tooltips no story to point at.</summary>
public sealed class DownloadedStoryRow : CellView<DataStory>;
