namespace Pivran.Game.FunQuizzesTwo;

/// <summary>Lets things stand on the ground, though some pictures leave much room below them.</summary>
static class Footing
{
    const int SampleSize = 64;
    const float Visible = 0.5f;

    /// <summary>How far the thing in the picture hovers over the lower edge of a square of that size.</summary>
    public static float HoverOf(Sprite? picture, float size)
    {
        if (picture?.Texture is not { } texture) return 0;
        var sample = texture.Scaled(SampleSize, SampleSize);
        var lowest = Array.FindIndex(sample.GetPixels(), pixel => pixel.A > Visible);
        sample.Destroy();

        var shownHeight = Math.Min(1, (float)texture.Height / texture.Width);
        var emptyRows = Math.Max(lowest, 0) / SampleSize;
        return size * ((1 - shownHeight) / 2 + shownHeight * emptyRows / SampleSize);
    }
}
