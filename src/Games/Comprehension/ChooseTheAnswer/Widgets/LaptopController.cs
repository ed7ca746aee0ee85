namespace Pivran.Game.MultipleChoiceQuestion;

/// <summary>The laptop that shows the turn's picture. It leaves the desk to the friends while they cheer.</summary>
public sealed class LaptopController : Component
{
    static readonly Color COLOR_WHITE_NO_ALPHA = Color.White.WithAlpha(0);

    [Scene] CanvasGroup objectLaptop;
    [Scene] Image image;

    public void SetImage(Sprite sprite)
    {
        image.Sprite = sprite;
        image.Color = COLOR_WHITE_NO_ALPHA;
    }

    public void FadeIn(float duration)
    {
        Owner.SetActive(true);
        objectLaptop.FadeTo(1, duration);
        image.FadeTo(1, duration);
    }

    public void FadeOut(float duration) => objectLaptop.FadeTo(0, duration).OnComplete(() => Owner.SetActive(false));
}
