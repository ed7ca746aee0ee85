namespace Pivran.Engine;

/// <summary>The hidden views of a list, kept apart by template.</summary>
sealed class CellPool
{
    readonly Dictionary<ListCell, Stack<ListCell>> idle = [];

    public ListCell Take(ListCell template, SceneObject parent)
    {
        if (idle.TryGetValue(template, out var views))
            while (views.TryPop(out var view))
                if (!view.Owner.IsCondemned) return view;

        var made = template.Copy(parent);
        made.Template = template;
        return made;
    }

    public void Return(ListCell view)
    {
        view.Owner.SetActive(false);
        if (view.Template is not { } template) return;
        if (!idle.TryGetValue(template, out var views)) idle[template] = views = new();
        views.Push(view);
    }

    public void Clear()
    {
        foreach (var view in idle.Values.SelectMany(views => views)) view.Owner.Destroy();
        idle.Clear();
    }
}
