namespace Pivran.Game.VARirerad;

/// <summary>The row of words that slides up from below the screen.</summary>
public sealed class ListButtonAnswerController : Component
{
    /// <summary>A wider row is scaled down to this.</summary>
    const float MaxWidth = 1760;

    [Scene] List<ButtonAnswerController> listAnswer;
    [Scene] SceneObject pointAnswers;

    Vector2 originPos;

    /// <summary>Lays the row out once, so that a button that goes leaves a gap.</summary>
    public void InitializeData(List<AnswerData> answers)
    {
        foreach (var (button, answer) in listAnswer.Zip(answers)) button.InitData(answer.Text, answer.Audio, answer.IsCorrect);
        SetEnableLayoutGroup(true);
        Layout.Rebuild(Owner);
        SetEnableLayoutGroup(false);
        Owner.Scale = new(Math.Min(1, MaxWidth / Owner.Width));
    }

    /// <summary>Shows all buttons again, blank.</summary>
    public void ResetDataAnswers()
    {
        foreach (var button in listAnswer)
        {
            button.Owner.SetActive(true);
            button.InitData(text: null, audio: null, isCorrect: false);
            button.ResetColorButton();
        }
    }

    public ButtonAnswerController GetCorrectAnswer() => listAnswer.First(button => button.IsCorrect);

    public void SetRaycastForAnswers(bool isOpen) => listAnswer.SetOpen(isOpen);

    public void SetOriginPos() => originPos = Owner.Position;

    public void MoveIn(float seconds, Ease ease) => MoveAnswer(pointAnswers.Position, seconds, ease);

    public void MoveOut(float seconds, Ease ease) => MoveAnswer(originPos, seconds, ease);

    void MoveAnswer(Vector2 position, float seconds, Ease ease)
    {
        Owner.KillTweens();
        Owner.MoveTo(position, seconds).Eased(ease);
    }

    void SetEnableLayoutGroup(bool isOn) => Owner.Require<RowLayout>().Enabled = Owner.Require<SizeFitter>().Enabled = isOn;
}
