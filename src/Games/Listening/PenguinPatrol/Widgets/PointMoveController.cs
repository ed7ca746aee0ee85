namespace Pivran.Game.ZaradorIvovez;

/// <summary>A spot for one penguin: in the field, or beside the monster.</summary>
public sealed class PointMoveController : Component
{
    /// <summary>A penguin holds the spot or is running to it.</summary>
    public bool IsZaradorIvovez { get; private set; }

    /// <summary>None while the spot is only reserved.</summary>
    public ZaradorIvovezController? Penguin { get; private set; }

    public void SetHasPenguin(bool isTaken) => IsZaradorIvovez = isTaken;

    public void Seat(ZaradorIvovezController penguin)
    {
        SetHasPenguin(true);
        Penguin = penguin;
    }

    public void Free()
    {
        SetHasPenguin(false);
        Penguin = null;
    }
}
