using System.Text.RegularExpressions;

namespace Pivran.Manager.StoryTool;

/// <summary>Measures how far drawn text sticks out of a rectangle, in units of the canvas.</summary>
public static partial class TextBoundsUtilities
{
    public static Rect GetWorldRect(SceneObject thing) => InCanvasUnits(thing.WorldBounds);

    /// <summary>False when the label shows no glyph.</summary>
    public static bool TryGetGlyphWorldRect(Text? label, out Rect glyphs)
    {
        glyphs = default;
        if (label?.Characters.Where(character => character.IsVisible).ToList() is not [_, ..] visible)
            return false;

        glyphs = InCanvasUnits(TextCharacters.Span(visible).Transformed(label.Owner.LocalToWorld));
        return true;
    }

    /// <summary>The sides joined by commas; <paramref name="offset"/> is the overshoot on the first of them.</summary>
    public static string GetOutsideSides(Rect test, Rect container, float epsilon, out int offset)
    {
        (string Name, float Overshoot)[] sides =
        [
            ("Left", container.Left - test.Left), ("Right", test.Right - container.Right),
            ("Bottom", container.Bottom - test.Bottom), ("Top", test.Top - container.Top),
        ];
        var outside = Array.FindAll(sides, side => side.Overshoot > epsilon);
        offset = (int)MathF.Round(outside.FirstOrDefault().Overshoot);
        return string.Join(',', outside.Select(side => side.Name));
    }

    /// <summary>A text such as "story_page 3" only marks a page and is never read.</summary>
    public static bool IsPlaceHolderText(string? text) => PagePlaceholder().IsMatch(text ?? "");

    static Rect InCanvasUnits(Rect world) => new(world.Min * Screen.UnitsPerWorldUnit, world.Size * Screen.UnitsPerWorldUnit);

    [GeneratedRegex(@"_page\s*\d+$")]
    private static partial Regex PagePlaceholder();
}
