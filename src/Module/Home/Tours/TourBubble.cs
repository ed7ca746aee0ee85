namespace Pivran.Support.Tooltips;

/// <summary>A speech bubble whose object is the tip of its tail. It says its line aloud when it appears.</summary>
public sealed class TourBubble : Component
{
    const float Margin = 24;

    [Scene] SceneObject paper;

    Vector2 paperHome;

    /// <summary>Slides the paper sideways, under a tail that stays where it points.</summary>
    public void KeepOnScreen()
    {
        var screen = Owner.Parent!.Rect.Grown(-Margin);
        var left = Owner.LocalPosition.X + paperHome.X + paper.Rect.Left;
        var shift = Math.Clamp(left, screen.Left, screen.Right - paper.Width) - left;
        paper.AnchoredPosition = paperHome + new Vector2(shift, 0);
    }

    protected override void OnWake() => paperHome = paper.AnchoredPosition;
}
