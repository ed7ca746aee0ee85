using Pivran.Game.Helper;

namespace Pivran.Game.FruitJumpRope;

public sealed record NextTurnDependency(
    InitDependency Words, GroupFruitController GroupFruitController, List<Answer2Controller> ListAnswer2Controller,
    AudioClip Pop1, AudioClip Pop2, AudioClip Pop3, AudioClip Jump);

/// <summary>Prepares the next word. After the last one, all the fruits come and skip together.</summary>
public sealed class FruitJumpRopeNextMiniTurnState : GameState<NextTurnDependency, NextTurnData>
{
    const int ParadeJumps = 5;

    protected override string LeftEarlyWarning => "FruitJumpRopeNextMiniTurnState was cancelled.";

    protected override async Task Visit(NextTurnData next, CancellationToken visit)
    {
        DebugPivran.Log(() => $"CurrentMiniTurn{next.CurrentMiniturn}");
        await Wait.Seconds(1, visit);
        if (next.IsTurnOver)
        {
            HintUI();
            await AnimEnd(visit);
            await Wait.Seconds(1, visit);
            await JumpAllAnimAsync(visit);
            await Wait.Seconds(0.5f, visit);
            Raise(new StateChannel(next.IsLastTurn ? StateName.Status.FinishStart : StateName.Status.NextTurnFinish));
            return;
        }

        DebugPivran.Log(() => "NextMiniturn");
        Scene.Words.PrepareWord(next.CurrentMiniturn);
        await Wait.Seconds(0.5f, visit);
        Raise(new StateChannel(StateName.Status.NextMiniTurnFinish));
    }

    /// <summary>Takes the choices away.</summary>
    void HintUI() => Scene.ListAnswer2Controller.ForEach(choice => choice.Owner.SetActive(false));

    async Task AnimEnd(CancellationToken visit)
    {
        AudioClip[] pops = [Scene.Pop1, Scene.Pop2, Scene.Pop3];
        Scene.GroupFruitController.SetPointAllAnim();
        foreach (var (index, fruit) in Scene.GroupFruitController.Others.Index())
        {
            PlayAudioHelper.PlayAudio(pops[index % pops.Length]);
            fruit.DropAnim();
            await Wait.Milliseconds(200, visit);
        }
    }

    /// <summary>One swish serves all: seven at once would only be the same sound, far too loud.</summary>
    Task JumpAllAnimAsync(CancellationToken visit) => Task.WhenAll([
        Scene.GroupFruitController.AnimFruitCurrent.Skip(ParadeJumps, Scene.Jump, visit),
        .. Scene.GroupFruitController.Others.Select(fruit => fruit.Skip(ParadeJumps, swish: null, visit))]);
}
