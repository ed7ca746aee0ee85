using Pivran.Game.Helper;

namespace Pivran.Game.IconFilling;

public sealed record IntroDependency(
    QuestionController QuestionController, AnswerSystemController AnswerSystemController, ButtonQuestionAgain ButtonQuestionAgain,
    AudioClip SfxSlideAudioClip, AudioClip CTAAudioClip, Color ColorOriginalContent, Color ColorReadContent);

/// <summary>Shows the page and the pictures, and reads the sentences aloud.</summary>
public sealed class IntroState : GameState<IntroDependency>
{
    const float FadeSeconds = 0.75f;

    bool isFirstCTA = true;

    protected override string LeftEarlyWarning => new StepName("IntroState", "OnEnter").Canceled;

    protected override async Task Visit(CancellationToken visit)
    {
        Scene.QuestionController.CanvasGroup.FadeTo(1, FadeSeconds);
        Scene.AnswerSystemController.CanvasGroup.FadeTo(1, FadeSeconds);
        Scene.ButtonQuestionAgain.DOFade(1, FadeSeconds);
        await PlayAudioHelper.PlayAudio(Scene.SfxSlideAudioClip, visit);
        if (isFirstCTA) await PlayAudioHelper.PlayAudio(Scene.CTAAudioClip, visit);
        isFirstCTA = false;

        await Scene.QuestionController.Read(Scene.ColorReadContent, Scene.ColorOriginalContent, visit);
        Raise(new StateChannel(StateStatus.IntroFinish));
    }
}
