using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.ZorezudOvozove;

public sealed record GamePlayStateDependency(
    GamePlayConfig GamePlayConfig, ListAnswerController ListAnswer, FireworkController Firework, SpeakerController Speaker);

/// <summary>Judges the taps. It is entered with nothing, or with a tap that was made during the hint.</summary>
/// <param name="delay">Milliseconds between a tap and its verdict, which is shown twice as long.</param>
public sealed class GamePlayState(int delay) : GameState<GamePlayStateDependency>, EventListener<AnswerChannel>
{
    const int TIME_GUIDING = 7, WrongTapsBeforeHelp = 3;

    float timer;
    int countWrong;
    AnswerController correctAnswer;

    /// <summary>The right button pulses after too many wrong taps, so idling needs no hint.</summary>
    bool isAcceptGuiding;

    bool isPlayAudioDone = true;
    CancellationTokenSource? cancelTokenForPlayAudio;

    protected override string LeftEarlyWarning => "PlayState.OnEnter Canceled.";

    public override void OnUpdate()
    {
        timer += Clock.Delta;
        if (timer < TIME_GUIDING || isAcceptGuiding) return;
        timer = 0;
        ObserverManager.TriggerEvent(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        timer = 0;
        switch (eventType.TypeEvent)
        {
            case AnswerChannel.Type.Speaker: PlayAudioQuestion().Forget(); break;
            case AnswerChannel.Type.Answer: Run(visit => Judge((AnswerController)eventType.Data!, visit)); break;
        }
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        (timer, countWrong, isAcceptGuiding) = (0, 0, false);
        correctAnswer = Scene.ListAnswer.GetCorrectAnswer()!;
        TakeTouches(true);
        if (data is AnswerChannel tap) OnMMEvent(tap);
        return Task.CompletedTask;
    }

    async Task Judge(AnswerController button, CancellationToken visit)
    {
        TakeTouches(false);
        StopQuestion();
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxClick);
        if (button == correctAnswer) button.KillAnimation();
        button.HandleClick();
        await Wait.Milliseconds(delay, visit);

        await (button.IsCorrect ? Praise(button, visit) : Refuse(button, visit));
    }

    async Task Praise(AnswerController button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxCorrect);
        PlayAudioHelper.PlayAudio(button.AudioNumber);
        HandleFirework(button.Owner.Position);
        await ShowVerdict(button, Scene.GamePlayConfig.ColorCorrect, visit);

        ObserverManager.TriggerEvent(new StateChannel(StateName.Status.PlayFinish));
    }

    async Task Refuse(AnswerController button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxWrong);
        button.ShakeButton(0.3f, strength: 60, vibrato: 10);
        await ShowVerdict(button, Scene.GamePlayConfig.ColorWrong, visit);
        TakeTouches(true);

        // A second pulse on top of the first would swing between 1.2 and wherever the first one stood.
        if (++countWrong < WrongTapsBeforeHelp || isAcceptGuiding) return;
        (isAcceptGuiding, countWrong) = (true, 0);
        GuidingState.Pulse(correctAnswer);
    }

    async Task ShowVerdict(AnswerController button, Color color, CancellationToken visit)
    {
        button.ChangeColor(color);
        await Wait.Milliseconds(2 * delay, visit);
        button.ResetColor();
    }

    void HandleFirework(Vector2 position)
    {
        Scene.Firework.SetPosition(position);
        Scene.Firework.SetActive(true);
        Scene.Firework.PlayAnimation(false, null, null);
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
        Scene.Speaker.SetRaycast(on);
    }
}
