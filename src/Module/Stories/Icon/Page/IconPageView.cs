using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

/// <summary>A page of an icon story.</summary>
public sealed class IconPageView : StoryPageView<IconStoryPage>
{
    const float LineHeightFactor = 0.8f;

    [Scene] IconTextBlockView textBlockTemplate;
    [Scene] ClickableIconWord iconWordTemplate;

    public TextBlock? CurrentTextBlockData => PageData?.TextBlocks.ElementAtOrDefault(CurrentTextBlockIndex);

    protected override string PictureName => "PageImage";

    /// <summary>
    /// Begins at the block on screen. A page that was made without text reports nothing, so auto-flip rests on it, but its
    /// things can be tapped at once. A page that could not be loaded is complete at once.
    /// </summary>
    public override void StartNarration()
    {
        if (PageData is { TextBlocks: [] }) Owner.GetInParents<IconStoryBookController>()?.IsNarrationPlaying = false;
        else NarrateFrom(CurrentTextBlockIndex);
    }

    public override void Cleanup() => OnPageDisappear();

    public void OnPageDisappear()
    {
        base.Cleanup();
        ResetClickableIcons();
    }

    public void ResetClickableIcons()
    {
        foreach (var block in TextBlockInstances.Cast<IconTextBlockView>()) block.ResetIconWordsState();
    }

    protected override IEnumerable<PageImage> PicturesOf(IconStoryPage page) => page.Images;

    protected override IEnumerable<TextBlockView> RenderText(IconStoryPage page, float scale)
    {
        foreach (var block in page.TextBlocks)
        {
            var view = CreateTextBlock(textBlockTemplate, block, scale);
            view.InitializeData(block, iconWordTemplate, page.FontSize * scale, page.LineHeight * scale * LineHeightFactor,
                page.NormalColor, page.HighlightColor, scale);
            yield return view;
        }
    }
}
