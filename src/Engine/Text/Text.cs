namespace Pivran.Engine;

/// <summary>
/// Letters in the object's rectangle. Whatever is read from it is laid out first if need be, also on a hidden object.
/// </summary>
public sealed partial class Text : Graphic, IMeasurable
{
    ShapedText? shaped;
    (string Value, bool Tags, bool Bold) shapedFrom;
    TextLayout? layout;
    Color coloredWith;
    bool edited, announcing;

    public Text() => Color = Color.FromBytes(0x3B, 0x33, 0x58);

    /// <summary>The value was set to another one.</summary>
    public event Action? Changed;

    /// <summary>The characters are fresh: the moment to give them colours or corners of one's own again.</summary>
    public event Action? LaidOut;

    /// <summary>Setting it, even to what it is, drops what was pushed.</summary>
    [Scene]
    public string Value
    {
        get;
        set
        {
            var old = field;
            field = value ?? "";
            if (edited) layout = null;
            if (field == old) return;
            Layout.MarkDirty(Owner);
            Log.Guard(Changed);
        }
    } = "";

    /// <summary>With <see cref="AutoSize"/> it is the largest size; read what was taken from <see cref="FittedSize"/>.</summary>
    [Scene] public float FontSize { get; set => Remeasure(ref field, value); } = 48;

    /// <summary>Shrinks the letters, down to <see cref="MinFontSize"/>, until they fit the rectangle with no word cut.</summary>
    [Scene] public bool AutoSize { get; set; }

    [Scene] public float MinFontSize { get; set; } = 18;
    [Scene] public bool Bold { get; set => Remeasure(ref field, value); }
    [Scene] public TextAlign Align { get; set; } = TextAlign.Center;

    /// <summary>A text in a rectangle without width never wraps.</summary>
    [Scene] public bool Wrap { get; set => Remeasure(ref field, value); } = true;

    /// <summary>Reads the tags color, size and b. Switch it off for what a user has typed.</summary>
    [Scene] public bool Tags { get; set => Remeasure(ref field, value); } = true;

    /// <summary>The step from line to line, as a multiple of the usual one.</summary>
    [Scene] public float LineSpacing { get; set => Remeasure(ref field, value); } = 1;

    /// <summary>Room kept free at the left, top, right and bottom.</summary>
    [Scene] public Vector4 Margins { get; set => Remeasure(ref field, value); }

    /// <summary>Room kept free on both sides, as a multiple of the font size. A word on a plate needs some.</summary>
    [Scene] public float SideRoom { get; set => Remeasure(ref field, value); }

    /// <summary>How far the outline reaches beyond the letters, in units.</summary>
    [Scene] public float OutlineWidth { get; set; }

    [Scene] public Color OutlineColor { get; set; } = Color.White;

    /// <summary>The value without its tags: what the indexes of characters, words and lines count in.</summary>
    public string PlainValue => Shaped.Plain;

    /// <summary>One for each 16-bit character of <see cref="PlainValue"/>, whatever shaping has joined.</summary>
    public IReadOnlyList<TextCharacter> Characters => Current.Characters;

    public IReadOnlyList<TextLine> Lines => Current.Lines;
    public IReadOnlyList<TextWord> Words => Current.Words;
    public float FittedSize => Current.FontSize;

    /// <summary>The box around all lines, in local units.</summary>
    public Rect TextBounds => Current.Bounds;

    /// <summary>The width that needs no wrapping, margins included.</summary>
    public float PreferredWidth => PreferredSize().X;

    /// <summary>The height needed at the present width, margins included.</summary>
    public float PreferredHeight => PreferredSize(Owner.Width).Y;

    protected internal override Rect? Bounds =>
        Current is var now && edited ? null : now.Bounds.Grown(now.FontSize + OutlineWidth);

    Vector2 MarginSize => new(Margins.X + Margins.Z, Margins.Y + Margins.W);

    Color OpaqueColor => Color.WithAlpha(1);

    ShapedText Shaped
    {
        get
        {
            if (shaped is not null && shapedFrom == (Value, Tags, Bold)) return shaped;
            shapedFrom = (Value, Tags, Bold);
            return shaped = new ShapedText(Value, Tags, Bold);
        }
    }

    TextFrame Frame
    {
        get
        {
            var rect = Owner.Rect;
            var size = MathF.Max(FontSize, 0.01f);
            var area = new Rect(rect.Min + new Vector2(Margins.X, Margins.W), rect.Size - MarginSize);
            return new TextFrame(area, SideRoom, AutoSize ? MathF.Max(MinFontSize, 1) : size, size, Wrap, LineSpacing, Align);
        }
    }

    TextLayout Current
    {
        get
        {
            if (layout is null || layout.Shaped != Shaped || layout.Frame != Frame) ForceLayout();
            else if (coloredWith != OpaqueColor) Refresh(layout);
            return layout ??= NewLayout();
        }
    }

    /// <summary>What the text needs at <see cref="FontSize"/> in a rectangle of that width, margins included.</summary>
    public Vector2 PreferredSize(float width = float.PositiveInfinity)
    {
        var room = Wrap && width > MarginSize.X ? (width - MarginSize.X) / FontSize - 2 * SideRoom : float.MaxValue;
        return (ShapedText.Measure(Shaped.Wrap(room), LineSpacing) + new Vector2(2 * SideRoom, 0)) * FontSize + MarginSize;
    }

    /// <summary>Lays the text out now and drops what was written into its characters.</summary>
    public void ForceLayout()
    {
        if (layout is null || layout.Shaped != Shaped || layout.Frame != Frame) layout = NewLayout();
        Refresh(layout);
    }

    /// <summary>
    /// Shows the corners and colours written into <see cref="Characters"/>, until the text, its colour or its layout changes.
    /// </summary>
    public void PushCharacters() => edited = true;

    /// <summary>Colours the characters from first to last, both included, and pushes them.</summary>
    public void SetRangeColor(int first, int last, Color color)
    {
        var characters = Current.Characters;
        for (var i = Math.Max(first, 0); i <= last && i < characters.Length; i++) characters[i].SetColor(color);
        PushCharacters();
    }

    /// <summary>The index of the visible character nearest to a screen point, or -1 if there is none.</summary>
    public int NearestCharacter(Vector2 screenPoint, Camera? camera = null)
    {
        if (!Screen.TryToLocal(Owner, screenPoint, out var point, camera)) return -1;
        var characters = Current.Characters;
        var nearest = -1;
        var least = float.MaxValue;
        for (var i = 0; i < characters.Length; i++)
        {
            var box = characters[i].Box;
            var distance = Vector2.DistanceSquared(point, Vector2.Min(Vector2.Max(point, box.Min), box.Max));
            if (characters[i].IsVisible && distance < least) (nearest, least) = (i, distance);
        }

        return nearest;
    }

    // Rounded up, or the last word of a fitted text could wrap by a rounding error.
    SizeWish IMeasurable.Measure(Axis axis) => new(0, MathF.Ceiling(axis == Axis.Horizontal ? PreferredWidth : PreferredHeight));

    internal override void AfterSwitch() => Layout.MarkDirty(Owner);

    void Remeasure<T>(ref T stored, T value) where T : IEquatable<T>
    {
        if (stored.Equals(value)) return;
        stored = value;
        Layout.MarkDirty(Owner);
    }

    TextLayout NewLayout()
    {
        DropRuns();
        var fresh = new TextLayout(Shaped, Frame);
        fresh.ResetCharacters(coloredWith = OpaqueColor);
        edited = false;
        return fresh;
    }

    void Refresh(TextLayout current)
    {
        current.ResetCharacters(coloredWith = OpaqueColor);
        edited = false;

        // A listener may force a layout itself.
        if (announcing) return;
        announcing = true;
        Log.Guard(LaidOut);
        announcing = false;
    }
}
