using Pivran.Game.Helper;

namespace Pivran.Game.BuildingDemolition;

public sealed record PreGamePlayDependency(
    ButtonSpeakerController ButtonSpeaker, PreGameplayConfig PreGameplayConfig,
    ListButtonAnswerController ListButtonAnswerController);

/// <summary>Marks the turn's right windows and asks for its word.</summary>
public sealed class PreGamePlayState : GameState<PreGamePlayDependency, PreGamePlayData>
{
    protected override async Task Visit(PreGamePlayData data, CancellationToken visit)
    {
        var turn = data.Turn;
        Scene.ButtonSpeaker.AudioQuestion = turn.AudioQuestion;
        Scene.ButtonSpeaker.Owner.SetActive(true);
        Scene.ListButtonAnswerController.SetCorrectAnswers(turn.ListCorrectAnswer);
        await PlayAudioHelper.PlayAudio(Scene.PreGameplayConfig.AudioTapOn, visit, isShareAudioSource: true);
        await PlayAudioHelper.PlayAudio(turn.AudioQuestion, visit, isShareAudioSource: true);
        Raise(new StateChannel(StateName.Status.PreGamePlayFinish));
    }
}
