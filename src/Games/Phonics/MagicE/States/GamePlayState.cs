using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.MagicE;

public sealed record GamePlayStateDependency(AnimStar AnimStar, GamePlayConfig GamePlayConfig, FireworkSystem FireworkSystem);

/// <summary>Every star answers a tap, but only five taps on the fallen one, in a row or not, wake it.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, object?>, EventListener<AnswerChanel>
{
    const int TapsToWake = 5;

    readonly IdleTimer timer = new(seconds: 7);
    readonly SpokenPrompt letterSound = new();

    DataTransfer dataTurn;
    int count;
    bool isFinishFirework;

    public override void OnUpdate()
    {
        if (timer.Tick()) Raise(new StateChanel(StateName.Status.GuidingStart, dataTurn));
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        var star = eventType.Data;
        dataTurn.ListButtonStar.Where(other => other != star).SetOpen(false);
        timer.Reset();
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxTap);
        if (star.IsStarAnswer && ++count == TapsToWake) Run(visit => WakeUp(star, visit));
        else Wriggle(star);

        if (star.AudioLetter is { } sound) Run(visit => PlayLetter(sound, visit));
        if (!isFinishFirework) return;
        isFinishFirework = false;
        Scene.FireworkSystem.GetFirework(star.Owner.Position, () => isFinishFirework = true);
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        isFinishFirework = true;
        if (data is DataTransfer turn)
        {
            dataTurn = turn;
            count = 0;
            turn.ListButtonStar.SetOpen(true);
        }

        if (data is AnswerChanel tap) OnMMEvent(tap);
        return Task.CompletedTask;
    }

    /// <summary>A sound that fails is no reason to end the game.</summary>
    async Task PlayLetter(AudioClip sound, CancellationToken visit)
    {
        try
        {
            await letterSound.Say([sound], visit);
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            Log.Error($"PlayAudio error: {failure}");
        }
    }

    /// <summary>The other stars open again when the last of this star's wriggles has played out.</summary>
    void Wriggle(ButtonStarController star)
    {
        var movements = Scene.AnimStar;
        star.PlayAnimation(star.IsStarAnswer ? movements.Tap2 : movements.Tap).Completed += _ =>
        {
            star.PlayAnimation(star.IsStarAnswer ? movements.JumpErrorIdle : movements.Idle, loop: true);
            dataTurn.ListButtonStar.SetOpen(true);
        };
    }

    async Task WakeUp(ButtonStarController star, CancellationToken visit)
    {
        star.IsOpen = false;
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxCorrect);
        star.SetActiveImageCover(false);
        star.GetLetter().Owner.SetActive(true);
        await star.PlayAnimation(Scene.AnimStar.StarSitUp).UntilCompleted(visit);
        star.PlayAnimation(Scene.AnimStar.Idle, loop: true);
        Raise(new StateChanel(StateName.Status.PlayFinish));
    }
}
