namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02HideAnswersStateObjectDependency(
    List<MGMC02AnswerButton> AnswerButtons, SceneObject Speaker, Image BlurBackground, MGMC02TimingConfig TimingConfig);

public sealed class MGMC02HideAnswersState : GameState<MGMC02HideAnswersStateObjectDependency, MGMC02AnswerButton>
{
    protected override async Task Visit(MGMC02AnswerButton data, CancellationToken visit)
    {
        var seconds = Scene.TimingConfig.delayForActionsAmongIntro;
        Scene.AnswerButtons.ForEach(button => button.ScaleTo(0, seconds, Ease.OutQuad));
        Scene.Speaker.ScaleTo(0, seconds);
        await Scene.BlurBackground.FadeTo(0, seconds).Await(visit);
        Raise(new MGMC02GameEvent(GameEvent.FinishHideAnswers, data));
    }
}
