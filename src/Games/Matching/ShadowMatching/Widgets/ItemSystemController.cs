namespace Pivran.Game.ShadowMatching;

/// <summary>The row of pictures, each on a stand that stays behind.</summary>
public sealed class ItemSystemController : Component
{
    [Scene] List<ItemController> listItemController;
    [Scene] List<SceneObject> stands;
    [Scene] float step;
    [Scene] FireworkSystem fireworks;

    public List<ItemController> ListItemControllerCurrent { get; private set; } = [];

    public void SetData(List<Item> items)
    {
        ListItemControllerCurrent = listItemController[..items.Count];
        foreach (var (index, stand) in stands.Index())
        {
            stand.SetActive(index < items.Count);
            listItemController[index].Owner.SetActive(index < items.Count);
            stand.LocalPosition = CentredRow.Place(index, items.Count, step);
        }

        foreach (var (slot, item, stand) in ListItemControllerCurrent.Zip(Chance.Shuffled(items), stands))
            slot.SetData(item, stand.Position);
    }

    public void CreateFirework(Vector2 position) => fireworks.GetFirework(position);

    public void Resetpos() => ListItemControllerCurrent.ForEach(item => item.JumpHome());

    /// <summary>The first picture of that word that is still to be placed.</summary>
    public ItemController GetAnswerController(int id) => ListItemControllerCurrent.First(item => item.ID == id && !item.IsMatch);
}
