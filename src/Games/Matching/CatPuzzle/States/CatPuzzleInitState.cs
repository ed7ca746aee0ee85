using Pivran.Game.Helper;

namespace Pivran.Game.CatPuzzle;

public sealed record InitDependency(
    IntroController IntroController, QuestionController QuestionController, ListButton ListButton, SoundData Sounds);

/// <summary>Brings a turn's cards and its first picture. Before the first turn, Zur disturbs the singing cat.</summary>
public sealed class CatPuzzleInitState : GameState<InitDependency>
{
    bool hasPlayedIntro;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Goto state Init");
        var turn = (InitData)data!;
        await (hasPlayedIntro ? SetDataNextTurn(turn, visit) : PlayIntro(turn, visit));
        Raise(new StateChannel(StateName.Status.InitFinish));
    }

    async Task PlayIntro(InitData turn, CancellationToken visit)
    {
        hasPlayedIntro = true;
        Run(Sing);
        await Scene.IntroController.PlayAnimCatIntro(Scene.Sounds, visit);
        await Scene.IntroController.FadeTrans(() => SetUpData(turn), visit);
    }

    async Task Sing(CancellationToken visit)
    {
        await Wait.UnscaledSeconds(1, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.Sing);
    }

    void SetUpData(InitData turn)
    {
        LayOut(turn);
        Scene.QuestionController.ScalePop();
        Scene.ListButton.ScaleBtn();
    }

    async Task SetDataNextTurn(InitData turn, CancellationToken visit)
    {
        LayOut(turn);
        await Scene.ListButton.ScaleBtnNextTurn(Scene.Sounds.AudioPop, visit);
        await Scene.QuestionController.ScalePop().Await(visit);
    }

    void LayOut(InitData turn)
    {
        Scene.ListButton.SetListAnswer(turn.ListAnswer);
        Scene.ListButton.ListQuestionTurn = turn.ListQuestion;
        Scene.QuestionController.InitQuestion(turn.ListQuestion[0]);
    }
}
