using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.DAVIdovizev;

public sealed record GamePlayStateDependency(
    GamePlayConfig GamePlayConfig, FireworkController Firework, ListButtonAnswerController ListButtonAnswerController,
    UFOController UFOController);

/// <summary>Silence brings the question again. Every third wrong word brings the hand, and so does a third silence in a row.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    const int MAX_WRONG = 3;
    const float TIME_GUIDING = 9;

    readonly IdleTimer timer = new(TIME_GUIDING);
    readonly WrongCount countWrong = new(MAX_WRONG), unanswered = new(untilHelp: 3);

    protected override string LeftEarlyWarning => new StepName("GamePlayState", "OnEnter").Canceled;

    GamePlayConfig Config => Scene.GamePlayConfig;

    ListButtonAnswerController Words => Scene.ListButtonAnswerController;

    public override void OnUpdate()
    {
        if (!timer.Tick()) return;
        if (unanswered.Add()) Raise(new StateChannel(StateName.Status.GuidingStart));
        else Run(Ask);
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        var button = eventType.Data;
        Words.SetRaycastAnswers(false);
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        timer.Reset();
        unanswered.Reset();
        Run(visit => button.IsCorrect ? Praise(button, visit) : Refuse(button, visit));
    }

    protected override async Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        if (data is AnswerChannel tap)
        {
            OnMMEvent(tap);
            return;
        }

        Words.SetRaycastAnswers(true);
        await Ask(visit);
    }

    async Task Ask(CancellationToken visit)
    {
        await PlayAudioHelper.PlayAudio(Config.AudioTapOn, visit, isShareAudioSource: true);
        await Words.GetCorrectAnswer().PlayAudioWord(visit);
    }

    async Task Praise(ButtonAnswerController button, CancellationToken visit)
    {
        button.ShowVerdict(Config.ColorCorrect);
        PlayAudioHelper.PlayAudio(Config.SfxCorrect);
        Scene.Firework.Burst(button.Owner);
        Scene.UFOController.PlayAnimHappy();
        await Wait.Milliseconds(2 * Config.Delay500, visit);
        button.ClearVerdict();
        Raise(new StateChannel(StateName.Status.PlayFinish));
    }

    async Task Refuse(ButtonAnswerController button, CancellationToken visit)
    {
        button.ShowVerdict(Config.ColorWrong);
        PlayAudioHelper.PlayAudio(Config.SfxWrong);
        button.Shake(0.5f, strength: 20);
        Scene.UFOController.PlayAnimAngry();
        await Wait.Milliseconds(2 * Config.Delay500, visit);
        button.ClearVerdict();
        Words.SetRaycastAnswers(true);
        if (countWrong.Add()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }
}
