namespace Pivran.Game.CactusJumble;

/// <summary>Covers the screen while the row is changed.</summary>
public sealed class MaskCtrl : Component
{
    const float TIME_FADE_OUT = 0.5f;

    [Scene] Image imgMask;

    public Tween FadeInMask() => Fade(from: 0, to: 1);

    public Tween FadeOutMask() => Fade(from: 1, to: 0).OnComplete(() => Owner.SetActive(false));

    Tween Fade(float from, float to)
    {
        Owner.SetActive(true);
        return imgMask.FadeTo(to, TIME_FADE_OUT).From(from).Eased(Ease.Linear);
    }
}
