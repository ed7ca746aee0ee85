namespace Pivran.Engine;

/// <summary>One 16-bit character of a laid-out text, in the object's local units.</summary>
public sealed class TextCharacter
{
    internal TextCharacter() { }

    public char Value { get; internal init; }

    /// <summary>False for spaces and line breaks. A character whose colour is clear still counts as visible.</summary>
    public bool IsVisible { get; internal init; }

    public int Line { get; internal init; }
    public float Baseline { get; internal init; }

    /// <summary>
    /// As wide as the character's step, and as high for every letter of one size. A mark shares its letter's box.
    /// </summary>
    public Rect Box { get; internal init; }

    /// <summary>
    /// Bottom left, top left, top right, bottom right. Write them, then call <see cref="Text.PushCharacters"/>.
    /// </summary>
    public Vector2[] Corners { get; } = new Vector2[4];

    /// <summary>One for each corner; the text's own alpha applies on top of them.</summary>
    public Color[] Colors { get; } = new Color[4];

    public void SetColor(Color color) => Array.Fill(Colors, color);

    /// <summary>Puts the corners that far from where the layout had them.</summary>
    public void SetOffset(Vector2 offset)
    {
        var box = Box with { Min = Box.Min + offset };
        (Corners[0], Corners[1], Corners[2], Corners[3]) = (box.Min, new(box.Left, box.Top), box.Max, new(box.Right, box.Bottom));
    }
}

/// <summary>A line's first and last character, both included; the box leaves out the spaces at its end.</summary>
public readonly record struct TextLine(int First, int Last, float Baseline, Rect Box);

/// <summary>A word's first and last character, both included.</summary>
public readonly record struct TextWord(string Value, int First, int Last);

public enum TextAlign
{
    TopLeft, Top, TopRight,
    Left, Center, Right,
    BottomLeft, Bottom, BottomRight,
    BaselineLeft, Baseline, BaselineRight,
}
