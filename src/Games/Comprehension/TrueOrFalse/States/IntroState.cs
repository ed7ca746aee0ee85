using Pivran.Game.Helper;

namespace Pivran.Game.LetMakeFirework;

public sealed record IntroStateDependency(
    Curtain BackTransfer, SceneObject BackgroundIntro, SceneObject BackgroundInGame,
    ListAnimFireworkController ListAnimFireworkController, IntroConfig IntroConfig, ListButtonAnswerController ListButtonAnswer,
    BarQuestionController BarQuestion, SceneObject PointZur, SceneObject PointListButtonAnswer, BoardController Board,
    ZurController Zur);

/// <summary>Sets a turn up behind the curtain, gives the instruction and asks the question.</summary>
public sealed class IntroState : GameState<IntroStateDependency, DataGamePlay>
{
    protected override string LeftEarlyWarning => new StepName("IntroState", "OnEnter").Canceled;

    protected override async Task Visit(DataGamePlay turn, CancellationToken visit)
    {
        var config = Scene.IntroConfig;
        SetUpScene(turn);
        Scene.BackTransfer.Open();
        await Wait.Milliseconds(config.Delay1000, visit);

        await Task.WhenAll(
            PlayAudioHelper.PlayAudio(config.AudioIntro, visit), Wait.Milliseconds(7 * config.Delay1000, visit));
        Run(cancel => Scene.ListButtonAnswer.PopupAnswers(config.SfxPopups, cancel));
        await Wait.Milliseconds(config.Delay1000 / 2, visit);

        await Scene.BarQuestion.MoveDown(0.5f, config.SfxSlide, visit);
        await Scene.BarQuestion.PlayAudioQuestion(visit);
        if (turn.ListAnswer[0].Text is "True" or "False")
            await PlayAudioHelper.PlayAudio(config.AudioIsTrueOrFalse, visit, isShareAudioSource: true);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    void SetUpScene(DataGamePlay turn)
    {
        var hasPicture = turn.ImageQuestion is not null;
        Scene.BackgroundIntro.SetActive(false);
        Scene.BackgroundInGame.SetActive(true);
        Scene.ListAnimFireworkController.SetActiveListFireworkIntro(false);
        Scene.BarQuestion.InitData(turn.Question, turn.AudioQuestion);
        Scene.ListButtonAnswer.SetIsCorrectForAnswers(turn.ListAnswer);
        Scene.Board.SetDataImage(turn.ImageQuestion);
        Scene.Board.SetActive(hasPicture);
        Scene.ListButtonAnswer.SetPositionForListButton(hasPicture ? Scene.PointListButtonAnswer.Position : null);
        Scene.Zur.SetPositionForZur(hasPicture ? Scene.PointZur.Position : null);
    }
}
