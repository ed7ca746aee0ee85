namespace Pivran.Engine;

/// <summary>
/// Where the window, and the stage of the tests, put what the person does; it is delivered at the start of the next frame.
/// Places are screen units. A source is <see cref="Mouse"/> or any other number that stands for one finger while it is down.
/// </summary>
public static class InputQueue
{
    public const long Mouse = 0;

    const int MostPointers = 10;

    static readonly Queue<Entry> waiting = new();
    static readonly List<Pointer> pointers = [];

    static InputQueue() => Runtime.OnReset(() =>
    {
        waiting.Clear();
        pointers.Clear();
    });

    enum Kind { Press, Move, Release, Cancel, ReleaseAll, Wheel, Key, KeyRepeat, Text }

    public static void Press(long source, Vector2 position) => waiting.Enqueue(new(Kind.Press, source, position));

    public static void Move(long source, Vector2 position) => waiting.Enqueue(new(Kind.Move, source, position));

    public static void Release(long source, Vector2 position) => waiting.Enqueue(new(Kind.Release, source, position));

    /// <summary>Lifts a finger without a click: the system took it for a palm or a gesture of its own.</summary>
    public static void Cancel(long source) => waiting.Enqueue(new(Kind.Cancel, source));

    /// <summary>Lifts every pointer where it is, without a click.</summary>
    public static void ReleaseAll() => waiting.Enqueue(new(Kind.ReleaseAll));

    /// <summary>Positive notches go up and to the right.</summary>
    public static void Wheel(Vector2 position, Vector2 notches) => waiting.Enqueue(new(Kind.Wheel, Mouse, position, notches));

    /// <summary>A held key that repeats goes on editing a text, but does not go down again.</summary>
    public static void Key(Key key, bool repeats = false) => waiting.Enqueue(new(repeats ? Kind.KeyRepeat : Kind.Key, Key: key));

    public static void Type(string text) => waiting.Enqueue(new(Kind.Text, Text: text));

    /// <summary>
    /// A frame brings presses or lifts, never both; the rest waits. A touchpad's tap is shorter than a frame, and code that
    /// polls must still see it begin and end.
    /// </summary>
    internal static void Deliver()
    {
        Input.BeginFrame();
        var (pressed, lifted) = (false, false);
        while (waiting.TryPeek(out var next))
        {
            if (next.Kind is Kind.Press && !Input.MultiTouch && pointers.Find(static pointer => pointer.IsResting) is { } resting)
            {
                if (!pressed) resting.Cancel();
                return;
            }

            pressed |= next.Kind is Kind.Press;
            lifted |= next.Kind is Kind.Release or Kind.Cancel or Kind.ReleaseAll;
            if (pressed && lifted) return;
            Deliver(waiting.Dequeue());
        }
    }

    static void Deliver(Entry entry)
    {
        switch (entry.Kind)
        {
            case Kind.Press when HeldBy(entry.Source) is null:
                FreePointer()?.Press(entry.Source, entry.Position);
                break;
            case Kind.Move:
                (HeldBy(entry.Source) ?? (entry.Source == Mouse ? Hovering() : null))?.Move(entry.Position);
                break;
            case Kind.Release:
                HeldBy(entry.Source)?.Release(entry.Position);
                break;
            case Kind.Cancel:
                HeldBy(entry.Source)?.Cancel();
                break;
            case Kind.ReleaseAll:
                foreach (var pointer in pointers) pointer.Cancel();
                break;
            case Kind.Wheel:
                Pointer.TurnWheel(entry.Position, entry.Notches);
                break;
            case Kind.Key or Kind.KeyRepeat:
                if (entry.Kind == Kind.Key) Input.Note(entry.Key);
                InputFocus.Send(entry.Key);
                break;
            case Kind.Text:
                InputFocus.Send(entry.Text);
                break;
        }
    }

    static Pointer? HeldBy(long source)
    {
        foreach (var pointer in pointers)
            if (pointer.Source == source) return pointer;
        return null;
    }

    static Pointer? Hovering() => pointers is [{ Source: not null }, ..] ? null : Numbered(0);

    static Pointer? FreePointer()
    {
        if (!Input.MultiTouch && pointers.Exists(pointer => pointer.Source is not null)) return null;
        return Enumerable.Range(0, MostPointers).Select(Numbered).FirstOrDefault(pointer => pointer.Source is null);
    }

    static Pointer Numbered(int id)
    {
        if (id == pointers.Count) pointers.Add(new Pointer(id));
        return pointers[id];
    }

    readonly record struct Entry(
        Kind Kind, long Source = Mouse, Vector2 Position = default,
        Vector2 Notches = default, Key Key = default, string Text = "");
}
