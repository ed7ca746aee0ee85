namespace Pivran.Manager.Story.Shared;

/// <summary>
/// Shows a page of a picture book on a recycled shell: background, pictures, touch areas with their stars, and the text
/// blocks, which it narrates one at a time.
/// </summary>
public abstract partial class StoryPageView<TPage> : Component, IPageView<TPage> where TPage : StoryPage
{
    public static readonly Vector2 OriginalDesignResolution = new(1700, 768);

    [Scene] Image backgroundImage;
    [Scene] SceneObject backgroundContainer;
    [Scene] TouchAreaView touchAreaTemplate;

    readonly List<SceneObject> content = [];
    readonly List<TextBlockView> textBlockInstances = [];

    public TPage? PageData { get; private set; }

    /// <summary>Fixed when the first page is shown.</summary>
    public Vector2 ContainerSize { get; private set; }

    public Sprite? BackgroundSprite => backgroundImage.Sprite;
    public Vector2 BackgroundPosition => PictureCentre(PageData?.BackgroundPosition);

    [Scene] protected internal SceneObject TextContainer { get; set; }

    protected IBookModeController? ModeController { get; private set; }

    /// <summary>The parent of all that lies in the picture.</summary>
    protected internal SceneObject Background => backgroundImage.Owner;

    protected IReadOnlyList<TextBlockView> TextBlockInstances => textBlockInstances;

    /// <summary>The name of the objects that show the page's plain pictures.</summary>
    protected abstract string PictureName { get; }

    /// <summary>What design units are multiplied by inside a rectangle that is as high as the page.</summary>
    public static float GetUniformScaleFactor(SceneObject rectangle) => rectangle.Height / OriginalDesignResolution.Y;

    /// <summary>Where the middle of a page's picture lies: in that of the page, if its file names no place.</summary>
    public static Vector2 PictureCentre(Vector2? place) =>
        place is { } named && named != Vector2.Zero ? named : OriginalDesignResolution / 2;

    public virtual void Initialize(TPage? data, IBookModeController controller)
    {
        PageData = data;
        ModeController = controller;
        RewindNarration();
        ClearInstances();
        SetContainerSize();
        RenderBackground(data);
        if (data is null) return;

        // The pictures come before the touch areas, or they would cover the stars.
        RenderImages(data);
        RenderElements(data);
        RenderAnimationTouchAreas();
        textBlockInstances.AddRange(RenderText(data, GetUniformScaleFactor(TextContainer)));
        ShowUnreadText();
    }

    public virtual void Cleanup()
    {
        StopNarration();
        ClearHintEffects();
    }

    /// <summary>Lets a tapped word jump: in the block on screen if that has it, else in the first that does.</summary>
    public virtual void AnimateWordInText(IPageWord word)
    {
        foreach (var block in textBlockInstances.OrderByDescending(block => block == CurrentBlock))
        {
            if (block.AnimateWord(word)) return;
        }
    }

    /// <summary>How many of the view's units one design unit takes.</summary>
    protected virtual float MeasureScale() => GetUniformScaleFactor(Owner);

    protected abstract IEnumerable<PageImage> PicturesOf(TPage page);

    protected virtual void RenderImages(TPage page)
    {
        foreach (var picture in PicturesOf(page)) RenderPicture(picture);
    }

    /// <summary>After those of the plain things, which have the first claim to a word's star.</summary>
    protected virtual void RenderAnimationTouchAreas() { }

    /// <summary>Makes a view for each text block, with <see cref="CreateTextBlock"/>.</summary>
    protected abstract IEnumerable<TextBlockView> RenderText(TPage page, float scale);

    protected TView CreateTextBlock<TView>(TView template, TextBlock block, float scale) where TView : TextBlockView
    {
        var view = template.Copy(TextContainer);
        view.Owner.Name = "TextBlock";
        view.Owner.AnchoredPosition = block.BoundingBox.Min * scale;
        view.Owner.Size = block.BoundingBox.Size * scale;
        content.Add(view.Owner);
        return view;
    }

    /// <summary>The object is destroyed when another page is shown.</summary>
    protected void Own(SceneObject thing) => content.Add(thing);

    protected SceneObject RenderPicture(PageImage picture)
    {
        var scale = GetUniformScaleFactor(Background);
        var thing = new SceneObject(PictureName, Background)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.Zero,
            AnchoredPosition = picture.ImageRect.Min * scale,
            Size = picture.ImageRect.Size * scale,
        };
        thing.Add(new Image { Sprite = picture.ImageSprite, Enabled = picture.ImageSprite is not null });
        content.Add(thing);
        return thing;
    }

    protected List<TouchAreaView> RenderElement(PageElement element)
    {
        var text = element.WordData?.Text ?? "";
        List<TouchAreaView> views = [];
        foreach (var area in element.TouchAreas)
        {
            var view = touchAreaTemplate.Copy(Background);
            view.Owner.Name = $"TouchArea_{text}";
            content.Add(view.Owner);
            if (!view.Place(area, GetUniformScaleFactor(Background))) continue;

            var isHint = area.IsStarHint && processedHintWords.Add(text);
            view.Initialize(element, ModeController, isHint, isHint ? OnHintAreaClicked : null);
            if (isHint) hintAreaInstances.Add(view);
            views.Add(view);
        }

        return views;
    }

    void SetContainerSize()
    {
        var scale = MeasureScale();
        if (ContainerSize == Vector2.Zero) ContainerSize = scale * TextContainer.Size;
        backgroundContainer.Size = TextContainer.Size = ContainerSize;
    }

    void RenderElements(TPage page)
    {
        foreach (var element in page.Elements) RenderElement(element);
    }

    void ClearInstances()
    {
        ClearHintEffects();
        hintAreaInstances.Clear();
        processedHintWords.Clear();
        textBlockInstances.Clear();
        content.ForEach(thing => thing.Destroy());
        content.Clear();
    }

    /// <summary>Without a picture the background still has the page's size, since the rest is placed on it.</summary>
    void RenderBackground(TPage? page)
    {
        var sprite = backgroundImage.Sprite = page?.BackgroundImageSprite;
        backgroundImage.Enabled = sprite is not null;
        var (size, centre) = sprite is { Size.Y: > 0 }
            ? (sprite.Size, BackgroundPosition)
            : (OriginalDesignResolution, OriginalDesignResolution / 2);
        backgroundImage.Owner.Size = size * backgroundContainer.Height / size.Y;
        backgroundImage.Owner.AnchoredPosition = centre * GetUniformScaleFactor(backgroundContainer);
    }
}
