using Pivran.Game.Helper;

namespace Pivran.Game.CleaningTheWall;

public sealed record EndGameStateDependency(
    ZurCharacterCtrl ZurCharacterCtrl, AudioClip AudioClipTwinkle, AudioClip AudioClipYeah, SceneObject FxTwinkle);

/// <summary>The clean wall twinkles and Zur cheers, in place of the common celebration.</summary>
public sealed class CleaningTheWallEndGameState : GameState<EndGameStateDependency>
{
    protected override StepName? LoggedAs => new("CleaningTheWallEndGameState", "InitState");

    protected override async Task Visit(CancellationToken visit)
    {
        Scene.FxTwinkle.SetActive(true);
        Scene.ZurCharacterCtrl.SetAnimYeah();
        await PlayAudioHelper.PlayAudio(Scene.AudioClipTwinkle, visit);
        await PlayAudioHelper.PlayAudio(Scene.AudioClipYeah, visit);
        GameEnd.Announce(celebrate: false);
    }
}
