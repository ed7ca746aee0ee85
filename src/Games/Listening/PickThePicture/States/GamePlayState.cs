using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.ChooseAnOption;

public sealed record GamePlayStateDependency(
    GamePlayConfig GamePlayConfig, ListButtonAnswerController ListButtonAnswerController, FireworkController Firework);

/// <summary>Judges one tap at a time. The third wrong one, or seven seconds without any, bring the hand.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    const float ChosenScale = 1.2f, ScaleSeconds = 0.2f;

    readonly IdleTimer timer = new(seconds: 7);
    readonly WrongCount countWrong = new(untilHelp: 3);

    GamePlayConfig Config => Scene.GamePlayConfig;

    ListButtonAnswerController Row => Scene.ListButtonAnswerController;

    public override void OnUpdate()
    {
        if (timer.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        if (eventType is not (AnswerChannel.Type.Answer, var card)) return;
        timer.Reset();
        Row.SetEnableButtonAnswer(false);
        Run(visit => card.IsCorrect ? Praise(card, visit) : Refuse(card, visit));
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        if (data is AnswerChannel tap)
        {
            OnMMEvent(tap);
        }
        else
        {
            countWrong.Reset();
            Row.SetEnableButtonAnswer(true);
        }

        return Task.CompletedTask;
    }

    async Task Praise(ButtonAnswerController card, CancellationToken visit)
    {
        card.ShowVerdict(Config.ColorCorrect);
        PlayAudioHelper.PlayAudio(Config.SfxCorrect);
        Scene.Firework.Burst(card.Owner);
        await card.ScaleTo(ChosenScale, ScaleSeconds).Await(visit);
        await Wait.Milliseconds(Config.Delay1000, visit);
        Raise(new StateChannel(StateName.Status.PlayFinish));
    }

    async Task Refuse(ButtonAnswerController card, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Config.SfxWrong);
        card.ShowVerdict(Config.ColorWrong);
        await card.ScaleTo(ChosenScale, ScaleSeconds).Await(visit);
        await card.ShakeButton(visit);
        card.ClearVerdict();
        await card.ScaleTo(1, ScaleSeconds).Await(visit);

        Row.SetEnableButtonAnswer(true);
        if (countWrong.Add()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }
}
