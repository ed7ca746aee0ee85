namespace Pivran.Game.ShadowMatching;

/// <summary>The row of pictures, each on a stand that stays behind.</summary>
public sealed class ItemSystemController : Component
{
    const float BowSeconds = 0.4f;

    [Scene] List<ItemController> listItemController;
    [Scene] List<SceneObject> stands;
    [Scene] float step;
    [Scene] FireworkSystem fireworks;

    public List<ItemController> ListItemControllerCurrent { get; private set; } = [];

    /// <summary>Shows that many places.</summary>
    public void Init(int count)
    {
        ListItemControllerCurrent = listItemController[..count];
        DebugPivran.Log(() => "HorizontalTrue");
        SlotRow.Show(stands, count, step);
        SlotRow.Show(listItemController.ConvertAll(item => item.Owner), count, step);
    }

    public void SetData(List<Item> items)
    {
        foreach (var (slot, item) in ListItemControllerCurrent.Zip(Chance.Shuffled(items))) slot.SetData(item);
    }

    public void SetOriginPos() => ListItemControllerCurrent.ForEach(item => item.SetOriginPos());

    public void CreateFirework(Vector2 position) => fireworks.GetFirework(position);

    /// <summary>Takes the pictures back. On the stage, each leaves a copy that shrinks away, so that it does not go suddenly.</summary>
    public void Resetpos()
    {
        foreach (var item in ListItemControllerCurrent)
        {
            var copy = Ghost.Of(item.Owner, behind: fireworks.Owner);
            copy.Require<CanvasGroup>().Alpha = 1;
            copy.ScaleTo(0, BowSeconds).Eased(Ease.InBack).OnComplete(copy.Destroy);
            item.ResetPos();
        }
    }

    /// <summary>The first picture of that word that is still to be placed.</summary>
    public ItemController GetAnswerController(int id) => ListItemControllerCurrent.First(item => item.ID == id && !item.IsMatch);
}
