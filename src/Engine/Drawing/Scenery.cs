using System.Runtime.InteropServices;

namespace Pivran.Engine;

/// <summary>All live graphics in the order in which they are drawn. It is gathered anew only when the tree has changed.</summary>
public static class Scenery
{
    static readonly List<Entry> entries = [];
    static int version = -1;

    /// <summary>From the bottom to the top.</summary>
    internal static ReadOnlySpan<Entry> Entries
    {
        get
        {
            if (version != World.StructureVersion) Gather();
            return CollectionsMarshal.AsSpan(entries);
        }
    }

    /// <summary>
    /// The graphics that take a touch at the screen point, topmost first. They are looked for one by one: the first costs little.
    /// </summary>
    public static IEnumerable<Graphic> At(Vector2 screenPoint)
    {
        // Beside the screen lie the window's bars, and behind them whatever waits to slide in.
        if (Vector2.Clamp(screenPoint, Vector2.Zero, Screen.Size) != screenPoint) yield break;
        for (var i = Entries.Length - 1; i >= 0; i--)
        {
            var (graphic, place, _) = entries[i];
            if (graphic.TakesTouches && (place.Group?.AllBlockTouches ?? true) && (place.Clip?.AllContain(screenPoint) ?? true)
                && IsHit(graphic, screenPoint))
                yield return graphic;
        }
    }

    internal static void Reorder<T>(ref T stored, T value) where T : IEquatable<T>
    {
        if (!stored.Equals(value)) World.NoteStructureChange();
        stored = value;
    }

    static bool IsHit(Graphic graphic, Vector2 screenPoint)
    {
        try
        {
            return graphic.HitTest(screenPoint);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return false;
        }
    }

    static void Gather()
    {
        version = World.StructureVersion;
        entries.Clear();
        foreach (var root in World.RootList) Gather(root, default);
        entries.Sort(static (one, other) =>
            (one.Place.Order, -one.Place.Depth, one.Sequence).CompareTo((other.Place.Order, -other.Place.Depth, other.Sequence)));
    }

    static void Gather(SceneObject node, Place place)
    {
        if (!node.ActiveInHierarchy) return;
        if (node.Get<Canvas>() is { } canvas)
        {
            if (!place.OnCanvas && !canvas.Enabled) return;
            if (!place.OnCanvas) place = place with { OnCanvas = true, Order = canvas.Order, Depth = node.WorldDepth };
            else if (canvas is { Enabled: true, OverrideOrder: true }) place = place with { Order = canvas.Order, Clip = null };
        }

        if (node.Get<CanvasGroup>() is { Enabled: true } group)
        {
            group.Outer = place.Group;
            place = place with { Group = group };
        }

        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Graphic { Enabled: true } graphic) continue;
            var own = place.OnCanvas ? place : place with { Order = graphic.SortingOrder, Depth = node.WorldDepth };
            entries.Add(new Entry(graphic, own, entries.Count));
        }

        for (var i = 0; i < components.Count; i++)
            if (components[i] is Clip { Enabled: true } clip)
            {
                clip.Outer = place.Clip;
                place = place with { Clip = clip };
            }

        for (var i = 0; i < node.Children.Count; i++) Gather(node.Children[i], place);
    }

    /// <summary>What a graphic inherits from the objects above it.</summary>
    internal readonly record struct Place(bool OnCanvas, int Order, float Depth, CanvasGroup? Group, Clip? Clip);

    internal readonly record struct Entry(Graphic Graphic, Place Place, int Sequence)
    {
        public float GroupAlpha => Place.Group?.TotalAlpha ?? 1;
    }
}
