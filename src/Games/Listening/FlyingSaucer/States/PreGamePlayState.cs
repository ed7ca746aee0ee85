namespace Pivran.Game.DAVIdovizev;

public sealed record PreGamePlayStateDependency(
    ListButtonAnswerController ListButtonAnswerController, UFOController UFOController, List<SceneObject> Transforms,
    PreGamePlayConfig PreGamePlayConfig);

/// <summary>The saucer shoots the turn's words into their places.</summary>
public sealed class PreGamePlayState : GameState<PreGamePlayStateDependency, DataTurn>
{
    protected override async Task Visit(DataTurn data, CancellationToken visit)
    {
        var words = data.DataGamePlay.ListWord;
        var config = Scene.PreGamePlayConfig;
        Scene.ListButtonAnswerController.SetDataAnswers(words);
        Scene.ListButtonAnswerController.SetPositionAnswers(Scene.Transforms);
        Scene.UFOController.PlayAnimListAttack(words.Count, config.SfxShowText);
        Scene.ListButtonAnswerController.FadeAnswers(1, seconds: 0.4f, millisecondsApart: 2 * config.Delay250);
        await Wait.Milliseconds(4 * config.Delay250, visit);
        Raise(new StateChannel(StateName.Status.PreGamePlayFinish));
    }
}
