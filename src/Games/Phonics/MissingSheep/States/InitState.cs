namespace Pivran.Game.RadoriruZeder;

public sealed record InitStateDependency(
    InitConfig InitConfig, BarQuestionController BarQuestion, ListTransformController ListTransformController,
    ListSheepQuestionController ListSheepQuestionController, ListSheepAnswerController ListSheepAnswerController,
    FakeAnswerController FakeAnswerController, ButtonSpeakerController ButtonSpeakerController);

/// <summary>Gives the sheep their letters, all of one size, while they are still out of sight.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var turn = ((DataTurn)data!).Turn;
        var question = turn.Question;
        var row = Scene.ListSheepQuestionController;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);
        Scene.ButtonSpeakerController.AudioWord = question.AudioWord;
        Scene.BarQuestion.SetImageQuestion(question.ImageQuestion);
        row.SetTextQuestionSheep(question.SheepLetters);
        await Scene.ListTransformController.LayOut(question.SheepLetters.Count, visit);

        var gap = question.SheepLetters.IndexOf(turn.MissingLetter);
        row.Current[gap].Cover(Scene.ListTransformController.Places[gap].Position);
        Scene.ListSheepAnswerController.SetData(turn.ListAnswer);

        var texts = turn.ListAnswer.Select(answer => answer.Letter).Concat(question.ListLetter);
        var size = await Scene.FakeAnswerController.GetSmallestFontSizeAsync(texts, visit);
        row.Current.ForEach(sheep => sheep.Question.FontSize = size);
        Scene.ListSheepAnswerController.Sheep.ForEach(sheep => sheep.SetFontSizeForAnswer(size));
        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}
