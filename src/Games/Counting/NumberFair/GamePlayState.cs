using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.ZorezudOvozove;

public sealed record GamePlayStateDependency(
    GamePlayConfig GamePlayConfig, ListAnswerController ListAnswer, FireworkController Firework, SpeakerController Speaker);

/// <summary>Judges the taps. It is entered with nothing, or with a tap that was made during the hint.</summary>
/// <param name="delay">Milliseconds between a tap and its verdict, which is shown twice as long.</param>
public sealed class GamePlayState(int delay) : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    const int TIME_GUIDING = 7, WrongTapsBeforeHelp = 3;

    readonly AnswerWait wait = new(silence: TIME_GUIDING, unanswered: 3 * TIME_GUIDING);
    readonly WrongCount countWrong = new(WrongTapsBeforeHelp);

    /// <summary>The right button pulses after too many wrong taps, so idling needs no hint.</summary>
    bool isAcceptGuiding;

    bool isPlayAudioDone = true;
    CancellationTokenSource? cancelTokenForPlayAudio;

    protected override string LeftEarlyWarning => new StepName("PlayState", "OnEnter").Canceled;

    public override void OnUpdate()
    {
        if (!isAcceptGuiding && wait.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        wait.Restart(byAnswer: eventType.TypeEvent == AnswerChannel.Type.Answer);
        switch (eventType.TypeEvent)
        {
            case AnswerChannel.Type.Speaker: PlayAudioQuestion().Forget(); break;
            case AnswerChannel.Type.Answer: Run(visit => Judge((AnswerController)eventType.Data!, visit)); break;
        }
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        wait.Restart(byAnswer: false);
        countWrong.Reset();
        isAcceptGuiding = false;
        TakeTouches(true);
        if (data is AnswerChannel tap) OnMMEvent(tap);
        return Task.CompletedTask;
    }

    async Task Judge(AnswerController button, CancellationToken visit)
    {
        TakeTouches(false);
        button.IsChosen = true;
        StopQuestion();
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxClick);
        button.HandleClick();
        await Wait.Milliseconds(delay, visit);

        await (button.IsCorrect ? Praise(button, visit) : Refuse(button, visit));
    }

    async Task Praise(AnswerController button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxCorrect);
        PlayAudioHelper.PlayAudio(button.AudioNumber);
        HandleFirework(button);
        await ShowVerdict(button, Scene.GamePlayConfig.ColorCorrect, visit);

        Raise(new StateChannel(StateName.Status.PlayFinish));
    }

    void HandleFirework(AnswerController button) => Scene.Firework.Burst(button.Owner);

    async Task Refuse(AnswerController button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxWrong);
        button.Shake(0.3f, strength: 60, vibrato: 10);
        await ShowVerdict(button, Scene.GamePlayConfig.ColorWrong, visit);
        TakeTouches(true);

        if (isAcceptGuiding || !countWrong.Add()) return;
        isAcceptGuiding = true;
        Scene.ListAnswer.GetCorrectAnswer()!.ScaleLoop();
    }

    async Task ShowVerdict(AnswerController button, Color color, CancellationToken visit)
    {
        button.ShowVerdict(color);
        await Wait.Milliseconds(2 * delay, visit);
        button.ClearVerdict();
    }

    async Task PlayAudioQuestion()
    {
        if (!isPlayAudioDone) return;
        isPlayAudioDone = false;

        // The question is spoken on through a hint, so it ends with the speaker and not with the visit.
        cancelTokenForPlayAudio ??= CancellationTokenSource.CreateLinkedTokenSource(Scene.Speaker.DestroyToken);
        try
        {
            var question = Scene.Speaker.GetAudioQuestion();
            await PlayAudioHelper.PlayAudio(question, cancelTokenForPlayAudio.Token, isShareAudioSource: true);
        }
        finally
        {
            isPlayAudioDone = true;
        }
    }

    void StopQuestion()
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        cancelTokenForPlayAudio?.Cancel();
        cancelTokenForPlayAudio?.Dispose();
        cancelTokenForPlayAudio = null;
    }

    void TakeTouches(bool on)
    {
        Scene.ListAnswer.SetRaycastAnswers(on);
        Scene.Speaker.IsOpen = on;
    }
}
