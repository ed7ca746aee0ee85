namespace Pivran.Engine;

/// <summary>Asks the live shapes what lies under a point, and tells them when they begin to touch.</summary>
public static class Overlap
{
    /// <summary>By the age of their objects, so that hiding and showing never changes who wins a tie.</summary>
    static readonly List<Shape> shapes = [];

    static readonly HashSet<(Shape, Shape)> touching = [];
    static readonly Queue<(Shape, Shape)> begun = new();
    static readonly List<bool> listening = [];

    static Overlap() => Runtime.OnReset(begun.Clear);

    /// <summary>All shapes under a world point, those of older objects first.</summary>
    public static List<Shape> At(Vector2 worldPoint, int layers = Layers.Default) =>
        shapes.FindAll(shape => (layers & Layers.Only(shape.Owner.Layer)) != 0 && shape.Contains(worldPoint));

    /// <summary>Runs in every frame; call it to hear at once of what a move has just touched.</summary>
    public static void TestContacts()
    {
        // Here and not below, since a pair can part while nobody listens.
        touching.RemoveWhere(static pair => !pair.Item1.Touches(pair.Item2));

        listening.Clear();
        foreach (var shape in shapes) listening.Add(Handlers.Nearest<IContactHandler>(shape.Owner) is not null);
        if (!listening.Contains(true)) return;

        for (var i = 0; i < shapes.Count; i++)
            for (var j = i + 1; j < shapes.Count; j++)
            {
                if (!(listening[i] || listening[j]) || shapes[i].Owner == shapes[j].Owner) continue;
                var pair = (shapes[i], shapes[j]);
                if (touching.Contains(pair) || !shapes[i].Touches(shapes[j])) continue;
                touching.Add(pair);
                begun.Enqueue(pair);
            }

        while (begun.TryDequeue(out var pair))
        {
            var (one, other) = pair;
            if (!one.Answers || !other.Answers) continue;
            var otherSide = HandlersOf(other);
            Handlers.Call(HandlersOf(one), other, static (handler, shape) => handler.OnContact(shape));
            Handlers.Call(otherSide, one, static (handler, shape) => handler.OnContact(shape));
        }
    }

    internal static void Add(Shape shape) =>
        shapes.Insert(shapes.FindLastIndex(other => other.Owner.Id <= shape.Owner.Id) + 1, shape);

    internal static void Remove(Shape shape)
    {
        shapes.Remove(shape);
        touching.RemoveWhere(pair => pair.Item1 == shape || pair.Item2 == shape);
    }

    static IContactHandler[] HandlersOf(Shape shape) =>
        Handlers.On<IContactHandler>(Handlers.Nearest<IContactHandler>(shape.Owner));
}
