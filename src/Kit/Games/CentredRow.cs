/// <summary>Things side by side around their parent's middle, without a layout that would hold them there.</summary>
public static class CentredRow
{
    /// <summary>The local place of one among that many things whose middles are a step apart.</summary>
    public static Vector2 Place(int index, int count, float step) => new((index - (count - 1) / 2f) * step, 0);

    /// <summary>The x of the middle of each.</summary>
    public static float[] Places(IReadOnlyList<float> widths, float gap = 0)
    {
        var left = -(widths.Sum() + gap * (widths.Count - 1)) / 2;
        return [.. widths.Select((width, index) => left + widths.Take(index).Sum() + gap * index + width / 2)];
    }

    /// <summary>Places them by their own widths, at the heights that they have.</summary>
    public static void Arrange(IReadOnlyList<Component> things, float gap)
    {
        foreach (var (thing, x) in things.Zip(Places([.. things.Select(thing => thing.Owner.Width)], gap)))
            thing.Owner.AnchoredPosition = thing.Owner.AnchoredPosition with { X = x };
    }

    /// <summary>That many copies of a hidden template, shown in a row in its parent.</summary>
    public static List<T> Of<T>(T template, int count, float gap) where T : Component
    {
        var copies = Enumerable.Range(0, count).Select(_ => template.Copy(template.Owner.Parent)).ToList();
        Arrange(copies, gap);
        copies.ForEach(copy => copy.Owner.SetActive(true));
        return copies;
    }

    /// <summary>Destroys the objects of a row and empties its list.</summary>
    public static void DestroyAll<T>(this List<T> row) where T : Component
    {
        row.ForEach(thing => thing.Owner.Destroy());
        row.Clear();
    }
}
