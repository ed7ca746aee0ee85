namespace Pivran.Game.ShadowMatching;

/// <summary>A centred row, in which few slots are larger than many.</summary>
static class SlotRow
{
    const float Largest = 1.25f;

    /// <summary>Shows the first <paramref name="count"/> slots and hides the others.</summary>
    /// <param name="step">From one slot to the next when all are shown.</param>
    public static void Show(IReadOnlyList<SceneObject> slots, int count, float step)
    {
        var scale = Math.Min(Largest, (float)slots.Count / count);
        foreach (var (index, slot) in slots.Index())
        {
            slot.SetActive(index < count);
            slot.LocalPosition = CentredRow.Place(index, count, scale * step);
            slot.Scale = new(scale);
        }
    }
}
