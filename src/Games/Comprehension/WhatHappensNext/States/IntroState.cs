/*
 * Opens a turn by filling the train, the television and the cards with its data, and then
 * presenting them one after another. The train arrives, the television changes to the question,
 * and the answers are popped up and read in list order. IntroFinish is raised only after the last
 * answer has been read.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.WhatHappenNext;

public sealed record IntroStateDependency(
    TrainController TrainController, TelevisionController TelevisionController, SceneObject PointTrain,
    List<ButtonAnswerController> ListButtonAnswer, IntroConfig IntroConfig);

/// <summary>The train drives in, the story so far is shown and told, and both endings pop up and are read.</summary>
public sealed class IntroState : GameState<IntroStateDependency, IntroData>
{
    protected override async Task Visit(IntroData data, CancellationToken visit)
    {
        var television = Scene.TelevisionController;
        // Must come first: the steps below show and play what it sets, such as the television's
        // AudioQuestion.
        SetupData(data.Turn);
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.AudioTrain, isShareAudioSource: true);
        await Scene.TrainController.MoveX(Scene.PointTrain, seconds: 2, visit);
        // The train sound was started without waiting, so it is cut off here on arrival.
        SoundCommand.Play(SoundChannel.STOP_SOUND, null);

        await television.Fade(0, seconds: 1).Await(visit);
        await television.FadeQuestion(1, seconds: 1).Await(visit);
        await PlayAudioHelper.PlayAudio(television.AudioQuestion, visit, isShareAudioSource: true);
        await PlayAudioHelper.PlayAudio(Scene.IntroConfig.AudioWhatHappen, visit, isShareAudioSource: true);

        await FadeInAnswers(visit);
        // Not awaited, so the child can begin while it is still playing.
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.AudioGuiding2);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    void SetupData(Turn turn)
    {
        Scene.TrainController.SetQuestion(turn.Question);
        Scene.TrainController.SetAnswer(turn.ListAnswer.First(answer => answer.IsCorrect));
        Scene.TelevisionController.SetDataQuestion(turn.ImageQuestion, turn.AudioQuestion);
        // Zip pairs by position and stops at the shorter list, so surplus cards keep their earlier
        // data.
        foreach (var (card, answer) in Scene.ListButtonAnswer.Zip(turn.ListAnswer)) card.SetupData(answer);
    }

    async Task FadeInAnswers(CancellationToken visit)
    {
        foreach (var card in Scene.ListButtonAnswer)
        {
            PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxPop);
            await card.Popup(1, seconds: 0.2f).Await(visit);
            await PlayAudioHelper.PlayAudio(card.AudioAnswer, visit, isShareAudioSource: true);
        }
    }
}
