using Pivran.Game.Helper;

namespace Pivran.Game.HatchingEggs;

public sealed record IntroStateDependency(
    BarQuestionController BarQuestion, IntroConfig IntroConfig, MotherHenConfig MotherHenConfig,
    List<ButtonMotherHenController> ListButtonMotherHen, List<SceneObject> ListPointMotherHen,
    HandleListChickenController HandleListChicken);

/// <summary>Board and hens come in with the next question; with the first of a turn, the eggs come too.</summary>
public sealed class IntroState : GameState<IntroStateDependency, DataGamePlay?>
{
    const float LargestFont = 128, LeastFont = 108;

    List<MiniTurn> miniTurns = [];

    protected override async Task Visit(DataGamePlay? data, CancellationToken visit)
    {
        var config = Scene.IntroConfig;
        if (data is DataGamePlay turn)
        {
            miniTurns = turn.ListMiniTurn;
            Scene.HandleListChicken.SetActiveAndSetUpPositionGamePlayPallet(miniTurns.Count);
        }

        var question = miniTurns[StaticValue.CurrentMiniTurn++];
        await Wait.Milliseconds(config.Delay200, visit);

        Scene.BarQuestion.SetQuestion(question);
        Scene.BarQuestion.MoveIn();
        PlayAudioHelper.PlayAudio(config.SfxBoardIn);
        foreach (var (hen, word) in Scene.ListButtonMotherHen.Zip(question.ListWord)) hen.SetAnswer(word);
        Scene.ListButtonMotherHen.ConvertAll(hen => hen.Answer).ShareSmallestSize(LargestFont, LeastFont);
        if (data is not null) Scene.HandleListChicken.MovePallets(config.Delay200);

        await Task.WhenAll(Scene.ListButtonMotherHen.Zip(Scene.ListPointMotherHen, RunIn));
        Raise(new StateChanel(StateName.Status.IntroFinish));

        async Task RunIn(ButtonMotherHenController hen, SceneObject point)
        {
            await hen.RunTo(point.Position, Scene.MotherHenConfig.Run).Await(visit);
            hen.PlayAnimation(Scene.MotherHenConfig.Idle, loop: true);
        }
    }
}
