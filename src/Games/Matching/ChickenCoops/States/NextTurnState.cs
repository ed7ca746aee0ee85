namespace Pivran.Game.RurazirAzEdor;

public sealed record NextTurnDependency(ChickenManager ChickenManager, Image BackCover, List<HomeController> ListHome);

/// <summary>Covers the yard and clears it.</summary>
public sealed class NextTurnState : GameState<NextTurnDependency>
{
    const int TIME_DELAY = 500;

    protected override async Task Visit(CancellationToken visit)
    {
        Scene.BackCover.FadeTo(1, 0.5f).Eased(Ease.Linear);
        Scene.ChickenManager.DestroyChickensInGame();
        foreach (var home in Scene.ListHome)
        {
            home.ResetHome();
            home.Owner.SetActive(false);
        }

        await Wait.Milliseconds(TIME_DELAY, visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
