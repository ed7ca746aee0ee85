using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.VADiz;

public sealed record ReviewStateDependency(
    ReviewWordController ReviewWord, ReviewConfig ReviewConfig, ButtonSpeakerController ButtonSpeaker, BossController Boss,
    ListButtonAnswerController ListButtonAnswerController);

/// <summary>Shows the word with its picture on a big screen, and clears the workshop behind that.</summary>
public sealed class ReviewState : GameState<ReviewStateDependency>, EventListener<AnswerChannel>
{
    const float FadeSeconds = 0.5f;

    protected override string LeftEarlyWarning => new StepName("ReviewState", "OnEnter").Canceled;

    public void OnMMEvent(AnswerChannel eventType)
    {
        if (eventType.TypeEvent == AnswerChannel.Type.Speaker)
            PlayAudioHelper.PlayAudio(Scene.ButtonSpeaker.AudioQuestion, isShareAudioSource: true);
    }

    protected override async Task Visit(CancellationToken visit)
    {
        ListenDuring(visit, this);
        var delay = Scene.ReviewConfig.Delay1000;
        var review = Scene.ReviewWord;
        await Wait.Milliseconds(delay, visit);
        review.FadeBackground(1, FadeSeconds);
        await Wait.Milliseconds(delay / 4, visit);
        review.FadeImageWord(1, FadeSeconds);
        review.FadeWord(1, FadeSeconds);
        PlayAudioHelper.PlayAudio(Scene.ReviewConfig.SfxCombineWord);
        await Wait.Milliseconds(delay / 2, visit);

        Scene.Boss.Owner.SetActive(false);

        // A child who has just tapped the speaker is hearing the word already.
        if (!Mixer.IsSpeaking) PlayAudioHelper.PlayAudio(Scene.ButtonSpeaker.AudioQuestion);
        await Wait.Milliseconds(delay, visit);

        Scene.ListButtonAnswerController.ResetPositionAnswers();
        review.FadeBackground(0, FadeSeconds);
        review.FadeImageWord(0, FadeSeconds);
        review.FadeWord(0, FadeSeconds);
        await Wait.Milliseconds(delay / 2, visit);
        Raise(new StateChannel(StateName.Status.ReviewFinish));
    }
}
