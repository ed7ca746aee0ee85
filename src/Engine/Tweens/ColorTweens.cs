namespace Pivran.Engine;

/// <summary>Tweens of looks. Their target is the graphic or group, not its object.</summary>
public static class ColorTweens
{
    public static ValueTween<Color> ColorTo(this Graphic graphic, Color to, float seconds) =>
        new(graphic, () => graphic.Color, value => graphic.Color = value, to, seconds);

    public static ValueTween<float> FadeTo(this Graphic graphic, float alpha, float seconds) =>
        new(graphic, () => graphic.Alpha, value => graphic.Alpha = value, alpha, seconds);

    public static ValueTween<float> FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        new(group, () => group.Alpha, value => group.Alpha = value, alpha, seconds);
}
