namespace Pivran.Tools.Widgets;

/// <summary>Fills, nine slices and masks, all worked by one slider.</summary>
public sealed class PicturesWidgetScene : WidgetScene
{
    [Scene] Slider amount;
    [Scene] List<Image> filled;
    [Scene] Image pattern;
    [Scene] SceneObject sign, fish, beam;

    protected override void OnStart()
    {
        amount.ValueChanged += Show;
        Show(amount.Value);
    }

    void Show(float share)
    {
        foreach (var image in filled) image.FillAmount = share;
        pattern.Offset = new(-share, 0);
        sign.Width = float.Lerp(150, sign.Parent!.Width, share);
        fish.AnchorMin = fish.AnchorMax = beam.AnchorMin = beam.AnchorMax = new(share, 0.5f);
    }
}
