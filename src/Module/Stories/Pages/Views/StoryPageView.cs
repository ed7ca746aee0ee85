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
    IBookModeController? modeController;

    public TPage? PageData { get; private set; }

    /// <summary>Fixed when the first page is shown.</summary>
    public Vector2 ContainerSize { get; private set; }

    public Sprite? BackgroundSprite => backgroundImage.Sprite;
    public Vector2 BackgroundPosition => PageData?.BackgroundPosition ?? Vector2.Zero;

    [Scene] protected SceneObject TextContainer { get; set; }

    protected IReadOnlyList<TextBlockView> TextBlockInstances => textBlockInstances;

    /// <summary>The name of the objects that show the page's plain pictures.</summary>
    protected abstract string PictureName { get; }

    /// <summary>What design units are multiplied by inside a rectangle that is as high as the page.</summary>
    public static float GetUniformScaleFactor(SceneObject rectangle) => rectangle.Height / OriginalDesignResolution.Y;

    public virtual void Initialize(TPage? data, IBookModeController controller)
    {
        PageData = data;
        modeController = controller;
        RewindNarration();
        ClearPage();

        var scale = MeasureScale();
        if (ContainerSize == Vector2.Zero) ContainerSize = scale * TextContainer.Size;
        backgroundContainer.Size = TextContainer.Size = ContainerSize;

        RenderBackground(data);
        if (data is null) return;

        // The pictures come before the touch areas, or they would cover the stars.
        foreach (var picture in PicturesOf(data)) RenderPicture(picture);
        foreach (var element in data.Elements) RenderElement(element);
        textBlockInstances.AddRange(RenderText(data, GetUniformScaleFactor(TextContainer)));
        ShowTextBlock(0);
    }

    public virtual void Cleanup()
    {
        StopNarration();
        ClearHintEffects();
    }

    /// <summary>Lets a tapped word jump: in the block on screen if that has it, else in the first that does.</summary>
    public void AnimateWordInText(IPageWord word) => textBlockInstances.OrderByDescending(block => block == CurrentBlock)
        .FirstOrDefault(block => block.WordData?.Text.Contains(word.Text) == true)?.AnimateWord(word);

    /// <summary>How many of the view's units one design unit takes.</summary>
    protected virtual float MeasureScale() => GetUniformScaleFactor(Owner);

    protected abstract IEnumerable<PageImage> PicturesOf(TPage page);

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

    void ClearPage()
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

    void RenderPicture(PageImage picture)
    {
        var scale = GetUniformScaleFactor(backgroundImage.Owner);
        var thing = new SceneObject(PictureName, backgroundImage.Owner)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.Zero,
            AnchoredPosition = picture.ImageRect.Min * scale,
            Size = picture.ImageRect.Size * scale,
        };
        thing.Add(new Image { Sprite = picture.ImageSprite, Enabled = picture.ImageSprite is not null });
        content.Add(thing);
    }

    void RenderElement(PageElement element)
    {
        var text = element.WordData?.Text ?? "";
        foreach (var area in element.TouchAreas)
        {
            var view = touchAreaTemplate.Copy(backgroundImage.Owner);
            view.Owner.Name = $"TouchArea_{text}";
            content.Add(view.Owner);
            if (!view.Place(area, GetUniformScaleFactor(backgroundImage.Owner))) continue;

            var isHint = area.IsStarHint && processedHintWords.Add(text);
            view.Initialize(element, modeController, isHint, isHint ? OnHintAreaClicked : null);
            if (isHint) hintAreaInstances.Add(view);
        }
    }
}
