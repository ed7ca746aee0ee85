using Pivran.Game.Helper;

namespace Pivran.Game.BuildingDemolition;

public sealed record InitStateDependency(
    BackBlackController BackBlackController, ListButtonAnswerController ListButtonAnswerController, InitConfig InitConfig,
    BuildingController BuildingController);

/// <summary>Fits the hidden house to the words, says the title and fades to dark.</summary>
public sealed class InitState : GameState<InitStateDependency, InitData>
{
    const int WindowsOfTwoFloors = 6;

    protected override async Task Visit(InitData data, CancellationToken visit)
    {
        var words = data.ListAnswer;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);
        Scene.ListButtonAnswerController.SetAnswersForListAnswer(words);
        if (words.Count <= WindowsOfTwoFloors)
        {
            Scene.BuildingController.SetActiveFloor3(false);
            Scene.BuildingController.SetPositionRoof();
        }

        await PlayAudioHelper.PlayAudio(Scene.InitConfig.AudioLogoGame, visit, isShareAudioSource: true);
        await Scene.BackBlackController.Fade(1, seconds: 1, visit);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}
