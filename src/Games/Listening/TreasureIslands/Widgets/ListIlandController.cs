namespace Pivran.Game.ZodaroviRizu;

public sealed class ListIlandController : Component
{
    [Scene] List<IlandController> listIlandController;

    public IlandController IlandCurent { get; private set; }

    /// <summary>An index without an island changes nothing.</summary>
    public void SetIlandCurent(int index)
    {
        if (listIlandController.ElementAtOrDefault(index) is not { } current) return;
        IlandCurent = current;
        listIlandController.ForEach(island => island.Owner.SetActive(island == current));
        current.IlandInit();
    }
}
