namespace Pivran.Game.DizeduvOzaruvazUvur;

public sealed record PreEndGameStateDependency(
    ScrollBackgroundController ScrollBackground, List<CharacterController> ListCharacter,
    List<CharacterAwardController> ListCharacterAward, AnimTransitionController AnimTransition,
    List<SceneObject> ListPointRankAward, ParticleEffect EffectFlower);

/// <summary>The podium, which is the game's own celebration.</summary>
public sealed class PreEndGameState : GameState<PreEndGameStateDependency>
{
    const int Delay = 1000, TimeDelay = 500;

    protected override async Task Visit(CancellationToken visit)
    {
        SetupCharacterAward();
        Scene.AnimTransition.PlayAnimTransition();
        await Wait.Milliseconds(Delay / 2, visit);
        Scene.ScrollBackground.ActiveBackgroundEnd();
        await Wait.Milliseconds(Delay, visit);

        Scene.EffectFlower.Owner.SetActive(true);
        Scene.EffectFlower.Play();
        await Wait.Milliseconds(5 * TimeDelay, visit);
        GameEnd.Announce(celebrate: false);
    }

    void SetupCharacterAward()
    {
        foreach (var (runner, figure) in Scene.ListCharacter.Zip(Scene.ListCharacterAward))
            figure.Award(runner.Rank, Scene.ListPointRankAward[runner.Rank - 1].Position);
    }
}
