namespace Pivran.Game.ZodaroviRizu;

public sealed class ListIlandController : Component
{
    [Scene] List<IlandController> islands;

    public IlandController IlandCurent { get; private set; }

    public void SetIlandCurent(int index)
    {
        IlandCurent = islands[index];
        islands.ForEach(island => island.Owner.SetActive(island == IlandCurent));
        IlandCurent.IlandInit();
    }
}
