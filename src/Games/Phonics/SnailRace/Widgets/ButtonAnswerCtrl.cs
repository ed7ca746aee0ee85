using PivranBase.Observer;

namespace Pivran.Game.SnailBlast;

/// <summary>Starts one of the three runs, once. Afterwards it stays, pale, until the next word.</summary>
public sealed class ButtonAnswerCtrl : AnswerButton
{
    const float TIME_SCALE = 0.5f, MAX_SCALE = 1.2f;
    const int LOOP_SCALE_BTN = 6;

    [Scene] AnswerStatus answerStatus;

    /// <summary>The seconds that <see cref="ShowButton"/> takes.</summary>
    public static float GetTimeScaleBtn() => TIME_SCALE * LOOP_SCALE_BTN;

    /// <summary>Lets it pulse a few times.</summary>
    public void ShowButton() => Pulse(MAX_SCALE, TIME_SCALE, times: LOOP_SCALE_BTN / 2).Eased(Ease.Linear);

    public void HideButton() => ScaleTo(0, TIME_SCALE, Ease.OutQuad);

    public void StopEffectBtn() => ScaleTo(1, 0);

    public void EnableStatusBtn() => IsOpen = IsCorrect = true;

    public void DisableStatusBtn() => IsOpen = IsChosen = false;

    protected override void OnClick()
    {
        DisableStatusBtn();
        ObserverManager.TriggerEvent(new AnswerChannel(answerStatus));
    }
}
