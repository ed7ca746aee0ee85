using SkiaSharp;

namespace Pivran.Engine;

/// <summary>Draws the scenery, leaving out what cannot be seen: without a graphics card every pixel counts.</summary>
static class Renderer
{
    static readonly Painter painter = new();
    static readonly List<(Clip Clip, int SaveCount)> openClips = [];

    /// <summary>Draws a part of the world into an area of pixels.</summary>
    /// <param name="below">Leaves out canvases of this order and higher ones.</param>
    public static void Draw(SKCanvas canvas, SKRectI area, Rect view, Color background, int below = int.MaxValue) =>
        DrawPart(canvas, area, view, background, area, below);

    /// <summary>Does the same, but touches only a part of the pixels.</summary>
    public static void DrawPart(
        SKCanvas canvas, SKRectI area, Rect view, Color background, SKRectI part, int below = int.MaxValue)
    {
        var saved = canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(part);
        painter.Canvas.DrawOn(canvas);
        painter.Show(view, area);
        DrawAll(part == area ? view : painter.ToWorld(part), background, below);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Draws nothing, but finds out which pixels would not be the same as the last time.</summary>
    public static void FindChanges(ScreenChanges changes, SKRectI area, Rect view, Color background)
    {
        painter.Canvas.NoteIn(changes);
        painter.Show(view, area);
        changes.Visible = painter.ToPixels(view);
        DrawAll(view, background);
        changes.EndFrame(area);
    }

    static void DrawAll(Rect view, Color background, int below = int.MaxValue)
    {
        var entries = Scenery.Entries;
        while (entries is [.., var last] && last.Place.Order >= below) entries = entries[..^1];

        var cover = TopmostCover(entries, view);
        if (cover < 0) painter.Canvas.Clear(background);
        for (var i = Math.Max(cover, 0); i < entries.Length; i++)
        {
            painter.Canvas.Notes?.BeginGraphic();
            if (i + 1 == entries.Length || !IsBackingOf(entries[i], entries[i + 1])) Draw(entries[i], view);
        }

        CloseClips(keep: 0);
    }

    /// <summary>The last graphic that hides the whole view, or -1.</summary>
    static int TopmostCover(ReadOnlySpan<Scenery.Entry> entries, Rect view)
    {
        for (var i = entries.Length - 1; i >= 0; i--)
        {
            if (entries[i].Place.Clip is null && Covers(entries[i], view)) return i;
        }

        return -1;
    }

    /// <summary>Whether a plain area lies wholly behind the next graphic, as blank paper does behind a page's painting.</summary>
    static bool IsBackingOf(in Scenery.Entry entry, in Scenery.Entry next) =>
        entry.Graphic.IsSolid && entry.Place.Clip == next.Place.Clip && Covers(next, entry.Graphic.Owner.WorldBounds)
        && entry.Graphic.Owner.Get<Shadow>() is null;

    static bool Covers(in Scenery.Entry entry, Rect area)
    {
        var graphic = entry.Graphic;
        if (!graphic.IsSolid || graphic.Alpha * entry.GroupAlpha < 1 || IsHidden(graphic)) return false;

        var box = graphic.Owner.WorldBounds;
        var inner = area.Grown(-0.001f);
        return graphic.Owner.LocalToWorld.IsUpright() && box.Contains(inner.Min) && box.Contains(inner.Max);
    }

    static bool IsHidden(Graphic graphic) => graphic.Owner.Get<Mask>() is { Enabled: true, ShowGraphic: false };

    static void Draw(in Scenery.Entry entry, Rect view)
    {
        var graphic = entry.Graphic;
        var tint = graphic.Color.WithAlpha(graphic.Alpha * entry.GroupAlpha);
        var matrix = graphic.Owner.LocalToWorld;
        if (tint.A <= 0 || matrix.GetDeterminant() == 0 || IsHidden(graphic)) return;

        for (var clip = entry.Place.Clip; clip is not null; clip = clip.Outer) view = view.Intersection(clip.Owner.WorldBounds);
        if (view.Width <= 0 || view.Height <= 0) return;

        try
        {
            var shadow = graphic.Owner.Get<Shadow>() is { Enabled: true } found ? found : null;
            if (graphic.Bounds?.Grown(shadow?.Distance.Length() ?? 0).Transformed(matrix).Overlaps(view) == false) return;
            if (painter.Canvas.Notes is { } notes) Note(entry.Place.Clip, notes, view);
            else CloseClips(keep: OpenClips(entry.Place.Clip));
            if (shadow is not null) painter.Draw(graphic, tint, shadow);
            painter.Draw(graphic, tint, paleness: entry.Place.Group?.TotalPaleness ?? 0);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    /// <summary>A mask paints nothing itself: it is a part of how every graphic inside it looks.</summary>
    static void Note(Clip? clip, ScreenChanges notes, Rect view)
    {
        notes.Visible = default;
        for (; clip is not null; clip = clip.Outer)
        {
            painter.MoveTo(clip.Owner);
            clip.Begin(painter);
            clip.End(painter);
        }

        notes.Visible = painter.ToPixels(view);
    }

    /// <summary>Makes the clip and those around it the first open ones, and tells how many they are.</summary>
    static int OpenClips(Clip? clip)
    {
        if (clip is null) return 0;
        var index = OpenClips(clip.Outer);
        if (index < openClips.Count && openClips[index].Clip == clip) return index + 1;

        CloseClips(keep: index);
        openClips.Add((clip, painter.Canvas.Save()));
        painter.MoveTo(clip.Owner);
        clip.Begin(painter);
        return index + 1;
    }

    static void CloseClips(int keep)
    {
        while (openClips.Count > keep)
        {
            var (clip, saveCount) = openClips[^1];
            openClips.RemoveAt(openClips.Count - 1);
            try
            {
                painter.MoveTo(clip.Owner);
                clip.End(painter);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }

            painter.Canvas.RestoreToCount(saveCount);
        }
    }
}
