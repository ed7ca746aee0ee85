using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.DAVIdovizev;

/// <summary>A word in a glowing capsule: an answer, or the word being presented.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    /// <summary>Only for the word being presented: where it is beamed to, and where it is then shown large.</summary>
    [Scene] SceneObject? pointAppear, pointCenter;

    AudioClip? audioWord, audioWordDescribe;

    [Scene] public Text Answer { get; private set; }

    public void InitDataAnswer(WordQuestion word)
    {
        Answer.Value = word.Word ?? "";
        audioWord = word.AudioWord;
        audioWordDescribe = word.AudioDescribe;
        IsCorrect = word.IsCorrect;
    }

    public void MovePointAppearAndScale(float scale, float seconds) => MoveAndScale(pointAppear!, scale, seconds);

    public void MoveCenterAndScale(float scale, float seconds) => MoveAndScale(pointCenter!, scale, seconds);

    public Tween Fade(float alpha, float seconds) => Owner.Require<CanvasGroup>().FadeTo(alpha, seconds).Eased(Ease.Linear);

    public Task PlayAudioWord(CancellationToken cancel) => PlayAudioHelper.PlayAudio(audioWord, cancel, isShareAudioSource: true);

    public Task PlayAudioWordDescribe(CancellationToken cancel) => PlayAudioHelper.PlayAudio(audioWordDescribe, cancel);

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Answer, this));

    void MoveAndScale(SceneObject point, float scale, float seconds)
    {
        Owner.MoveTo(point.Position, seconds).Eased(Ease.OutCubic);
        ScaleTo(scale, seconds);
    }
}
