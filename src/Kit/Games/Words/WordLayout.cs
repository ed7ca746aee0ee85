/// <summary>A word as it is written, punctuation included, and the room that it takes in a label, in world units.</summary>
public readonly record struct WordBox(string Word, int First, Rect Box);

/// <summary>Measures the words of a label, so that tiles and gaps lie where the sentence has them. It may be hidden.</summary>
public static class WordLayout
{
    /// <summary>What a word on a tile or a plate leaves free on each side, as a multiple of its font size.</summary>
    const float SideRoom = 0.25f;

    /// <summary>One box for each run of characters between spaces, in reading order.</summary>
    public static List<WordBox> WordBoxes(this Text label)
    {
        var boxes = new List<WordBox>();
        var first = 0;
        foreach (var word in label.PlainValue.Split(' ', '\n'))
        {
            if (word.Length > 0) boxes.Add(new WordBox(word, first, label.BoxOf(first, word.Length)));
            first += word.Length + 1;
        }

        return boxes;
    }

    /// <summary>The box around those characters of the label's plain value, in world units.</summary>
    public static Rect BoxOf(this Text label, int first, int length)
    {
        var boxes = label.Characters.Skip(first).Take(length).Select(character => character.Box);
        var around = boxes.Aggregate((all, box) => Rect.Between(Vector2.Min(all.Min, box.Min), Vector2.Max(all.Max, box.Max)));
        return around.Transformed(label.Owner.LocalToWorld);
    }

    /// <summary>
    /// Gives all labels one font size: the largest, up to a limit, at which each of them fits its box with some room beside it.
    /// </summary>
    /// <param name="least">A word that is too long for this size shrinks alone.</param>
    public static void ShareSmallestSize(this List<Text> labels, float largest, float least = 0)
    {
        Resize(largest, isAutomatic: true);
        var shared = labels.Min(label => label.FittedSize);
        Resize(Math.Max(shared, least), isAutomatic: shared < least);

        void Resize(float size, bool isAutomatic) => labels.ForEach(label =>
        {
            label.SideRoom = SideRoom;
            label.FontSize = size;
            label.AutoSize = isAutomatic;
        });
    }

    /// <summary>Lays a tile or a gap over a measured box. The margin is added on each side, in its parent's units.</summary>
    public static void Cover(this SceneObject tile, Rect box, Vector2 margin = default)
    {
        var parent = tile.Parent!;
        var local = Rect.Between(parent.ToLocal(box.Min) - margin, parent.ToLocal(box.Max) + margin);
        tile.Width = local.Width;
        tile.Height = local.Height;
        tile.LocalPosition = local.PointAt(tile.Pivot);
    }
}
