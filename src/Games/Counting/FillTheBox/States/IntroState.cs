using Pivran.Game.Helper;

namespace Pivran.Game.FunQuizzesTwo;

public sealed record IntroDependency(
    IconSystemController IconSystemController, QuestionController QuestionController, SceneObject PositionQuestionStartGame,
    AudioClip BackGroundAudioClip, AudioClip SfxSlideAudioClip, ButtonQuestionAgain ButtonQuestionAgain);

/// <summary>Shows the things and the order, and reads it aloud.</summary>
public sealed class IntroState : GameState<IntroDependency, IntroData>
{
    const float TimeMoveQuestion = 0.5f, TimeFadeInAnswer = 0.5f, TimeFadeInButton = 0.75f;

    bool isFirstTimeRunned;

    protected override StepName? LoggedAs => new("IntroState", "OnEnter");

    protected override async Task Visit(IntroData data, CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.BackGroundAudioClip, loop: true);
        Scene.ButtonQuestionAgain.DOFade(1, TimeFadeInButton);
        await Scene.IconSystemController.Fade(1, TimeFadeInAnswer, visit);
        await PlayAudioHelper.PlayAudio(Scene.SfxSlideAudioClip, visit);

        if (isFirstTimeRunned) Scene.QuestionController.FadeText(1, TimeMoveQuestion);
        else Scene.QuestionController.MovePosYTo(Scene.PositionQuestionStartGame.AnchoredPosition.Y, TimeMoveQuestion);
        isFirstTimeRunned = true;

        await PlayAudioHelper.PlayAudio(data.ListAudioCTA, visit);
        visit.ThrowIfCancellationRequested();
        Raise(new StateChannel(StateStatus.IntroFinish));
    }
}
