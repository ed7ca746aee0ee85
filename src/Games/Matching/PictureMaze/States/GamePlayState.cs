using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.FunMazes;

public sealed record GamePlayDependency(
    AudioClip RightAudioClip, AudioClip WrongAudioClip, FireworkSystemController FireworkSystem, BoardGameController BoardGame,
    GuidingController Guiding, GamePlayConfig GamePlayConfig);

/// <summary>Only the next ball of the path is right. Wrong ones are not counted; doing nothing brings the hand.</summary>
public sealed class GamePlayState : GameState<GamePlayDependency, GamePlayData>, EventListener<ItemChannel>
{
    /// <summary>How many balls of the path have been tapped.</summary>
    int currentStep;

    CancellationTokenSource? hint;

    /// <summary>None once the path is finished.</summary>
    ItemController? Next => Scene.BoardGame.GetItemController(currentStep);

    IdleTimer Idle => field ??= new(Scene.GamePlayConfig.TimeWaitingForGuiding);

    public override void OnUpdate()
    {
        if (hint is null && Idle.Tick()) Run(ShowGuiding);
    }

    public void OnMMEvent(ItemChannel eventType)
    {
        var ball = eventType.Data;
        HideGuiding();
        if (ball.IndexInPath != currentStep)
        {
            ball.CheckWrong();
            PlayAudioHelper.PlayAudio(Scene.WrongAudioClip);
            return;
        }

        currentStep++;
        ball.CheckRight();
        PlayAudioHelper.PlayAudio(Scene.RightAudioClip);
        Scene.FireworkSystem.CreateFirework(ball.Owner.Position);
        if (Next is { } next) next.IsCorrect = true;
        else Raise(new StateChannel(StateStatus.FinishTurnStart));
    }

    protected override async Task Visit(GamePlayData data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        currentStep = 0;
        Next!.IsCorrect = true;
        await PlayAudioHelper.PlayAudio(data.ListCTAAudioClip, visit);
        if (currentStep == 0) Idle.Reset(); // a child who has only listened needs time to look
    }

    async Task ShowGuiding(CancellationToken visit)
    {
        hint = CancellationTokenSource.CreateLinkedTokenSource(visit);
        await Scene.Guiding.ShowTap(Next!.Owner, hint.Token);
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
