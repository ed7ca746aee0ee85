using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.DiamondSeeker;

/// <summary>A mine cart with a word on its side and a rock in it. The right one's rock holds a diamond.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    const string ANIMATION_NOMAL = "bottom", ANIMATION_CORRECT = "chon dung", ANIMATION_WRONG = "chon sai";
    const float TIME_MOVE = 0.3f;

    [Scene] Text textAnswer;
    [Scene] Color colorOriginalText, colorHighLightText;
    [Scene] SceneObject trasformCenter;
    [Scene] SkeletonGraphic animButtonAnswer;

    AudioClip? audioAnswer;

    public void SetUp(ButtonAnswer answer)
    {
        Owner.SetActive(true);
        IsCorrect = answer.IsCorrect;
        IsChosen = false;
        audioAnswer = answer.AudioAnswer;
        textAnswer.Value = answer.TextAnswer;
        textAnswer.Color = colorOriginalText;
        animButtonAnswer.Play(ANIMATION_NOMAL);
    }

    /// <summary>Lights the word for as long as it is spoken.</summary>
    public async Task Read(CancellationToken cancel)
    {
        textAnswer.Color = colorHighLightText;
        try
        {
            await PlayAudioHelper.PlayAudio(audioAnswer, cancel, isShareAudioSource: true);
        }
        finally
        {
            textAnswer.Color = colorOriginalText;
        }
    }

    public Tween MoveToCenter() => Owner.MoveTo(trasformCenter.Position, TIME_MOVE).Eased(Ease.InCubic);

    public Task StartAnimationCorrect(CancellationToken cancel)
    {
        textAnswer.FadeTo(0, 1);
        return animButtonAnswer.Perform(ANIMATION_CORRECT, cancel);
    }

    public async Task StartAnimationFalse(CancellationToken cancel)
    {
        await animButtonAnswer.Perform(ANIMATION_WRONG, cancel);
        animButtonAnswer.Play(ANIMATION_NOMAL);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new ButtonAnswerChannel(this));
}
