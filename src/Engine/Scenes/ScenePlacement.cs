/*
 * Collects the placement attributes of one object while the scene is walked and writes them to the
 * object at the end. SceneBuilder calls Take in the order in which elements override each other,
 * then Apply. Take keeps the newest attribute of each name and drops older ones that contradict
 * it. Apply sets a default size first and then works in a fixed order, however the attributes were
 * written.
 */
using System.Xml.Linq;

namespace Pivran.Engine;

/// <summary>The attributes that place one object, gathered from its own element and from those that override it.</summary>
sealed class ScenePlacement(SceneObject target)
{
    /// <summary>
    /// SceneBuilder takes these names away from the fields, so each needs its With in Apply, or it
    /// would have no effect.
    /// </summary>
    public static readonly string[] Names =
        ["at", "size", "stretch", "anchor", "pivot", "scale", "rotation", "yaw", "depth", "active", "tag", "layer"];

    static readonly Vector2 PlainSize = new(100);

    /// <summary>
    /// Fractions of a rectangle, counted from its left and bottom edges.
    /// </summary>
    static readonly Dictionary<string, Vector2> Spots = new()
    {
        ["top-left"] = new(0, 1), ["top"] = new(0.5f, 1), ["top-right"] = new(1, 1),
        ["left"] = new(0, 0.5f), ["center"] = new(0.5f, 0.5f), ["right"] = new(1, 0.5f),
        ["bottom-left"] = new(0, 0), ["bottom"] = new(0.5f, 0), ["bottom-right"] = new(1, 0),
    };

    readonly Dictionary<string, XAttribute> given = [];

    /// <summary>Added to the place: each repetition of an element lies one step further.</summary>
    public Vector2 Shift { get; set; }

    public void Take(string name, XAttribute attribute)
    {
        // A size on an Include drops the "stretch" of the included root, and the reverse.
        // Attributes of the same element do not drop each other, so their written order does not
        // matter.
        string[] replaced = name switch { "stretch" => ["at", "size", "anchor"], "size" or "anchor" => ["stretch"], _ => [] };
        foreach (var older in replaced)
            if (given.GetValueOrDefault(older)?.Parent != attribute.Parent)
                given.Remove(older);
        given[name] = attribute;
    }

    /// <summary>Comes after the fields are filled, since a picture gives its size.</summary>
    public void Apply()
    {
        var picture = target.Get<Image>()?.Sprite?.Size;
        target.SizeDelta = picture ?? PlainSize;
        if (picture == null && Shift == default && !given.Keys.Any(name => name is "at" or "size" or "anchor" or "pivot"))
            target.Stretch();

        // Anchors come before the size, which reads them and changes only the axes with "*".
        // "stretch" follows both, and Shift is added after "at" has set the position.
        With("pivot", text => target.Pivot = Spot(text));
        With("anchor", SetAnchors);
        With("size", text => SetSize(text, picture));
        With("stretch", SetMargins);
        With("at", text => target.AnchoredPosition = SceneValues.Point(text));
        target.AnchoredPosition += Shift;
        With("scale", text => target.Scale = SceneValues.Point(text));
        With("rotation", text => target.Rotation = SceneValues.Number(text));
        With("yaw", text => target.Yaw = SceneValues.Number(text));
        With("depth", text => target.Depth = SceneValues.Number(text));
        With("active", text => target.SetActive(bool.Parse(text)));
        With("tag", text => target.Tag = text);
        With("layer", text => target.Layer = int.Parse(text));
    }

    void With(string name, Action<string> apply)
    {
        // A name that was not given leaves the value as the steps before set it.
        if (given.TryGetValue(name, out var attribute))
            attribute.Blame(() => apply(attribute.Value));
    }

    static Vector2 Spot(string text) => Spots.TryGetValue(text, out var spot) ? spot
        : text.Any(char.IsLetter) ? throw new FormatException($"That is no place.{Spelling.Suggest(text, Spots.Keys)}")
        : SceneValues.Point(text);

    void SetAnchors(string text)
    {
        // Four numbers spread the anchors: 0, 0, 0.5 and 1 cover the parent's left half. Anything
        // else puts both anchors on one spot.
        if (text.Any(char.IsLetter) || SceneValues.Numbers(text) is not [var left, var bottom, var right, var top])
            target.AnchorMin = target.AnchorMax = Spot(text);
        else
        {
            target.AnchorMin = new(left, bottom);
            target.AnchorMax = new(right, top);
            target.SizeDelta = Vector2.Zero;
        }
    }

    /// <summary>
    /// Each side is a number, "*" for the parent's (or "*-40" for 40 less), or "auto" for the picture's proportions.
    /// </summary>
    void SetSize(string text, Vector2? picture)
    {
        string[] sides = text.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
        {
            [var both] => [both, both],
            [var width, var height] => [width, height],
            _ => throw new FormatException("Expected a width and a height, or one for both."),
        };
        var min = target.AnchorMin;
        var max = target.AnchorMax;
        var size = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            // "*-40" gives anchors 0 and 1 and a size of -40. For "auto 50" and a picture of 200
            // by 100, the width is 50 * 200 / 100 = 100, so the side beside "auto" must be a
            // number.
            if (sides[axis] is ['*', .. var beyond])
            {
                min[axis] = 0;
                max[axis] = 1;
                size[axis] = beyond == "" ? 0 : SceneValues.Number(beyond);
            }
            else if (sides[axis] != "auto")
                size[axis] = SceneValues.Number(sides[axis]);
            else if (picture is { } natural)
                size[axis] = SceneValues.Number(sides[1 - axis]) * natural[axis] / natural[1 - axis];
            else
                throw new MissingPartException("Only a picture has proportions of its own.");
        }
        // Written only when both sides are read, so a side that fails changes nothing.
        target.AnchorMin = min;
        target.AnchorMax = max;
        target.SizeDelta = size;
    }

    void SetMargins(string text)
    {
        // Margins count inwards: left 10, top 20, right 30 and bottom 40 give OffsetMin (10, 40)
        // and OffsetMax (-30, -20).
        var (left, top, right, bottom) = Insets.Parse(text);
        target.Stretch();
        (target.OffsetMin, target.OffsetMax) = (new(left, bottom), new(-right, -top));
    }
}
