using Pivran.Game.Helper;

namespace Pivran.Game.ChooseAnOption;

public sealed record InitStateDependency(
    InitConfig InitConfig, BarQuestionController BarQuestion, ListButtonAnswerController ListButtonAnswerController);

/// <summary>Lays a turn out while sign and cards are out of sight, and says what to do.</summary>
public sealed class InitState : GameState<InitStateDependency, InitData>
{
    protected override async Task Visit(InitData data, CancellationToken visit)
    {
        var turn = data.Turn;
        var (config, bar, row) = Scene;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);

        row.SetEnableHorizontalAndContentSize(true);
        row.SetupBackgroundAnswer(config.BackRectangle, config.BackSquare, turn.ListAnswer);
        bar.SetQuestion(turn.Question);
        bar.AudioQuestion = turn.AudioQuestion;
        row.SetupDataAnswer(turn.ListAnswer);
        row.SetActiveAnswer(false, from: turn.ListAnswer.Count);
        await Wait.Milliseconds(config.Delay1000 / 2, visit);
        row.SetEnableHorizontalAndContentSize(false);

        await Wait.Milliseconds(config.Delay1000 / 4, visit);
        await PlayAudioHelper.PlayAudio(config.AudioGuiding, visit, isShareAudioSource: true);
        await Wait.Milliseconds(config.Delay1000 / 4, visit);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}
