namespace Pivran.Game.RadoriruZeder;

public sealed record InitStateDependency(
    InitConfig InitConfig, BarQuestionController BarQuestion, ListTransformController ListTransformController,
    ListSheepQuestionController ListSheepQuestionController, ListSheepAnswerController ListSheepAnswerController,
    FakeAnswerController FakeAnswerController, ButtonSpeakerController ButtonSpeakerController);

/// <summary>Gives the sheep their letters, all of one size, while they are still out of sight.</summary>
public sealed class InitState : GameState<InitStateDependency, DataTurn>
{
    protected override async Task Visit(DataTurn data, CancellationToken visit)
    {
        var turn = data.Turn;
        var question = turn.Question;
        var row = Scene.ListSheepQuestionController;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);
        Scene.ButtonSpeakerController.AudioWord = question.AudioWord;
        Scene.BarQuestion.SetImageQuestion(question.ImageQuestion);
        row.SetActiveListSheep(question.SheepLetters.Count);
        row.SetPositionInDoor();
        await LayOutPlaces(question.SheepLetters.Count, visit);
        row.SetTextQuestionSheep(question.SheepLetters);
        GetIndexAndSetupCoverSheep(turn.MissingLetter);
        Scene.ListSheepAnswerController.SetData(turn.ListAnswer);

        var texts = turn.ListAnswer.Select(answer => answer.Letter).Concat(question.ListLetter);
        var size = await Scene.FakeAnswerController.GetSmallestFontSizeAsync(texts, visit);
        row.SetFontSizeForQuestion(size);
        Scene.ListSheepAnswerController.SetFontSizeForAnswer(size);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }

    /// <summary>Centres a row of so many places.</summary>
    async Task LayOutPlaces(int count, CancellationToken visit)
    {
        var places = Scene.ListTransformController;
        places.SetEnableLayoutComponent(true);
        places.SetActiveListTransform(count);
        await Wait.Milliseconds(10, visit);
        places.SetEnableLayoutComponent(false);
    }

    void GetIndexAndSetupCoverSheep(string missingLetter)
    {
        var index = Scene.ListSheepQuestionController.GetIndexAndSetCoverForSheep(missingLetter);
        Scene.ListSheepQuestionController.SetPositionSheepCover(index, Scene.ListTransformController.Places[index].Position);
    }
}
