using Pivran.Game.Helper;

namespace Pivran.Game.ZorezudOvozove;

public sealed record IntroStateDependency(
    BarQuestionController BarQuestion, ListAnswerController ListAnswer, GridImageSizeController GridItems,
    IntroConfig IntroConfig);

/// <summary>Lowers the sign, shows the things, says what to do and brings the numbers in.</summary>
public sealed class IntroState(float timeAnimation) : GameState<IntroStateDependency>
{
    protected override string LeftEarlyWarning => new StepName("IntroState", "OnEnter").Canceled;

    protected override async Task Visit(CancellationToken visit)
    {
        Scene.GridItems.SetEnableGrid(false);
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxSlide);
        await Scene.BarQuestion.MoveDown(0.5f * timeAnimation).Await(visit);
        await Wait.Seconds(0.5f * timeAnimation, visit);

        PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxPop);
        Scene.BarQuestion.PopupText(1, 0.25f * timeAnimation);
        Scene.GridItems.FadeItems(1, 0.25f * timeAnimation);
        await Wait.Seconds(0.5f * timeAnimation, visit);

        Run(_ => Scene.ListAnswer.MoveAnswers(0.25f * timeAnimation, visit));
        await Task.WhenAll(PlayAudioHelper.PlayAudio(Scene.IntroConfig.CTA, visit), Wait.Seconds(2 * timeAnimation, visit));

        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
