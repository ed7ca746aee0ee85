using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The painted part of a <see cref="StoryPage"/>. It narrates all its text blocks in one go.</summary>
public sealed class AIPagePicture : StoryPageView<AIStoryPage>
{
    [Scene] AITextBlockView textBlockViewPrefab;

    /// <summary>Stars hint only once on a page that has been drawn, however often it is opened.</summary>
    bool hasHinted;

    /// <summary>The narration has come to a text block.</summary>
    public event Action? BlockBegan;

    public IReadOnlyList<TextBlockView> TextBlocks => TextBlockInstances;

    protected override string PictureName => "AIPageImage";

    public override void Initialize(AIStoryPage? data, IBookModeController controller)
    {
        base.Initialize(data, controller);
        SetAutoFlipEnabled(true);
        hasHinted = false;
        if (TextBlockCount > 1) TextBlocks[0].Hide();
    }

    public override void StartNarration() => NarrateFrom(0);

    public void StartNarration(int startIndex) => NarrateFrom(startIndex);

    public void HintOnce()
    {
        if (!hasHinted) StartHintSequence();
        hasHinted = true;
    }

    protected override IEnumerable<PageImage> PicturesOf(AIStoryPage page) => [];

    protected override IEnumerable<TextBlockView> RenderText(AIStoryPage page, float scale) => page.TextBlocks.Select(block =>
    {
        var view = CreateTextBlock(textBlockViewPrefab, block, scale);
        view.Initialize(block.WordData, page.FontSize * scale, page.NormalColor, page.HighlightColor);
        return view;
    });

    /// <summary>A clip that is longer than its last word is heard to its end.</summary>
    protected override IEnumerator<Yield> Speak(TextBlockView block)
    {
        BlockBegan?.Invoke();
        yield return Yield.For(base.Speak(block));
        if (block.WordData is not { SyncData: [.., var last], MainAudio: { } clip }) yield break;

        var clock = new AudioTimeTracker();
        clock.Initialize();
        yield return Until(clip.Length - last.EndTimeMs / 1000f, clock);
    }
}
