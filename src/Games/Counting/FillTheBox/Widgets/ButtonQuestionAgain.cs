using PivranBase.Observer;

namespace Pivran.Game.FunQuizzesTwo;

public sealed class ButtonQuestionAgain : GameButton
{
    public void DOFade(float value, float duration) => Owner.Require<CanvasGroup>().FadeTo(value, duration);

    public void FadeOut() => Owner.Require<CanvasGroup>().Alpha = 0;

    protected override void OnClick() => ObserverManager.TriggerEvent(new UserInputChannel(UserInput.QuestionAgain));
}
