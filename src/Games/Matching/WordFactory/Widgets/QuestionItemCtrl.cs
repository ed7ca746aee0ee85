using Pivran.Game.Helper;

namespace Pivran.Game.WordFactory;

/// <summary>A question that hangs from the ceiling, with a box for its answer.</summary>
public sealed class QuestionItemCtrl : DropTarget
{
    const float SPEED_MOVE = 1700, PosYMoveDown = -200, Clearance = 30;

    [Scene] public WordFace Face { get; set; }

    [Scene] public Image ImgBoxAnswer { get; set; }

    /// <summary>The pair's position in its turn.</summary>
    public int Index { get; private set; }

    public Question Question { get; private set; }

    public void InitItem(int index, Question question)
    {
        DebugPivran.Log(() => $"index Question:{index}");
        Index = index;
        Question = question;
        Face.Show(question.Content);
    }

    public void AppearItem(float seconds)
    {
        Owner.SetActive(true);
        Owner.MoveAnchoredYTo(0, seconds).Eased(Ease.OutCubic);
    }

    public void FadeInBoxAnswer(float seconds) => ImgBoxAnswer.FadeTo(1, seconds).Eased(Ease.Linear);

    /// <summary>Dips, and is pulled up out of sight with the answer in its box.</summary>
    public async Task MoveOutSide(Audio audio, CancellationToken cancel)
    {
        await PlayAudioHelper.PlayAudio(audio.SfxCorrect, cancel);
        await MoveY(PosYMoveDown, cancel);
        PlayAudioHelper.PlayAudio(audio.SfxPull);
        await MoveY(Owner.Height + Clearance, cancel);
    }

    Task MoveY(float y, CancellationToken cancel) =>
        Owner.MoveAnchoredYTo(y, Math.Abs(y - Owner.AnchoredPosition.Y) / SPEED_MOVE).Eased(Ease.Linear).Await(cancel);
}
