using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationSpineStory;

/// <summary>A page of a skeletal story. Every skeleton stands in the page's middle and carries its own placement.</summary>
public sealed partial class AnimationSpinePageView : AnimatedPageView<AnimationSpineStoryPage, SpineAnimationView>
{
    const float WidthFitReferenceWidth = 1661.62f, SpineScaleCorrection = 0.5106f;

    [Scene] AnimationSpineTextBlockView textBlockTemplate;
    [Scene] SpineAnimationView animationViewTemplate;

    /// <summary>0 scales the page by the view's width, 1 by its height.</summary>
    [Scene] float containerWidthHeightMatch;

    public TextBlock? CurrentTextBlockData => PageData?.TextBlocks.ElementAtOrDefault(CurrentTextBlockIndex);

    public void ShowSpineAnimations() => ShowAnimations();

    public void ShowCurrentTextBlock() => ShowTextBlock(CurrentTextBlockIndex);

    /// <summary>In every block that has the word, since several can be on screen.</summary>
    public override void AnimateWordInText(IPageWord word)
    {
        foreach (var block in TextBlockInstances)
        {
            if (block.WordData?.Text.Contains(word.Text, StringComparison.OrdinalIgnoreCase) == true) block.AnimateWord(word);
        }
    }

    protected override float MeasureScale() =>
        float.Lerp(Owner.Width / WidthFitReferenceWidth, base.MeasureScale(), Math.Clamp(containerWidthHeightMatch, 0, 1));

    protected override void ShowUnreadText()
    {
        CurrentTextBlockIndex = 0;
        foreach (var block in TextBlockInstances) block.Hide();
    }

    protected override IEnumerable<PageImage> PicturesOf(AnimationSpineStoryPage page) => page.PageImages;

    protected override void RenderImages(AnimationSpineStoryPage page)
    {
        base.RenderImages(page);
        RenderSpineAnimations(page);
    }

    protected override void RenderAnimationTouchAreas() =>
        PageData!.PageSpineAnimations.ForEach(CreateTouchAreaForSpineAnimation);

    protected override IEnumerable<TextBlockView> RenderText(AnimationSpineStoryPage page, float scale)
    {
        foreach (var block in page.TextBlocks)
        {
            var view = CreateTextBlock(textBlockTemplate, block, scale);
            view.Initialize(block.WordData, (block.FontSize ?? page.FontSize) * scale, block.NormalColor ?? page.NormalColor,
                block.HighlightColor ?? page.HighlightColor);
            yield return view;
        }
    }

    /// <summary>Animations of one skeleton share a view. A later skeleton is drawn behind the earlier ones.</summary>
    void RenderSpineAnimations(AnimationSpineStoryPage page)
    {
        foreach (var (index, animation) in page.PageSpineAnimations.Index())
        {
            if (animation.SkeletonDataAsset is null || ViewOf(animation) is not null) continue;
            var view = animationViewTemplate.Copy(Background);
            view.Owner.Name = $"SpineAnimationView_{index}";
            view.Owner.AnchoredPosition = ContainerSize / 2 - Background.AnchoredPosition;
            view.Owner.Scale = new Vector2(GetUniformScaleFactor(Background) * SpineScaleCorrection);
            view.Owner.SiblingIndex = 0;
            view.Initialize(animation);
            AddAnimation(view);
        }
    }

    void CreateTouchAreaForSpineAnimation(PageSpineAnimation animation)
    {
        if (animation.Element is not { } element || ViewOf(animation) is not { } view) return;
        foreach (var area in RenderElement(element).Cast<AnimationSpineTouchAreaView>()) area.SetSpineAnimationView(view);
    }

    SpineAnimationView? ViewOf(PageSpineAnimation animation) =>
        Animations.FirstOrDefault(view => view.AnimationData!.SkeletonDataAsset == animation.SkeletonDataAsset);
}

public sealed class AnimationSpineTextBlockView : IndexedTextBlockView
{
    /// <summary>A block that is only heard leaves no empty card on the page.</summary>
    public override void Show()
    {
        if (WordData is { Text.Length: > 0 }) base.Show();
        else Hide();
    }
}

public sealed class AnimationSpineTouchAreaView : TouchAreaView
{
    /// <summary>It belongs to an animation.</summary>
    public bool IsHintTouchArea => Animation is not null;

    public void SetSpineAnimationView(SpineAnimationView view) => Animation = view;
}
