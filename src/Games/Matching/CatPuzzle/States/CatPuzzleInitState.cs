using Pivran.Game.Helper;

namespace Pivran.Game.CatPuzzle;

public sealed record InitDependency(
    IntroController IntroController, QuestionController QuestionController, ListButton ListButton, AudioClip CatAngry,
    AudioClip Zurrun, AudioClip BackgroundInGame, AudioClip BackgroundIntro, AudioClip Pop, AudioClip Sing);

/// <summary>Brings a turn's cards and its first picture. Before the first turn, Zur disturbs the singing cat.</summary>
public sealed class CatPuzzleInitState : GameState<InitDependency, InitData>
{
    bool firstIntro;

    protected override async Task Visit(InitData dataInit, CancellationToken visit)
    {
        DebugPivran.Log(() => "Goto state Init");
        if (firstIntro)
        {
            await SetDataNextTurn(dataInit, visit);
        }
        else
        {
            firstIntro = true;
            await PlayIntro(visit);
            await Scene.IntroController.FadeTrans(whileCovered: () => SetUpData(dataInit), visit);
        }

        Raise(new StateChannel(StateName.Status.InitFinish));
    }

    Task PlayIntro(CancellationToken visit)
    {
        Run(Sing);
        return Scene.IntroController.PlayAnimCatIntro(
            onAngryCat: () => PlayAudioHelper.PlayAudio(Scene.CatAngry),
            runZur: () => PlayAudioHelper.PlayAudio(Scene.Zurrun),

            // As music, so that the play state carries it on and does not start it a second time.
            playInGame: () => SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.BackgroundInGame, loop: true),
            playIntro: () => PlayAudioHelper.PlayAudio(Scene.BackgroundIntro),
            visit);
    }

    async Task Sing(CancellationToken visit)
    {
        await Wait.UnscaledSeconds(1, visit);
        PlayAudioHelper.PlayAudio(Scene.Sing);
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
        await Scene.ListButton.ScaleBtnNextTurn(Scene.Pop, visit);
        await Scene.QuestionController.ScalePop().Await(visit);
    }

    void LayOut(InitData turn)
    {
        Scene.ListButton.SetListAnswer(turn.ListAnswer);
        Scene.ListButton.SetListQuestion(turn.ListQuestion);
        Scene.QuestionController.InitQuestion(turn.ListQuestion[0]);
    }
}
