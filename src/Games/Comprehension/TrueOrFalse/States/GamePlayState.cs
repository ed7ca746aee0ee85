using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.LetMakeFirework;

public sealed record GamePlayStateDependency(
    BarQuestionController BarQuestion, BoomController Boom, ZurController ZurController, GamePlayConfig GamePlayConfig,
    ListAnimFireworkController ListAnimFireworkController, ListButtonAnswerController ListButtonAnswerController,
    ButtonSpeakerController ButtonSpeaker);

/// <summary>Zur lights the tapped answer. Every third bang of the game brings the hand, and so does doing nothing.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency>, EventListener<AnswerChannel>
{
    const float TIME_GUIDING = 7;
    static readonly Vector2 BoomOffset = new(0, 1.8f);

    readonly IdleTimer timer = new(TIME_GUIDING);
    readonly WrongCount countWrong = new(untilHelp: 3);
    readonly SpokenPrompt question = new();

    protected override string LeftEarlyWarning => "GamePlayState.OnEnter Canceled.";

    public override void OnUpdate()
    {
        // The timer rests while an answer is shown, so that no hint cuts into the fireworks.
        if (Scene.ButtonSpeaker.IsOpen && timer.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        timer.Reset();
        if (eventType.Data is ButtonAnswerController button) Run(visit => Light(button, visit));
        else Run(visit => question.Say([Scene.BarQuestion.AudioQuestion], visit));
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        SetTappable(true);
        if (data is AnswerChannel tap) OnMMEvent(tap);
        return Task.CompletedTask;
    }

    async Task Light(ButtonAnswerController button, CancellationToken visit)
    {
        SetTappable(false);
        button.IsChosen = true;
        question.Cut();
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxDrop);
        await Scene.ZurController.Light(button.IsOnTheRight).UntilCompleted(visit);
        await (button.IsCorrect ? ShowFireworks(button, visit) : Explode(button, visit));
    }

    async Task ShowFireworks(ButtonAnswerController button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxCorrect);
        Scene.ZurController.Cheer(button.IsOnTheRight);
        button.Launch();
        await Scene.ListAnimFireworkController.PlayAnimInGame(button.Owner.Position, visit);
        Raise(new StateChannel(StateName.Status.PlayFinish));
    }

    async Task Explode(ButtonAnswerController button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxWrong);
        Scene.Boom.PlayAnim(button.Owner.Position + BoomOffset);
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxBoom);
        await Scene.ZurController.Fall(button.IsOnTheRight).UntilCompleted(visit);

        Scene.ZurController.PlayAnimZurIdle();
        SetTappable(true);
        if (countWrong.Add()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    void SetTappable(bool isOpen)
    {
        Scene.ListButtonAnswerController.SetRaycastAnswers(isOpen);
        Scene.ButtonSpeaker.IsOpen = isOpen;
    }
}
