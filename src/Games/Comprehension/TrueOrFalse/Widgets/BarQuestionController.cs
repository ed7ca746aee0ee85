using Pivran.Game.Helper;

namespace Pivran.Game.LetMakeFirework;

/// <summary>The scroll with the question, which waits above the screen.</summary>
public sealed class BarQuestionController : Component
{
    [Scene] Text question;
    [Scene] SceneObject pointMoveBarQuestion;

    Vector2 originPos;

    public AudioClip? AudioQuestion { get; private set; }

    public void InitData(string text, AudioClip? clip)
    {
        question.Value = text;
        AudioQuestion = clip;
    }

    public Task PlayAudioQuestion(CancellationToken cancel) =>
        PlayAudioHelper.PlayAudio(AudioQuestion, cancel, isShareAudioSource: true);

    public Task MoveDown(float seconds, AudioClip sfxSlide, CancellationToken cancel)
    {
        PlayAudioHelper.PlayAudio(sfxSlide);
        return Owner.MoveTo(pointMoveBarQuestion.Position, seconds).Eased(Ease.OutBack).Await(cancel);
    }

    public void MoveBack(float seconds) => Owner.MoveTo(originPos, seconds).Eased(Ease.Linear);

    protected override void OnWake() => originPos = Owner.Position;
}
