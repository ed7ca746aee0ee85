using PivranBase.Observer;

namespace Pivran.Game.IconFilling;

public sealed class ButtonQuestionAgain : FadingButton
{
    protected override void OnClick() => ObserverManager.TriggerEvent(new UserInputChannel(UserInput.QuestionAgain));
}
