public static class PVUIHelper
{
    /// <summary>
    /// The wobble of a wrong answer: five jumps around the item's place on shrinking radii, and back. Start it as a routine.
    /// The amplitude is in the parent's units, or in world units when the effect is not local; the scale has no effect.
    /// </summary>
    public static IEnumerator<Yield> PlayEffectMatchingWrongAnswer(
        SceneObject item, float scale = 1, float duration = 0.25f, float amplitude = 60,
        Action? callback = null, bool isRunEffectLocal = true)
    {
        var local = isRunEffectLocal ? amplitude : amplitude / (item.Parent?.WorldScale.X ?? 1);
        var wobble = item.Jolt(duration, local, decay: 0.1f);
        yield return Yield.Until(() => !wobble.IsActive);
        callback?.Invoke();
    }
}
