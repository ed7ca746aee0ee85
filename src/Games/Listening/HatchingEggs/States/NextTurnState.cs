using Pivran.Game.Helper;

namespace Pivran.Game.HatchingEggs;

public sealed record NextTurnStateDependency(
    BarQuestionController BarQuestion, List<ButtonMotherHenController> ListButtonMotherHen,
    List<SceneObject> ListPointMotherHenOut, MotherHenConfig MotherHenConfig, NextTurnConfig NextTurnConfig,
    HandleListChickenController HandleListChicken, SceneObject PointChickenNextTurn);

/// <summary>The hens run off. When a row has hatched and another follows, its chicks run after them.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, NextTurnData>
{
    const float ChickRunSeconds = 1.5f;

    protected override async Task Visit(NextTurnData data, CancellationToken visit)
    {
        var (maxTurn, maxMiniTurn) = data;
        var delay = Scene.NextTurnConfig.Delay1000;
        foreach (var (hen, point) in Scene.ListButtonMotherHen.Zip(Scene.ListPointMotherHenOut))
            hen.RunTo(point.Position, Scene.MotherHenConfig.Run).OnComplete(hen.JumpToStart);
        PlayAudioHelper.PlayAudio(Scene.NextTurnConfig.SfxTransition);

        if (StaticValue.CurrentMiniTurn < maxMiniTurn)
        {
            Scene.BarQuestion.MoveOut();
            await Wait.Milliseconds(delay, visit);
            Raise(new StateChanel(StateName.Status.NextMiniTurn));
            return;
        }

        StaticValue.CurrentMiniTurn = 0;
        if (++StaticValue.CurrentTurn >= maxTurn)
        {
            Raise(new StateChanel(StateName.Status.EndGameStart));
            return;
        }

        Scene.BarQuestion.MoveOut();
        Scene.HandleListChicken.HandelAnimChickNextTurn(Scene.PointChickenNextTurn.Position, ChickRunSeconds);
        await Wait.Milliseconds(2 * delay, visit);
        Scene.HandleListChicken.ResetPositionChickenAndAnimChick();
        await Wait.Milliseconds(delay, visit);
        Raise(new StateChanel(StateName.Status.NextTurnFinish));
    }
}
