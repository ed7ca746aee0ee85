namespace Pivran.Manager.Story.VideoStory;

/// <summary>
/// A page of a video story. All pages show the book's one player, so each is covered by its still preview unless the video
/// is at its own frames.
/// </summary>
public sealed class VideoPageView : Component
{
    static readonly TaggedLog log = new("[VideoPageView]");

    [Scene] VideoDisplay display;
    [Scene] Image staticPreviewImage;

    VideoStoryBookController? bookController;
    VideoPageSlice slice;
    IReadOnlyList<VideoTextBlock> textBlocks = [];
    Texture? frozenPicture;

    public int StartTimeFrame => slice.StartTimeFrame;
    public int EndTimeFrame => slice.EndTimeFrame;
    public int EndingLoopStartFrame => slice.EndingLoopStartFrame;
    public int EndingLoopEndFrame => slice.EndingLoopEndFrame;
    public Sprite? PreviewSprite { get; set; }
    public int CurrentTextBlockIndex { get; private set; }
    public int TextBlockCount => textBlocks.Count;

    /// <summary>Also on a page without text.</summary>
    public bool IsOnLastTextBlock => CurrentTextBlockIndex >= textBlocks.Count - 1;

    public VideoTextBlock? CurrentTextBlockData => textBlocks.ElementAtOrDefault(CurrentTextBlockIndex);

    /// <summary>The video is covered: by the preview or, on a page without one, by blank paper.</summary>
    public bool IsCovered => !display.Enabled;

    public void Initialize(VideoStoryPage page, VideoStoryBookController book)
    {
        bookController = book;
        slice = page.Slice;
        PreviewSprite = page.PreviewSprite;
        textBlocks = page.TextBlocks;
        CurrentTextBlockIndex = 0;
        display.Player = book.GetActiveMediaPlayer();
        ScaleVideoDisplay(book.GetVideoResolution());
        ScaleStaticPreview();
        ShowStaticPreview();

        // The narration is part of the video, so all of the page is heard as one.
        book.InvokeOnPageBlocksRegistered(page.PageIndex, blockCount: 1);
    }

    /// <summary>Shows that picture in place of the video until the preview takes over, and then destroys it.</summary>
    public void Freeze(Texture picture)
    {
        ShowStaticPreview();
        staticPreviewImage.Texture = frozenPicture = picture;
        staticPreviewImage.Enabled = true;
    }

    public void ShowStaticPreview()
    {
        SetStaticPreview(PreviewSprite);
        staticPreviewImage.Enabled = !PreviewSprite.IsMissing();
        display.Enabled = false;
    }

    public void HideStaticPreview()
    {
        staticPreviewImage.Enabled = false;
        ShowDisplay();
    }

    public void PlaySlice(Action onComplete) => bookController?.PlaySlice(this, onComplete);

    /// <summary>Goes back to the first text block.</summary>
    public void StartPageLifecycle()
    {
        if (textBlocks.Count == 0) log.Warning("No text blocks for speaking mode");
        CurrentTextBlockIndex = 0;
    }

    public void PlayNextTextBlock()
    {
        if (!IsOnLastTextBlock) CurrentTextBlockIndex++;
    }

    protected override void OnDestroy() => frozenPicture?.Destroy();

    void ShowDisplay() => display.Enabled = true;

    void SetStaticPreview(Sprite? picture)
    {
        frozenPicture?.Destroy();
        frozenPicture = null;
        staticPreviewImage.Sprite = picture;
    }

    /// <summary>The picture fills the page's height, and may be wider than the page.</summary>
    void ScaleVideoDisplay(Vector2 resolution) => display.Owner.Size = resolution * (Owner.Height / resolution.Y);

    void ScaleStaticPreview() => staticPreviewImage.Owner.Size = display.Owner.Size;
}
