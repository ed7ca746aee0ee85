using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.FunMazes;

public sealed record GamePlayDependency(
    AudioConfig Audio, FireworkSystemController FireworkSystem, BoardGameController BoardGame, GuidingController Guiding,
    GamePlayConfig GamePlayConfig);

/// <summary>Only the next ball of the path is right. Wrong ones are not counted; doing nothing brings the hand.</summary>
public sealed class GamePlayState : GameState<GamePlayDependency>, EventListener<ItemChannel>
{
    /// <summary>The balls of the path that are still to be tapped.</summary>
    Queue<ItemController> ahead;

    CancellationTokenSource? hint;

    IdleTimer Idle => field ??= new(Scene.GamePlayConfig.TimeWaitingForGuiding);

    public override void OnUpdate()
    {
        if (hint is null && Idle.Tick()) Run(ShowGuiding);
    }

    public void OnMMEvent(ItemChannel eventType)
    {
        var ball = eventType.Data;
        HideGuiding();
        if (ball != ahead.Peek())
        {
            ball.CheckWrong();
            PlayAudioHelper.PlayAudio(Scene.Audio.SfxWrongAudioClip);
            return;
        }

        ahead.Dequeue().CheckRight();
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxRightAudioClip);
        Scene.FireworkSystem.CreateFirework(ball.Owner.Position);
        if (ahead.TryPeek(out var next)) next.IsCorrect = true;
        else Raise(new StateChannel(StateStatus.FinishTurnStart));
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        ahead = new(Scene.BoardGame.GetFilteredAndSortedItems());
        ahead.Peek().IsCorrect = true;
        return PlayAudioHelper.PlayAudio(((GamePlayData)data!).ListCTAAudioClip, visit);
    }

    async Task ShowGuiding(CancellationToken visit)
    {
        hint = CancellationTokenSource.CreateLinkedTokenSource(visit);
        await Scene.Guiding.ShowTap(ahead.Peek().Owner, hint.Token);
        HideGuiding();
    }

    void HideGuiding()
    {
        hint?.Cancel();
        hint?.Dispose();
        hint = null;
        Idle.Reset();
    }
}
