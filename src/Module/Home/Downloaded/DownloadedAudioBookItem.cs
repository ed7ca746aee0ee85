using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Downloaded.Utilities;

namespace Pivran.Manager.Home.Downloaded;

/// <summary>The tile of a downloaded audio book. In delete mode only its delete button answers.</summary>
public sealed class DownloadedAudioBookItem : AudioBookTile
{
    static readonly TaggedLog log = new("[DownloadedAudioBookItem]");

    [Scene] DeleteLayer deleteLayer;

    protected override void OnWake()
    {
        base.OnWake();
        deleteLayer.DeleteClicked += OnDeleteButtonClick;
    }

    protected override void UpdateUI(DataAudioBook book)
    {
        base.UpdateUI(book);
        deleteLayer.Show(book.IsPlaceholder ? null : DownloadSizeCalculator.GetAudioBookDisplaySize(book));
    }

    protected override void OnButtonClicked()
    {
        if (!DownloadScreenController.CleanupMode)
            base.OnButtonClicked();
    }

    void OnDeleteButtonClick()
    {
        log.Info("OnDeleteButtonClick");
        if (currentData is { } book)
            DownloadRemover.Remove(book);
    }
}
