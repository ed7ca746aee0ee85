namespace Pivran.Tools;

/// <summary>A tool's recycled list of cards, as many in a row as the row's template has.</summary>
public abstract class CardList<T> : Component, IListSource
{
    [Scene] RecycledList scroller;
    [Scene] CardRow rowTemplate;
    [Scene] float cellViewSize = 250;

    IReadOnlyList<T> data = [];

    /// <summary>Shows the list from its start.</summary>
    public virtual void SetData(IReadOnlyList<T> items)
    {
        data = items;
        scroller.Source = this;
    }

    public int GetNumberOfCells(RecycledList list) => (data.Count + rowTemplate.Cards.Length - 1) / rowTemplate.Cards.Length;

    public float GetCellViewSize(RecycledList list, int index) => cellViewSize;

    public ListCell GetCellView(RecycledList list, int index)
    {
        var row = list.GetCellView(rowTemplate);
        foreach (var (place, card) in row.Cards.Index())
        {
            var position = index * row.Cards.Length + place;
            card.Owner.SetActive(position < data.Count);
            if (position < data.Count)
                card.Show(Describe(data[position], position), () => Pick(data[position]));
        }

        return row;
    }

    protected abstract CardFace Describe(T item, int position);

    protected abstract void Pick(T item);
}

public sealed class CardRow : ListCell
{
    [Scene] public ToolCard[] Cards { get; private set; }
}

/// <param name="Color">Of the band behind the title; without one, the card keeps its own.</param>
public sealed record CardFace(string Title, string[] Details, Color? Color = null);

public sealed class ToolCard : Component
{
    [Scene] Button button;
    [Scene] Image band;
    [Scene] Text title, details;

    Action? pick;

    public void Show(CardFace face, Action picked)
    {
        Owner.Name = title.Value = face.Title;
        details.Value = string.Join('\n', face.Details);
        band.Color = face.Color ?? band.Color;
        pick = picked;
    }

    protected override void OnWake() => button.Clicked += () => pick?.Invoke();
}
