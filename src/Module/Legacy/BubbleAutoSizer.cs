namespace Pivran.Support.Tooltips;

/// <summary>Fits a speech bubble to its title and its body text, whenever one of them changes.</summary>
public sealed class BubbleAutoSizer : Component
{
    /// <summary>The bubble; left out, it is this object.</summary>
    [Scene] SceneObject? rectTransform;

    [Scene] Text? titleText, contentText;
    [Scene] float maxBubbleWidth = 925;
    [Scene] float paddingTop = 25, paddingBottom = 25, paddingLeft = 25, paddingRight = 25;
    [Scene] float spacing = 10;

    public void Resize()
    {
        if (titleText == null || contentText == null)
            return;

        var sides = paddingLeft + paddingRight;
        var width = Math.Min(Math.Max(titleText.PreferredWidth, contentText.PreferredWidth) + sides, maxBubbleWidth);
        var innerWidth = width - sides;
        var titleHeight = titleText.PreferredSize(innerWidth).Y;
        var bodyHeight = contentText.PreferredSize(innerWidth).Y;
        var height = paddingTop + paddingBottom + titleHeight + bodyHeight + spacing;

        (rectTransform ?? Owner).Size = new(width, height);
        var top = height / 2 - paddingTop;
        Place(titleText.Owner, top, new(innerWidth, titleHeight));
        Place(contentText.Owner, top - titleHeight - spacing, new(innerWidth, bodyHeight));
    }

    protected override void OnEnable()
    {
        titleText?.Changed += Resize;
        contentText?.Changed += Resize;
        Resize();
    }

    protected override void OnDisable()
    {
        titleText?.Changed -= Resize;
        contentText?.Changed -= Resize;
    }

    static void Place(SceneObject text, float top, Vector2 size)
    {
        text.Size = size;
        text.AnchoredPosition = new(0, top - size.Y / 2);
    }
}
