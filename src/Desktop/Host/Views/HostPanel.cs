namespace Pivran.Desktop;

/// <summary>Who plays, where to go, and in which language.</summary>
public sealed class HostPanel : HostView
{
    /// <summary>Up to this many stand in one row.</summary>
    const int MostInOneRow = 3;

    [Scene] HostChildren children;
    [Scene] GridLayout childrenGrid;

    /// <summary>Each is named after its language code.</summary>
    [Scene] HostChoice[] languages;

    /// <summary>Each is named after its destination.</summary>
    [Scene] Button[] destinations;

    [Scene] LongPress settings;

    public void Begin(BuiltInHost host)
    {
        settings.Completed += host.OpenSettings;
        children.Begin(child => CloseAfter(() => host.Choose(child)));
        MakeRoom();
        foreach (var pill in languages)
            pill.Offer(() => pill.Owner.Name == Family.Language, () => host.ChooseLanguage(pill.Owner.Name));

        foreach (var tile in destinations)
            tile.Clicked += () => CloseAfter(() => host.GoTo(tile.Owner.Name).Forget());
    }

    protected override void OnLateFrame() => MakeRoom();

    /// <summary>All the children take the room of two.</summary>
    void MakeRoom()
    {
        var count = Family.Children.Count;
        var isOneRow = count <= MostInOneRow;
        childrenGrid.Columns = isOneRow ? count : (count + 1) / 2;
        childrenGrid.Owner.Scale = new(isOneRow ? MathF.Min(1, 2f / count) : 0.5f);
    }

    void CloseAfter(Action choice)
    {
        choice();
        Close();
    }
}
