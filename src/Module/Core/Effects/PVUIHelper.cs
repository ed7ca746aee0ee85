public static class PVUIHelper
{
    static readonly int[] WobbleAngles = [123, 250, 42, 193, 302];

    /// <summary>
    /// The wobble of a wrong answer: five jumps around the item's place on shrinking radii, and back. Start it as a routine.
    /// The amplitude is in the parent's units, or in world units when the effect is not local; the scale has no effect.
    /// </summary>
    public static IEnumerator<Yield> PlayEffectMatchingWrongAnswer(
        SceneObject item, float scale = 1, float duration = 0.25f, float amplitude = 60,
        Action? callback = null, bool isRunEffectLocal = true)
    {
        var (home, centre) = (item.LocalPosition, isRunEffectLocal ? item.LocalPosition : item.Position);
        var beat = duration / (WobbleAngles.Length + 1);
        for (var step = 0; step < WobbleAngles.Length; step++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(WobbleAngles[step]));
            var target = centre + amplitude * (1 - 0.1f * step) * new Vector2(cos, sin);
            _ = isRunEffectLocal ? item.MoveLocalTo(target, beat) : item.MoveTo(target, beat);
            yield return Yield.Seconds(beat);
        }

        item.MoveLocalTo(home, beat);
        yield return Yield.Seconds(beat);
        callback?.Invoke();
    }
}
