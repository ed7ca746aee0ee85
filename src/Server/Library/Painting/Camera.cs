namespace Pivran.Server;

/// <summary>
/// What a painting shows: the part of that width around a place, as large as the whole. With a width beyond the painting's own,
/// the pictures stand further away; the backdrop has nothing more to show and stays as it is.
/// </summary>
readonly record struct Camera(Vector2 Centre, float Width, Vector2 Whole)
{
    public float Zoom => Whole.X / Width;

    /// <summary>The corner of what the backdrop shows. It moves along as far as it reaches.</summary>
    public Vector2 BackdropCorner => Vector2.Clamp(Corner, Vector2.Zero, Vector2.Max(Vector2.Zero, Whole - View));

    public float BackdropZoom => Math.Max(1, Zoom);

    Vector2 View => Whole / Zoom;
    Vector2 Corner => Centre - View / 2;

    public static Camera OnAll(Vector2 painting) => new(painting / 2, painting.X, painting);

    public static Camera Read(Outline source, Vector2 painting) => source.Optional("camera")?.Try(Camera? (line) =>
    {
        var values = new Placing(line, Placing.Tokens(line).Prepend("camera"), ("camera", 3)).Numbers("camera")!;
        return values[2] > 0 ? new(new(values[0], values[1]), values[2], painting) : throw line.Mistake("A width must be above 0.");
    }) ?? OnAll(painting);

    /// <summary>Where a place of the scene, measured from its top left, is seen.</summary>
    public Vector2 See(Vector2 place) => (place - Corner) * Zoom;
}
