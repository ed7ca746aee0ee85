using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.VADiz;

/// <summary>A little television: locked at first, then awake and waiting for a tap, then showing its phonic.</summary>
public class ButtonTelevisionController : GameButton
{
    [Scene] Text letter;
    [Scene] Image sceneLock;
    [Scene] AudioClip audioTransform;
    [Scene] SkeletonGraphic television;

    AudioClip? audioLetter;

    public SceneObject Glass => sceneLock.Owner;

    /// <summary>What it moves on, played on a track of its own under all else.</summary>
    protected virtual string? Drive => null;

    public void InitData(string text, AudioClip? clip)
    {
        letter.Value = text;
        audioLetter = clip;
    }

    public void Popup(float scale, float seconds) => television.Owner.ScaleTo(scale, seconds).Eased(Ease.Linear);

    public void Lock()
    {
        IsChosen = false;
        SetActiveSceneLock(true);
        SetActiveLetter(false);
        television.Play("lockScene", loop: true);
    }

    public void WakeUp()
    {
        IsOpen = true;
        SetActiveSceneLock(false);
        television.Play("shrug", loop: true);
    }

    public void Transform()
    {
        IsOpen = false;
        IsChosen = true;
        PlayAudioHelper.PlayAudio(audioTransform);
        television.Play("tvTransform")!.Completed += _ =>
        {
            television.Play("transformIdle", loop: true);
            SetActiveLetter(true);
            PlayAudioHelper.PlayAudio(audioLetter);
        };
    }

    protected override void OnStart()
    {
        if (Drive is not null) television.State.SetAnimation(1, Drive, loop: true);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.TapTV, this));

    void SetActiveSceneLock(bool isActive) => sceneLock.Owner.SetActive(isActive);

    void SetActiveLetter(bool isActive) => letter.Owner.SetActive(isActive);
}

public sealed class TVGreenController : ButtonTelevisionController
{
    protected override string Drive => "rocket";
}

public sealed class TVRedController : ButtonTelevisionController
{
    protected override string Drive => "wheel";
}
