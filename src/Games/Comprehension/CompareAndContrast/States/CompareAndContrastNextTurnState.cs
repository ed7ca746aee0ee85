using Pivran.Game.Helper;

namespace Pivran.Game.CompareAndContrast;

public sealed record NextTurnDependency(
    DataListItemQuestionController DataListItem, ItemController ItemController, AudioClip Pop);

/// <summary>Brings the next feature word, the next turn or the end.</summary>
public sealed class CompareAndContrastNextTurnState : GameState<NextTurnDependency, NextTurnData>
{
    protected override async Task Visit(NextTurnData next, CancellationToken visit)
    {
        await Wait.Seconds(1, visit);
        if (next is { IsTurnOver: true, IsLastTurn: true })
        {
            DebugPivran.Log(() => "FINISH");
            Raise(new StateChannel(StateName.Status.FinishStart));
            return;
        }

        await Wait.Seconds(1, visit);
        if (next.IsTurnOver)
        {
            DebugPivran.Log(() => "NEXT TURN");
            Raise(new StateChannel(StateName.Status.NextTurnFinish));
            return;
        }

        Scene.ItemController.SetUpItemQuestion(Scene.DataListItem.ListDataItemQuestion[next.CurrentMiniturn]);
        PlayAudioHelper.PlayAudio(Scene.Pop);
        await Scene.ItemController.ScaleOutItem(0.5f).Await(visit);
        DebugPivran.Log(() => "NEXT MINI TURN");
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
