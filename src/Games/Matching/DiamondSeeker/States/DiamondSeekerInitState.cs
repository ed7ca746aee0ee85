namespace Pivran.Game.DiamondSeeker;

public sealed record InitDependency(
    ListButtonAnswerController ListButtonAnswerController, QuestionController QuestionController);

/// <summary>Makes the picture and the words ready, off the screen.</summary>
public sealed class DiamondSeekerInitState : GameState<InitDependency, InitData>
{
    /// <summary>Only a picture of exactly this size gets the long frame.</summary>
    static readonly Vector2 LongPicture = new(1512, 900);

    protected override Task Visit(InitData turn, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        SetUpButtons(turn.ListAnswerButton);
        SetUpPicture(turn.ImageQuestion);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }

    void SetUpButtons(List<ButtonAnswer> answers)
    {
        var row = Scene.ListButtonAnswerController;
        row.SetListButtonAnswer(answers.Count);
        foreach (var (button, answer) in row.ListButtonAnswerControllerCurrent.Zip(answers))
        {
            button.IsCorrect = answer.IsCorrect;
            button.SetTextAnswer(answer.TextAnswer);
            button.AudioAnswer = answer.AudioAnswer;
            button.StartAnimationNomal();
        }

        row.SetStartPositon();
    }

    void SetUpPicture(Sprite? picture)
    {
        var question = Scene.QuestionController;
        if (picture?.Size == LongPicture) question.SetUpImgLong(picture);
        else question.SetUpImgShort(picture);
        question.SetStartPositon();
    }
}
