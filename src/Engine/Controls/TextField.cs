using System.Globalization;

namespace Pivran.Engine;

/// <summary>Text that a person types. Letters and their marks arrive composed, however the keyboard sent them.</summary>
public sealed class TextField : Control
{
    /// <summary>Follows the text while it is edited, so that the caret has a character to stand before even at the end.</summary>
    const string EndMark = "\u200B";

    const float CaretWidth = 4, BlinkSeconds = 1;

    /// <summary>Its rectangle is what can be seen; a longer text slides, so a mask belongs around it.</summary>
    [Scene] Text label;

    /// <summary>Shown while there is no text.</summary>
    [Scene] SceneObject? placeholder;

    [Scene] string value = "";

    Image? caret;
    double editedAt;
    Vector2 slide;

    /// <summary>Raised for changes by code too, unless they are made with <see cref="SetSilently"/>.</summary>
    public event Action<string>? Changed;

    /// <summary>Enter was pressed in a single-line field.</summary>
    public event Action<string>? Submitted;

    /// <summary>A finger came down on it, also when it had the focus already.</summary>
    public event Action? Pressed;

    public event Action<string>? Selected;
    public event Action<string>? Deselected;

    /// <summary>In 16-bit characters; 0 means no limit.</summary>
    [Scene] public int MaxLength { get; set; }

    /// <summary>Wraps, and takes Enter as a line break.</summary>
    [Scene] public bool Multiline { get; set; }

    public string Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetSilently(value);
            if (this.value != before) Changed.Raise(this.value);
        }
    }

    /// <summary>The index of the character that the caret stands before.</summary>
    public int CaretIndex { get; private set; }

    internal override bool TakesFocus => true;
    internal override bool TakesText => true;

    public void SetSilently(string? text)
    {
        value = Fit("", Clean(text ?? ""), "");
        MoveCaret(value.Length);
    }

    public void Focus() => InputFocus.MoveTo(this);

    public override void OnPress(PointerEvent pointer)
    {
        Pressed.Raise();
        if (!HasFocus || !pointer.TryLocalPoint(label.Owner, out var point)) return;

        // The line counts before the place in it.
        MoveCaret(Stops().MinBy(stop => (Math.Abs(CaretBox(stop).Center.Y - point.Y), Math.Abs(CaretBox(stop).Left - point.X))));
    }

    internal override void OnFocusMoved(bool focused)
    {
        caret?.Owner.Destroy();
        caret = focused ? new SceneObject("Caret", label.Owner).Add(new Image { Color = label.Color }) : null;
        MoveCaret(value.Length);
        (focused ? Selected : Deselected).Raise(value);
    }

    internal override void OnTyped(string text)
    {
        var after = value[CaretIndex..];
        Edit(Fit(value[..CaretIndex], Clean(text), after), after);
    }

    internal override void OnKey(Key key)
    {
        switch (key)
        {
            case Key.Enter when Multiline: OnTyped("\n"); break;
            case Key.Enter: Submitted.Raise(value); break;
            case Key.Escape: InputFocus.MoveTo(null); break;
            case Key.Left: MoveCaret(Stops().LastOrDefault(stop => stop < CaretIndex)); break;
            case Key.Right: MoveCaret(NextStop()); break;
            case Key.Home: MoveCaret(0); break;
            case Key.End: MoveCaret(value.Length); break;
            case Key.Delete: Edit(value[..CaretIndex], value[NextStop()..]); break;

            // One code point at a time: a Thai writer takes back a tone mark without losing its letter.
            case Key.Backspace when CaretIndex > 0:
                var length = CaretIndex > 1 && char.IsLowSurrogate(value[CaretIndex - 1]) ? 2 : 1;
                Edit(value[..(CaretIndex - length)], value[CaretIndex..]);
                break;
        }
    }

    protected override void OnEnable() => MoveCaret(value.Length);

    protected override void OnLateFrame()
    {
        if (caret is null) return;
        caret.Alpha = (Clock.UnscaledTime - editedAt) % BlinkSeconds < BlinkSeconds * 0.6 ? 1 : 0;
        PlaceCaret();
    }

    string Clean(string text) => string.Concat(text.Where(letter => !char.IsControl(letter) || (Multiline && letter == '\n')));

    /// <summary>What stands before the caret after typing: as much of the typed text as the limit leaves room for.</summary>
    string Fit(string before, string typed, string after)
    {
        var head = Unicode.Compose(before + typed);
        var room = MaxLength - after.Length;
        if (MaxLength <= 0 || head.Length <= room) return head;
        var kept = StringInfo.ParseCombiningCharacters(head).LastOrDefault(stop => stop <= room);
        return kept > before.Length ? head[..kept] : before;
    }

    void Edit(string before, string after)
    {
        var former = value;
        value = before + after;
        MoveCaret(before.Length);
        if (value != former) Changed.Raise(value);
    }

    /// <summary>The places between whole letters, both ends included.</summary>
    int[] Stops() => [.. StringInfo.ParseCombiningCharacters(value), value.Length];

    int NextStop() => Stops().FirstOrDefault(stop => stop > CaretIndex, value.Length);

    Rect CaretBox(int index) => label.Characters[Math.Min(index, label.Characters.Count - 1)].Box;

    void MoveCaret(int index)
    {
        CaretIndex = index;
        editedAt = Clock.UnscaledTime;
        label.Tags = false;
        label.Wrap = Multiline;
        label.Value = caret is null ? value : value + EndMark;
        placeholder?.SetActive(value.Length == 0);
        if (caret is null) SlideTo(Vector2.Zero);
        else PlaceCaret();
    }

    /// <summary>Slides the text just far enough for the caret to be seen, and back when there is room again.</summary>
    void PlaceCaret()
    {
        var box = CaretBox(CaretIndex);
        var view = label.Owner.Rect;
        var end = CaretBox(value.Length);
        caret!.Owner.Size = new(CaretWidth, box.Height);
        caret.Owner.LocalPosition = box.Center with { X = box.Left };

        var right = view.Right - CaretWidth;
        SlideTo(Multiline
            ? new(0, Keep(slide.Y, box.Bottom, box.Top, view.Bottom, view.Top, 0, Math.Max(view.Bottom - end.Bottom, 0)))
            : new(Keep(slide.X, box.Left, box.Left, view.Left, right, Math.Min(right - end.Left, 0), 0), 0));

        static float Keep(float shift, float low, float high, float from, float to, float least, float most) =>
            Math.Clamp(Math.Min(Math.Max(shift, from - low), to - high), least, most);
    }

    void SlideTo(Vector2 wanted)
    {
        label.Owner.AnchoredPosition += wanted - slide;
        slide = wanted;
    }
}
