namespace Pivran.Game.RurazirAzEdor;

/// <summary>A coop with a word on its gable, and nests that fill one by one.</summary>
public sealed class HomeController : DropTarget
{
    /// <summary>What an empty nest shows, and the hen who takes its place.</summary>
    [Scene] List<Image> potholes, potholeItems;

    int indexPotholes;

    [Scene] public Text Word { get; set; }

    [Scene] public List<SceneObject> PointsFirework { get; set; }

    public ChickenType ChickenType { get; private set; }

    public bool IsFull => indexPotholes == potholes.Count;

    public void InitData(string? text, Sprite picture, ChickenType type)
    {
        Word.Value = text ?? "";
        ChickenType = type;
        foreach (var item in potholeItems) item.Sprite = picture;
    }

    /// <summary>Seats a hen in the next nest, and returns her picture.</summary>
    public SceneObject SetActivePotholeItem()
    {
        var item = potholeItems[indexPotholes].Owner;
        potholes[indexPotholes++].Owner.SetActive(false);
        IsUsed = IsFull;
        item.SetActive(true);
        item.Scale = Vector2.Zero;
        new Sequence()
            .Then(item.ScaleTo(1.1f, 0.25f).Eased(Ease.OutBack))
            .Then(item.ScaleTo(1, 0.1f).Eased(Ease.InOutSine))
            .For(item);
        return item;
    }

    public void ResetHome()
    {
        indexPotholes = 0;
        IsUsed = false;
        foreach (var pothole in potholes) pothole.Owner.SetActive(true);
        foreach (var item in potholeItems) item.Owner.SetActive(false);
    }
}
