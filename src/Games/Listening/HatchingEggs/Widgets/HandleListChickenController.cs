namespace Pivran.Game.HatchingEggs;

/// <summary>The row of pallets. It waits below the screen, and is always centred, however many eggs a turn has.</summary>
public sealed class HandleListChickenController : Component
{
    [Scene] List<ChickenController> pallets;

    /// <summary>The middle of the row during play, and in the ending.</summary>
    [Scene] SceneObject pointGamePlay, pointEndGame;

    /// <summary>From one pallet to the next.</summary>
    [Scene] float pitch;

    List<ChickenController> currentPallets = [];

    public void SetActiveAndSetUpPositionGamePlayPallet(int count)
    {
        currentPallets = pallets[..count];
        foreach (var (place, pallet) in pallets.Index())
        {
            pallet.Owner.SetActive(place < count);
            pallet.Owner.Position = pallet.OriginPosPallet = PlaceAround(Owner, place);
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

    /// <summary>Hatches the next egg, and tells which that is.</summary>
    public ChickenController PlayEggHatchThenChickIdle()
    {
        var next = currentPallets.First(pallet => !pallet.IsHatched);
        next.PlayAnimEggChicken();
        return next;
    }

    public void HandleAnimChickenEndGame(float seconds)
    {
        foreach (var (place, pallet) in currentPallets.Index())
        {
            pallet.Owner.MoveTo(PlaceAround(pointEndGame, place), seconds);
            pallet.PlayAnimJump();
        }
    }

    public void HandelAnimChickNextTurn(Vector2 position, float seconds) =>
        currentPallets.ForEach(pallet => pallet.RunOff(position, seconds));

    public void ResetPositionChickenAndAnimChick() => currentPallets.ForEach(pallet => pallet.BecomeEgg());

    Vector2 PlaceAround(SceneObject middle, int place) =>
        middle.ToWorld(CentredRow.Place(place, currentPallets.Count, pitch));
}
