namespace Pivran.Game.HatchingEggs;

/// <summary>The row of pallets. It waits below the screen, and is always centred, however many eggs a turn has.</summary>
public sealed class HandleListChickenController : Component
{
    const float PalletSeconds = 0.5f;

    [Scene] List<ChickenController> pallets;

    /// <summary>The middle of the row during play, and in the ending.</summary>
    [Scene] SceneObject pointGamePlay, pointEndGame;

    /// <summary>From one pallet to the next.</summary>
    [Scene] float pitch;

    List<ChickenController> currentPallets = [];

    /// <summary>The place of the next egg to hatch.</summary>
    public int Index { get; private set; }

    public IReadOnlyList<ChickenController> GetCurrentPallets() => currentPallets;

    public void SetActiveAndSetUpPositionGamePlayPallet(int count)
    {
        Index = 0;
        currentPallets = pallets[..count];
        foreach (var (place, pallet) in pallets.Index())
        {
            pallet.Owner.SetActive(place < count);
            pallet.Owner.Position = PlaceAround(Owner, place);
            pallet.SetupOriginPosChickenAndPallet();
        }
    }

    /// <summary>One after another, and all of them, even if the child answers before the last has set out.</summary>
    public void MovePallets(int gapMilliseconds)
    {
        foreach (var (place, pallet) in currentPallets.Index())
        {
            var move = pallet.Owner.MoveTo(PlaceAround(pointGamePlay, place), 1).Eased(Ease.Linear);
            new Sequence().Wait(place * gapMilliseconds / 1000f).Then(move).For(pallet.Owner);
        }
    }

    public void PlayEggHatchThenChickIdle()
    {
        if (Index < currentPallets.Count) currentPallets[Index++].PlayAnimEggChicken();
    }

    public void HandleAnimChickenEndGame(float seconds)
    {
        foreach (var (place, pallet) in currentPallets.Index())
        {
            pallet.Owner.MoveTo(PlaceAround(pointEndGame, place), seconds);
            pallet.PlayAnimJump();
        }
    }

    /// <summary>The chicks run off at their own height, while the pallets slide away under them.</summary>
    public void HandelAnimChickNextTurn(Vector2 position, float seconds)
    {
        foreach (var pallet in currentPallets)
        {
            pallet.PlayAnimRun();
            pallet.MoveBackPallet(PalletSeconds);
            pallet.MoveAnimChick(position, seconds);
        }
    }

    /// <summary>Every chick is an egg again.</summary>
    public void ResetPositionChickenAndAnimChick()
    {
        foreach (var pallet in currentPallets)
        {
            pallet.SetPositionToOriginPosChickenAndPallet();
            pallet.PlayAnimEggIdle();
        }
    }

    Vector2 PlaceAround(SceneObject middle, int place) =>
        middle.ToWorld(CentredRow.Place(place, currentPallets.Count, pitch));
}
