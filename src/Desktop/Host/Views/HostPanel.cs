namespace Pivran.Desktop;

/// <summary>Who plays, where to go, and in which language.</summary>
public sealed class HostPanel : HostView
{
    /// <summary>In the order of the family's children.</summary>
    [Scene] HostChoice[] children;

    /// <summary>Each is named after its language code.</summary>
    [Scene] HostChoice[] languages;

    /// <summary>Each is named after its destination.</summary>
    [Scene] Button[] destinations;

    [Scene] LongPress settings;

    public void Begin(BuiltInHost host)
    {
        settings.Completed += host.OpenSettings;
        foreach (var (card, child) in children.Zip(Family.Children))
        {
            card.Picture = Catalogue.LoadNow<Sprite>(child.Portrait);
            card.Offer(() => child.Id == Family.Child.Id, () => CloseAfter(() => host.Choose(child)));
        }

        foreach (var pill in languages)
            pill.Offer(() => pill.Owner.Name == Family.Language, () => host.ChooseLanguage(pill.Owner.Name));

        foreach (var tile in destinations)
            tile.Clicked += () => CloseAfter(() => host.GoTo(tile.Owner.Name).Forget());
    }

    /// <summary>The grown-ups' page, which lies over this panel, changes names.</summary>
    protected override void OnLateFrame()
    {
        foreach (var (card, child) in children.Zip(Family.Children))
            card.Label = child.Name;
    }

    void CloseAfter(Action choice)
    {
        choice();
        Close();
    }
}
