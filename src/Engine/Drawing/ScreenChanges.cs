using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// Finds the parts of the screen that look different from the frame before. Every graphic notes what it draws and where.
/// </summary>
sealed class ScreenChanges
{
    /// <summary>Each part is drawn on its own, so many small ones would cost more than a few that are too large.</summary>
    const int MostParts = 12;

    /// <summary>Smooth edges reach a little beyond the shape.</summary>
    const int Fringe = 2;

    public static readonly Rect Everywhere = new Rect().Grown(1e6f);

    Notes before = new(), now = new();
    int look;

    /// <summary>The pixels that the present graphic can reach.</summary>
    public Rect Visible { get; set; }

    /// <summary>In pixels. No two of them overlap.</summary>
    public List<SKRectI> Parts { get; } = [];

    /// <summary>How many pixels have changed at most.</summary>
    public int Pixels
    {
        get
        {
            var pixels = 0;
            foreach (var part in Parts) pixels += part.Width * part.Height;
            return pixels;
        }
    }

    /// <summary>Notes something that changes how the present graphic looks.</summary>
    public void Add(int detail) => look = HashCode.Combine(look, detail);

    /// <summary>Notes something that is drawn in an area of pixels.</summary>
    public void Add(int detail, Rect area)
    {
        Add(detail);
        area = area.Grown(Fringe).Intersection(Visible);
        if (area.Width > 0 && area.Height > 0)
            now.Areas.Add(SKRectI.Ceiling(new SKRect(area.Left, area.Bottom, area.Right, area.Top), outwards: true));
    }

    /// <summary>What was noted before belongs to another graphic, or to the background.</summary>
    public void BeginGraphic()
    {
        now.Graphics.Add((look, now.Areas.Count));
        look = 0;
    }

    /// <summary>One large part, in place of those that were found.</summary>
    public void MarkAll(SKRectI all)
    {
        Parts.Clear();
        Parts.Add(all);
    }

    /// <summary>Compares the notes of a whole frame with those of the one before.</summary>
    /// <param name="all">All pixels: rounding may lead a little beyond.</param>
    public void EndFrame(SKRectI all)
    {
        BeginGraphic();
        Parts.Clear();
        for (var i = 0; i < Math.Max(before.Graphics.Count, now.Graphics.Count); i++)
        {
            if (before.LookOf(i) == now.LookOf(i)) continue;
            Mark(before, i);
            Mark(now, i);
        }

        for (var i = 0; i < Parts.Count; i++) Parts[i] = SKRectI.Intersect(Parts[i], all);
        (before, now) = (now, before);
        now.Graphics.Clear();
        now.Areas.Clear();
    }

    void Mark(Notes notes, int graphic)
    {
        if (graphic >= notes.Graphics.Count) return;
        for (var i = graphic == 0 ? 0 : notes.Graphics[graphic - 1].AreasEnd; i < notes.Graphics[graphic].AreasEnd; i++)
            Mark(notes.Areas[i]);
    }

    void Mark(SKRectI area)
    {
        if (Parts.Count == MostParts) area.Union(Parts[^1]);
        for (var i = Parts.Count - 1; i >= 0; i--)
        {
            if (!Parts[i].IntersectsWith(area)) continue;
            area.Union(Parts[i]);
            Parts.RemoveAt(i);

            // The larger area may overlap parts that the smaller one did not.
            i = Parts.Count;
        }

        Parts.Add(area);
    }

    sealed class Notes
    {
        public List<(int Look, int AreasEnd)> Graphics { get; } = [];
        public List<SKRectI> Areas { get; } = [];

        public int? LookOf(int graphic) => graphic < Graphics.Count ? Graphics[graphic].Look : null;
    }
}
