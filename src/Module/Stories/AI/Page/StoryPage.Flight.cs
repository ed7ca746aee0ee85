/*
 * Hands the page's text and picture over to the read-aloud overlay. AnimateStoryToOverlay does it
 * with whole blocks: the page's own elements fade out, then temporary copies are made, flown to
 * their targets and destroyed. The members for the last text block serve a finer handover, in
 * which single letters are measured and the block's text and card are taken away separately. The
 * originals are only made transparent here, so they keep their place and size for measuring.
 */
using Pivran.Manager.Story.AIStory.Utilities;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>All text blocks of a page taken as one, measured from the bottom left of their container.</summary>
public readonly record struct TextBlocksInfo(
    string CombinedText, Vector2 CenterPosition, Vector2 CombinedSize, float FontSize, Color TextColor);

// What the read-aloud overlay takes over from the page as it comes in.
public sealed partial class StoryPage
{
    /// <summary>
    /// Shares of the flight's duration. With 1 second, the page fades for 0.2 seconds before the
    /// flight; the copies then appear within 0.1 seconds and vanish between 0.8 and 1.0, which
    /// makes 1.2 seconds in all.
    /// </summary>
    const float FadeInShare = 0.1f, FadeOutShare = 0.2f;

    public Image BackgroundImage => Picture.Background.Require<Image>();

    public TextBlockView? GetLastTextBlock() => Picture.TextBlocks is [.., var last] ? last : null;

    public List<CharacterTransformInfo> GetLastBlockCharacterInfos() =>
        GlyraCharacterExtractorHelper.ExtractCharacterInfos(GetLastTextBlock()?.TextMesh);

    /// <summary>Its card stays behind the letters that are about to fly.</summary>
    public void HideLastTextBlock() => GetLastTextBlock()?.TextMesh.Alpha = 0;

    /// <summary>
    /// Needs at least one text block, whereas HideLastTextBlock does nothing without one.
    /// </summary>
    public Tween FadeOutLastCard(float seconds) => GetLastTextBlock()!.Owner.Require<CanvasGroup>().FadeTo(0, seconds);

    /// <summary>The page fades, and copies of its text and its picture fly to their targets. Leaving restores it.</summary>
    public async Task AnimateStoryToOverlay(
        SceneObject textTarget, SceneObject imageTarget, float duration, Ease ease, CancellationToken cancel)
    {
        await FadeOutStoryElements(FadeOutShare * duration, cancel);
        // Maps each copy to its target. A page without text or without a picture simply has one
        // copy fewer.
        Dictionary<SceneObject, SceneObject> targets = [];
        if (GetCombinedTextBlocksInfo() is { CombinedText.Length: > 0 } text) targets[CopyOfText(text)] = textTarget;
        if (BackgroundImage.Sprite is not null) targets[CopyOfBackground()] = imageTarget;
        try
        {
            await Task.WhenAll(targets.Select(pair => Fly(pair.Key, pair.Value, duration, ease).Await(cancel)));
        }
        finally
        {
            // Runs after a cancelled flight too, so that no copy is left lying over the page.
            foreach (var copy in targets.Keys) copy.Destroy();
        }
    }

    public Task FadeOutStoryElements(float seconds, CancellationToken cancel)
    {
        var fades = new Sequence().Then(BackgroundImage.FadeTo(0, seconds));
        foreach (var block in Picture.TextBlocks) fades.With(block.Owner.Require<CanvasGroup>().FadeTo(0, seconds));
        return fades.For(this).Await(cancel);
    }

    public TextBlocksInfo GetCombinedTextBlocksInfo()
    {
        if (Picture.TextBlocks is not [_, ..] blocks) return new("", default, default, 0, default);
        // The smallest box around all blocks, taking each position as a bottom left corner. Blocks
        // at (100, 300) sized 400 by 50 and at (100, 200) sized 300 by 50 give the corners (100,
        // 200) and (500, 350), so the centre is (300, 275) and the size 400 by 150.
        var bounds = Rect.Between(
            blocks.Select(block => block.Owner.AnchoredPosition).Aggregate(Vector2.Min),
            blocks.Select(block => block.Owner.AnchoredPosition + block.Owner.Size).Aggregate(Vector2.Max));
        // A block without a word adds nothing to the text, but still counts in the box.
        var text = string.Join(' ', blocks.Select(block => block.WordData?.Text).OfType<string>()).Trim();
        // The font size handed on is the height of the tallest block, not the size its letters are
        // set in.
        return new(text, bounds.Center, bounds.Size, blocks.Max(block => block.Owner.Height),
            PageData.StoryContent?.NormalColor ?? Color.White);
    }

    static Tween Fly(SceneObject copy, SceneObject target, float duration, Ease ease)
    {
        var group = copy.Add(new CanvasGroup { Alpha = 0 });
        return new Sequence()
            .Then(group.FadeTo(1, FadeInShare * duration))
            .With(copy.MoveTo(target.WorldBounds.Center, duration).Eased(ease))
            .With(copy.SizeDeltaTo(target.Size, duration).Eased(ease))
            .At((1 - FadeOutShare) * duration, group.FadeTo(0, FadeOutShare * duration))
            .For(copy);
    }

    SceneObject CopyOfText(TextBlocksInfo info)
    {
        var copy = CopyIn(Picture.TextContainer, "TempText", info.CenterPosition, info.CombinedSize);
        copy.Add(new Text
        {
            Value = info.CombinedText,
            FontSize = info.FontSize,
            Color = info.TextColor,
            AutoSize = true,
            Bold = true,
        });
        return copy;
    }

    /// <summary>
    /// A new image with only the sprite, because the original is already transparent by the time it
    /// is copied.
    /// </summary>
    SceneObject CopyOfBackground()
    {
        var original = Picture.Background;
        var copy = CopyIn(original.Parent!, "TempImage", original.AnchoredPosition, original.Size);
        copy.Add(new Image { Sprite = BackgroundImage.Sprite });
        return copy;
    }

    /// <summary>
    /// Both anchors lie at the parent's bottom left, the origin from which TextBlocksInfo is
    /// measured.
    /// </summary>
    static SceneObject CopyIn(SceneObject parent, string name, Vector2 centre, Vector2 size) =>
        new(name, parent) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.Zero, AnchoredPosition = centre, Size = size };
}
