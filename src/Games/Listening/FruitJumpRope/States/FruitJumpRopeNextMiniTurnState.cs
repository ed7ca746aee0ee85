using Pivran.Game.Helper;

namespace Pivran.Game.FruitJumpRope;

public sealed record NextTurnDependency(
    InitDependency Words, GroupFruitController GroupFruitController, List<Answer2Controller> ListAnswer2Controller,
    SoundData Sounds);

/// <summary>Prepares the next word. After the last one, all the fruits come and skip together.</summary>
public sealed class FruitJumpRopeNextMiniTurnState : GameState<NextTurnDependency>
{
    const int ParadeJumps = 5;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var next = (NextTurnData)data!;
        await Wait.Seconds(1, visit);
        if (next.IsTurnOver)
        {
            await Parade(visit);
            Raise(new StateChannel(next.IsLastTurn ? StateName.Status.FinishStart : StateName.Status.NextTurnFinish));
            return;
        }

        DebugPivran.Log(() => "NextMiniturn");
        Scene.Words.PrepareWord(next.CurrentMiniturn);
        await Wait.Seconds(0.5f, visit);
        Raise(new StateChannel(StateName.Status.NextMiniTurnFinish));
    }

    async Task Parade(CancellationToken visit)
    {
        var group = Scene.GroupFruitController;
        Scene.ListAnswer2Controller.ForEach(choice => choice.Owner.SetActive(false));
        group.SetPointAllAnim();
        foreach (var (index, fruit) in group.Others.Index())
        {
            PlayAudioHelper.PlayAudio(Scene.Sounds.Pop(index));
            fruit.DropAnim();
            await Wait.Milliseconds(200, visit);
        }

        await Wait.Seconds(1, visit);
        // One swish serves all: seven at once would only be the same sound, far too loud.
        await Task.WhenAll([
            group.AnimFruitCurrent.Skip(ParadeJumps, Scene.Sounds.Jump, visit),
            .. group.Others.Select(fruit => fruit.Skip(ParadeJumps, swish: null, visit))]);
        await Wait.Seconds(0.5f, visit);
    }
}
