namespace Pivran.Manager.Story.Shared;

/// <summary>An unseen area over a thing in the picture. It reports taps, and may have a star that asks for one.</summary>
public abstract class TouchAreaView : Component, IClickablePageElement
{
    const string HINT_BLINK_ANIMATION_NAME = "Blink", HINT_END_ANIMATION_NAME = "End";

    [Scene] SceneObject hintContainer;
    [Scene] SkeletonGraphic hintEffectTemplate;
    [Scene] float minHintScale = 0.2f;

    PageElement elementData;
    IBookModeController? modeController;
    SkeletonGraphic? hintEffect;
    Action<TouchAreaView>? onClickedCallback;

    public PageElement Element => elementData;
    public int ZOrder => elementData.ZOrder;
    public int StarOrder => elementData.StarOrder;

    /// <summary>Its star blinks.</summary>
    public bool IsHintActive => hintEffect is { Owner.ActiveInHierarchy: true };

    /// <summary>What a tap plays once the word has been said.</summary>
    protected PageAnimationView? Animation { get; set; }

    /// <summary>Lays the area over its part of the background. False if it has no shape that could be tapped.</summary>
    public bool Place(TouchArea area, float scale)
    {
        if (Owner.Get<PolygonShape>() is not { } shape) return false;

        var box = area.BoundingBox;
        ApplyPolygonToTouchArea(shape, scale, area.TouchVertices is [_, ..] vertices
            ? vertices
            : [box.Min, new(box.Right, box.Bottom), box.Max, new(box.Left, box.Top)]);
        shape.Enabled = true;
        return true;
    }

    public void Initialize(PageElement element, IBookModeController? controller, bool isHint, Action<TouchAreaView>? onClicked)
    {
        elementData = element;
        modeController = controller;
        onClickedCallback = onClicked;
        if (isHint) InitializeHintEffect();
    }

    public void ShowHintEffect()
    {
        hintEffect?.Owner.SetActive(true);
        hintEffect?.Play(HINT_BLINK_ANIMATION_NAME, loop: true);
    }

    public void HideHintEffect()
    {
        hintEffect?.Owner.SetActive(false);
        hintEffect?.Play(HINT_END_ANIMATION_NAME);
    }

    public virtual void TriggerClick(Vector2 position)
    {
        Log.Info($"<color=green>TouchArea '{elementData.WordData?.Text}' was clicked!</color>");
        HideHintEffect();
        onClickedCallback?.Invoke(this);
        modeController?.OnPageElementClicked(elementData, position);
        Animation?.PlayAnimationWithDelay(elementData.WordData?.MainAudio?.Length ?? 0);
    }

    /// <summary>The rectangle follows the polygon, since the star stands in its middle.</summary>
    void ApplyPolygonToTouchArea(PolygonShape shape, float scale, IReadOnlyList<Vector2> vertices)
    {
        var box = Rect.Between(vertices.Aggregate(Vector2.Min), vertices.Aggregate(Vector2.Max));
        Owner.AnchoredPosition = box.Min * scale;
        Owner.Size = box.Size * scale;
        shape.Points = [.. vertices.Select(point => (point - box.Min) * scale)];
    }

    void InitializeHintEffect()
    {
        hintEffect = hintEffectTemplate.Copy(hintContainer);
        hintEffect.Owner.Name = "HintEffect";
        var fit = hintContainer.Size / hintEffect.Owner.Size;
        hintEffect.Owner.Scale = new Vector2(Math.Max(minHintScale, Math.Min(fit.X, fit.Y)));
        HideHintEffect();
    }
}
