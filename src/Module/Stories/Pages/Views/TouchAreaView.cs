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
    public PageAnimationView? Animation { get; set; }

    /// <summary>Lays the area over its part of the background. False if it has no shape that could be tapped.</summary>
    public bool Place(TouchArea area, float scale)
    {
        if (Owner.Get<PolygonShape>() is not { } shape) return false;

        // The rectangle follows a polygon too, since the star stands in its middle.
        var box = area.TouchVertices is { Count: > 0 } vertices
            ? Rect.Between(vertices.Aggregate(Vector2.Min), vertices.Aggregate(Vector2.Max))
            : area.BoundingBox;
        Owner.AnchoredPosition = box.Min * scale;
        Owner.Size = box.Size * scale;

        var outline = area.TouchVertices is { Count: > 0 }
            ? area.TouchVertices
            : [box.Min, new(box.Right, box.Bottom), box.Max, new(box.Left, box.Top)];
        shape.Points = [.. outline.Select(point => (point - box.Min) * scale)];
        shape.Enabled = true;
        return true;
    }

    public void Initialize(PageElement element, IBookModeController? controller, bool isHint, Action<TouchAreaView>? onClicked)
    {
        elementData = element;
        modeController = controller;
        onClickedCallback = onClicked;
        if (!isHint) return;

        hintEffect = hintEffectTemplate.Copy(hintContainer);
        hintEffect.Owner.Name = "HintEffect";
        var fit = hintContainer.Size / hintEffect.Owner.Size;
        hintEffect.Owner.Scale = new Vector2(Math.Max(minHintScale, Math.Min(fit.X, fit.Y)));
        HideHintEffect();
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
}
