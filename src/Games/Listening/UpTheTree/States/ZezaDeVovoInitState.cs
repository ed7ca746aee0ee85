namespace Pivran.Game.ZezaDeVovo;

public sealed record InitDependency(BoughManager BoughManager, TransformController TransformController);

/// <summary>Arranges the words for all boughs of the game, and loads the first ones.</summary>
public sealed class ZezaDeVovoInitState : GameState<InitDependency, InitData>
{
    const int NestsOnABough = 3;

    protected override Task Visit(InitData data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        var words = data.ListButtonAnswer;
        Scene.TransformController.ListAudioQuestion = words.ConvertAll(word => word.AnswerAudio);
        Scene.TransformController.GenerateRounds(words);
        Scene.BoughManager.InitListBough(NestsOnABough);
        Scene.BoughManager.InitBough();
        DebugPivran.Log(() => "FinishStateInit");
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
