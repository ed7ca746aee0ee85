/*
 * Stores four edge widths and reads them from text holding one, two or four numbers; any other
 * count throws.
 */
namespace Pivran.Engine;

/// <summary>Room kept free inside the four edges of a rectangle.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Insets(float all) : this(all, all, all, all) { }

    /// <summary>
    /// Two numbers put the sides first: 10 and 4 give 10 left and right.
    /// </summary>
    public static Insets Parse(string text) => SceneValues.Numbers(text) switch
    {
        [var all] => new(all),
        [var sides, var ends] => new(sides, ends, sides, ends),
        [var left, var top, var right, var bottom] => new(left, top, right, bottom),
        _ => throw new FormatException("Expected one number, two (sides, top and bottom) or four (left top right bottom)."),
    };
}
