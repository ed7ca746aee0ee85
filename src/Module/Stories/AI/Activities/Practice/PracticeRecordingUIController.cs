using PivranBase.Record;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The ring that shrinks while the child speaks.</summary>
public sealed class PracticeRecordingUIController : RecorderMicrophoneUIController
{
    [Scene] SceneObject progressBarContainer;
    [Scene] Image fillImage;

    /// <summary>Turns with the ring's end, and carries its round cap.</summary>
    [Scene] SceneObject roundedTrailing;

    [Scene] float startValueProgress = 1, endValueProgress;

    /// <param name="countDownTime">In seconds.</param>
    public void Setup(float countDownTime)
    {
        SetTime(countDownTime);
        ShowFill(startValueProgress);
    }

    protected override void OnSetWorkingState()
    {
        this.KillTweens();
        progressBarContainer.SetActive(true);
        Tweens.Number(startValueProgress, endValueProgress, animationDuration, ShowFill).Eased(Ease.Linear).For(this);
    }

    protected override void OnSetDisabledState() => OnSetNormalState();

    protected override void OnSetWaitingState() => OnSetNormalState();

    protected override void OnSetNormalState()
    {
        this.KillTweens();
        progressBarContainer.SetActive(false);
    }

    void ShowFill(float fill)
    {
        fillImage.FillAmount = fill;
        roundedTrailing.Rotation = (1 - fill) * -360;
    }
}
