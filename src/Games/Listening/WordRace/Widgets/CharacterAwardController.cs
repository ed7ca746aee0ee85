namespace Pivran.Game.DizeduvOzaruvazUvur;

/// <summary>A runner on the podium.</summary>
public sealed class CharacterAwardController : Component
{
    const string Win = "Win", Lost = "Lost";

    /// <summary>Gold, silver and bronze.</summary>
    static readonly string[] MedalSkins = ["Huy chuong vang", "Huy chuong bac", "Huy chuong dong"];

    [Scene] SkeletonGraphic spineCharacter;

    public void Award(int rank, Vector2 place)
    {
        Owner.Position = place;
        if (rank == 1) Owner.MoveToFront();
        ChangeSkin(rank);
        spineCharacter.Play(rank == 1 ? Win : Lost, loop: true);
    }

    /// <summary>A fourth runner gets no medal.</summary>
    void ChangeSkin(int rank)
    {
        if (MedalSkins.ElementAtOrDefault(rank - 1) is { } medal) spineCharacter.SetSkin(medal);
    }
}
