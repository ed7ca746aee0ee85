using Pivran.Game.Helper;

namespace Pivran.Game.LetCount;

public sealed record InitStateDependency(
    BarQuestionController BarQuestionController, ImageQuestionController ImageQuestionController, InitConfig InitConfig,
    SceneObject PointBarQuestion, SceneObject ParentImageQuestion);

/// <summary>Brings the first question and the pictures in, and reads the question.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    const int PopupMilliseconds = 200;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var turn = (InitStateData)data!;
        var config = Scene.InitConfig;
        var bar = Scene.BarQuestionController;
        bar.SetQuestion(turn.MiniTurnOne);
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);
        await Wait.Milliseconds(config.DELAY500, visit);

        PlayAudioHelper.PlayAudio(config.Sfx_BoardIn);
        var pictures = CreateInstanceImageQuestion(turn);
        await bar.SlideTo(Scene.PointBarQuestion.Position, Ease.InOutCirc).Await(visit);
        foreach (var picture in pictures)
        {
            picture.FadeButtonImage(1);
            PlayAudioHelper.PlayAudio(config.Sfx_Popup);
            await Wait.Milliseconds(PopupMilliseconds, visit);
        }

        await bar.PlayQuestionAudio(visit);
        Raise(new StateChanel(StateName.Status.InitFinish, pictures));
    }

    /// <summary>Makes the pictures, and shrinks their row until it fits on the raft.</summary>
    List<ImageQuestionController> CreateInstanceImageQuestion(InitStateData turn)
    {
        var row = Scene.ParentImageQuestion;
        var template = Scene.ImageQuestionController;
        row.Scale = new(Math.Min(1, row.Parent!.Width / (turn.NumberImageQuestion * template.Owner.Width)));
        return [.. Enumerable.Range(0, turn.NumberImageQuestion).Select(_ => template.CreateInstance(row, turn.ImageQuestion))];
    }
}
