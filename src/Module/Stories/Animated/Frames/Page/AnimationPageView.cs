/*
 * Draws a page of a frame-animated story: its pictures, texts, touch areas and clips. For each
 * clip RenderAnimations copies the template under a parent of its own far out in the world, sets a
 * camera before it and adds a display that shows the camera's texture. RenderImages then sorts
 * displays and pictures together by z order. As the clips stand outside the page, hiding or
 * destroying the page does not reach them, so OnDisable, OnDestroy and Initialize hide or release
 * them through Animations.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationStory;

/// <summary>A page of a frame-animated story.</summary>
public sealed class AnimationPageView : AnimatedPageView<AnimationStoryPage, AnimationView>
{
    /// <summary>
    /// At a render height of EXAMPLE_IMAGE_HEIGHT, OrthographicSize returns its table value
    /// unchanged. On a screen of 1920 by 1080, a ratio of 1.78, that is 829, and a clip of half the
    /// height, 573, gets 414.5.
    /// </summary>
    const float FLIMO_PARENT_OFFSET = 5000, EXAMPLE_IMAGE_HEIGHT = 1146, UI_SCALING_FACTOR = 2.07343f;
    const int FALLBACK_RENDER_SIZE = 256;

    /// <summary>Clips are made for a page of this height. The reader's is lower, and they shrink with it.</summary>
    const float FullPageHeight = 1080;

    /// <summary>A damaged size must not take all memory.</summary>
    const float LongestTextureSide = 4096;

    /// <summary>In pixels of a clip's texture for each unit of the screen.</summary>
    const float LeastDensity = 0.5f, MostDensity = 1.34f;

    static readonly TaggedLog log = new("[AnimationPageView]");
    static readonly TaggedLog sizeLog = new("[ANIMATION_PAGE_VIEW]");

    [Scene] AnimationTextBlockView textBlockTemplate;
    [Scene] AnimationView animationViewTemplate;

    /// <summary>
    /// Null without a page, and also for an index outside the list, negative ones included.
    /// </summary>
    public TextBlock? CurrentTextBlockData => PageData?.TextBlocks.ElementAtOrDefault(CurrentTextBlockIndex);

    /// <summary>Half of the height that a clip's camera sees, in the clip's units.</summary>
    public static float OrthographicSize(float renderHeight, Vector2 screen) =>
        renderHeight / EXAMPLE_IMAGE_HEIGHT * (screen.X / screen.Y) switch
        {
            >= 2.1f => 1011,
            >= 2.05f => 959,
            >= 2 => 929,
            >= 1.7f => 829,
            >= 1.6f => 777,
            >= 1.4f => 669,
            _ => 617,
        };

    public void ShowAnimationImages() => ShowAnimations();

    public override void SetBundlePath(string bundlePath)
    {
        base.SetBundlePath(bundlePath);
        log.Info($"Set bundle path for FLIMO resources: {bundlePath}");
    }

    public override void Initialize(AnimationStoryPage? data, IBookModeController controller)
    {
        // Goes first, because the old clips are found only through Animations and the base is
        // about to take the new page's data.
        ReleaseClips();
        base.Initialize(data, controller);
    }

    protected override void OnDisable()
    {
        // Deactivates the clips' parents but keeps clips and textures, so they can be shown again
        // without being rendered anew.
        foreach (var display in Animations) display.SetShown(false);
    }

    protected override void OnDestroy() => ReleaseClips();

    protected override IEnumerable<PageImage> PicturesOf(AnimationStoryPage page) => page.PageImages;

    protected override void RenderImages(AnimationStoryPage page)
    {
        // The displays must be in Animations before the sorting below, which takes them from
        // there.
        RenderAnimations(page);
        ReorderVisualsByZOrder(page.PageImages.ConvertAll(picture => (RenderPicture(picture), picture.ZOrder)));
    }

    /// <summary>A clip's touch areas are measured from the bottom left of its content, not of the page.</summary>
    protected override void RenderAnimationTouchAreas()
    {
        foreach (var display in Animations)
        {
            if (display.AnimationData is not { Element: { } element } image) continue;
            foreach (var area in RenderElement(element).Cast<AnimationTouchAreaView>())
            {
                area.SetAnimationView(display);
                // The image's position is its centre, so half the content size leads to the bottom
                // left: position (300, 200) with content of 100 by 80 gives (250, 160), which is
                // then scaled to the background. It is added to the place the area already has, so
                // it may be applied only once.
                area.Owner.AnchoredPosition += (image.Position - image.ContentSize / 2) * GetUniformScaleFactor(Background);
            }
        }
    }

    /// <summary>
    /// An iterator: each view is made when the caller asks for it, in the order of the page's text
    /// blocks, and none are made if the result is not enumerated.
    /// </summary>
    protected override IEnumerable<TextBlockView> RenderText(AnimationStoryPage page, float scale)
    {
        foreach (var block in page.TextBlocks)
        {
            var view = CreateTextBlock(textBlockTemplate, block, scale);
            view.Initialize(block.WordData, page.FontSize * scale, page.NormalColor, page.HighlightColor);
            yield return view;
        }
    }

    void ReleaseClips()
    {
        foreach (var display in Animations) display.ReleaseClip();
    }

    void RenderAnimations(AnimationStoryPage page)
    {
        foreach (var image in page.PageAnimationImages)
        {
            // Skips an image of another type, or one whose animation object is missing or has no
            // FrameClip. The rest of the page is still drawn.
            if (image.Type != AnimationType.FLIMO || image.AnimationObject?.Get<FrameClip>() is not { } template) continue;
            var clip = InstantiateFlimoAnimation(template, CreateFlimoAnimationParent());
            var renderSize = ResolveAnimationRenderSize(image);
            AddAnimation(CreateDisplayImage(image, clip, renderSize));
        }
    }

    /// <summary>Pictures and clips in one order; at equal z the pictures lie beneath.</summary>
    void ReorderVisualsByZOrder(IEnumerable<(SceneObject Visual, int ZOrder)> pictures)
    {
        var displays = Animations.Select(display => (Visual: display.Owner, display.ZOrder));
        // Each visual goes in front of those moved before it, so the highest z ends on top.
        // OrderBy keeps equals in their order, which is why the pictures must come first in the
        // Concat.
        foreach (var each in pictures.Concat(displays).OrderBy(each => each.ZOrder)) each.Visual.MoveToFront();
    }

    FrameClip InstantiateFlimoAnimation(FrameClip template, SceneObject parent)
    {
        var clip = template.Copy(parent);
        clip.Owner.LocalPosition = Vector2.Zero;
        clip.Reload(GetResource);
        return clip;
    }

    AnimationView CreateDisplayImage(PageAnimationImage image, FrameClip clip, Vector2 renderSize)
    {
        var display = animationViewTemplate.Copy(Background);
        display.Owner.Name = $"AnimationView_{Animations.Count}";
        display.Owner.AnchoredPosition = image.Position * GetUniformScaleFactor(Background);
        // A render height of 500 on a background 540 high gives 500 * 2.07343 * 540 / 1080, about
        // 518 units.
        display.Owner.Size = renderSize * UI_SCALING_FACTOR * Background.Height / FullPageHeight;
        // The size must be set by now, since the texture's pixels are worked out from it.
        display.Initialize(image, clip, SetupCameraAndRenderTexture(clip, renderSize, display.Owner.Size));
        return display;
    }

    SceneObject CreateFlimoAnimationParent()
    {
        // The book hands out the number; under any other controller the count of this page's
        // displays takes its place.
        var number = (Book as AnimationStoryBookController)?.GetNextFlimoPageIndex() ?? Animations.Count;
        var parent = new SceneObject($"flimoParent_{number}");
        // Number 3 stands at (15000, 20000), so consecutive numbers lie 5000 units apart on each
        // axis.
        parent.Position = new Vector2(number, number + 1) * FLIMO_PARENT_OFFSET;
        // The clip stays inactive until its view's SetShown(true) activates this parent.
        parent.SetActive(false);
        return parent;
    }

    Vector2 ResolveAnimationRenderSize(PageAnimationImage image)
    {
        // Sides are rounded but kept to at least 1, so 0.3 by 40.6 becomes 1 by 41. A zero,
        // negative or NaN side fails the pattern and leads to the fallback of 256 by 256.
        if (image.ContentSize is { X: > 0, Y: > 0 }) return Vector2.Max(Vector2.One, Vector2.Round(image.ContentSize));

        sizeLog.Warning($"Không xác định được kích thước animation {Animations.Count}, "
            + $"dùng {FALLBACK_RENDER_SIZE}x{FALLBACK_RENDER_SIZE}");
        return new Vector2(FALLBACK_RENDER_SIZE);
    }

    /// <summary>
    /// The texture has the pixels that its display has in the window, up to a limit: at the render size the clip would be
    /// blurred, and every further pixel is drawn without the graphics card.
    /// </summary>
    static Camera SetupCameraAndRenderTexture(FrameClip clip, Vector2 renderSize, Vector2 displaySize)
    {
        var density = Math.Clamp(Screen.PixelsPerUnit, LeastDensity, MostDensity);
        // The longer side sets the limit for both, which keeps the proportions: 5000 by 2500 units
        // at density 1 gets a fit of 0.8192 and a texture of 4096 by 2048.
        var fit = MathF.Min(density, LongestTextureSide / MathF.Max(displaySize.X, displaySize.Y));
        var pixels = Vector2.Max(Vector2.One, Vector2.Round(displaySize * fit));
        // The frame extends right and down from the clip's origin, so the middle of a 200 by 100
        // frame is (100, -50).
        var middle = clip.FrameSize * new Vector2(0.5f, -0.5f);
        return new SceneObject("Camera", clip.Owner) { LocalPosition = middle }.Add(new Camera
        {
            Target = new RenderTexture((int)pixels.X, (int)pixels.Y, clip.Owner.Name),
            HalfHeight = OrthographicSize(renderSize.Y, Screen.Size),
        });
    }

    /// <summary>A picture that a clip names, from the story's bundle.</summary>
    byte[]? GetResource(string path)
    {
        var bundle = AssetBundleHelper.Instance.OpenedBundle(CurrentBundlePath);
        // The first name with bytes wins: for a/b these are a/b, Cache/a/b, Resources/Cache/a/b
        // and a/b.asset. If no bundle is open, all of them miss and the result is null.
        foreach (var name in new[] { path, $"Cache/{path}", $"Resources/Cache/{path}", $"{path}.asset" })
        {
            if (bundle?.ReadBytes(name) is not { } bytes) continue;
            log.Info($"Loaded FLIMO resource from bundle: {name}");
            return bytes;
        }

        log.Warning($"Could not load FLIMO resource from path: Resources/Cache/{path} or bundle. "
            + "FLIMO animation may not display correctly.");
        return null;
    }
}

public sealed class AnimationTextBlockView : IndexedTextBlockView;

public sealed class AnimationTouchAreaView : TouchAreaView
{
    public void SetAnimationView(AnimationView view) => Animation = view;
}
