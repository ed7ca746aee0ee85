namespace Pivran.Desktop;

/// <summary>A card for each child of the family, also for one who joins meanwhile. The child who plays wears the tick.</summary>
public sealed class HostChildren : Component
{
    [Scene] HostChoice cardTemplate;

    readonly List<HostChoice> cards = [];
    Action<Child>? choose;

    public void Begin(Action<Child> choose)
    {
        this.choose = choose;
        Follow();
    }

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        if (choose is null)
            return;

        foreach (var (place, child) in Family.Children.Index())
        {
            if (place == cards.Count)
                AddCard(place, child);
            cards[place].Label = child.Name;
        }
    }

    void AddCard(int place, Child child)
    {
        var card = cardTemplate.Copy(Owner);
        card.Owner.Name = $"Child{place + 1}";
        card.Owner.SiblingIndex = place;
        card.Picture = Catalogue.LoadNow<Sprite>(child.Portrait);
        card.Offer(() => child.Id == Family.Child.Id, () => choose!(Family.Children[place]));
        cards.Add(card);
    }
}
