namespace Pivran.Engine;

/// <summary>One of several texts. A click opens the list; a choice, or a press anywhere else, closes it.</summary>
public sealed class Dropdown : Control, IClickHandler
{
    readonly List<SceneObject> rows = [];

    [Scene] Text caption;

    /// <summary>A hidden child. With a canvas of its own it lies above what follows the dropdown.</summary>
    [Scene] SceneObject list;

    /// <summary>A hidden button with a text, inside a layout group of the list: it is copied for each option.</summary>
    [Scene] Button item;

    [Scene] List<string> options = [];
    [Scene] int value;

    /// <summary>Raised for changes by code too.</summary>
    public event Action<int>? ValueChanged;

    /// <summary>Setting them keeps the chosen index as far as it can, and raises nothing.</summary>
    public IReadOnlyList<string> Options
    {
        get => options;
        set
        {
            options = [.. value];
            Close();
        }
    }

    /// <summary>The index of the chosen option.</summary>
    public int Value
    {
        get => Limit(value);
        set
        {
            var before = Value;
            this.value = Limit(value);
            Close();
            if (Value != before) ValueChanged.Raise(Value);
        }
    }

    public bool IsOpen => list.ActiveSelf;

    internal override bool TakesFocus => true;

    public void OnClick(PointerEvent pointer)
    {
        if (IsOpen) Close();
        else if (IsUsable) Open();
    }

    internal override void OnFocusMoved(bool focused)
    {
        if (!focused) Close();
    }

    internal override void OnKey(Key key)
    {
        if (key == Key.Escape) Close();
    }

    protected override void OnEnable() => Close();

    int Limit(int index) => Math.Clamp(index, 0, Math.Max(options.Count - 1, 0));

    void Open()
    {
        foreach (var (index, option) in options.Index())
        {
            var row = item.Copy(item.Owner.Parent);
            row.Owner.Name = option;
            row.Owner.GetInChildren<Text>()?.Value = option;
            row.Clicked += () => Value = index;
            row.Owner.SetActive(true);
            rows.Add(row.Owner);
        }

        list.SetActive(true);
    }

    void Close()
    {
        caption.Value = options.ElementAtOrDefault(Value) ?? "";
        list.SetActive(false);
        foreach (var row in rows) row.Destroy();
        rows.Clear();
    }
}
