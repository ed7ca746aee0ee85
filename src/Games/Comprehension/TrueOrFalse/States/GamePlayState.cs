using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.LetMakeFirework;

public sealed record GamePlayStateDependency(
    BarQuestionController BarQuestion, BoomController Boom, ZurController ZurController, GamePlayConfig GamePlayConfig,
    ListAnimFireworkController ListAnimFireworkController, ListButtonAnswerController ListButtonAnswerController,
    ButtonSpeakerController ButtonSpeaker);

/// <summary>Zur lights the tapped answer. Every third bang of the game brings the hand, and so does doing nothing.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    const float TIME_GUIDING = 7;
    static readonly Vector2 BoomOffset = new(0, 1.8f);

    readonly AnswerWait wait = new(silence: TIME_GUIDING, unanswered: 3 * TIME_GUIDING);
    readonly WrongCount countWrong = new(untilHelp: 3);
    readonly SpokenPrompt question = new();

    ZurController Zur => Scene.ZurController;

    public override void OnUpdate()
    {
        // The wait rests while an answer is shown, so that no hint cuts into the fireworks.
        if (Scene.ButtonSpeaker.IsOpen && wait.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        wait.Restart(byAnswer: eventType.Data is ButtonAnswerController);
        if (eventType.Data is ButtonAnswerController button) Run(visit => Light(button, visit));
        else Run(visit => question.Say([Scene.BarQuestion.AudioQuestion], visit));
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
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
        await (IsOnTheRight(button) ? Zur.PlayAnimationRigh(visit) : Zur.PlayAnimationLeft(visit));
        await (button.IsCorrect ? ShowFireworks(button, visit) : Explode(button, visit));
    }

    async Task ShowFireworks(ButtonAnswerController button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxCorrect);
        Run(_ => Cheer(IsOnTheRight(button)));
        button.Launch();
        Scene.ListAnimFireworkController.SetActiveListFireworkInGame(true);
        try
        {
            await Scene.ListAnimFireworkController.PlayAnimInGame(button.Owner.Position, visit);
        }
        catch (OperationCanceledException)
        {
            DebugPivran.LogWarning(() => new StepName("GamePlayState", "OnEnter").Canceled);
            throw;
        }

        Scene.ListAnimFireworkController.SetActiveListFireworkInGame(false);
        Raise(new StateChannel(StateName.Status.PlayFinish));
    }

    /// <summary>Zur finishes his cheer even if the fireworks, which end this state, are over sooner.</summary>
    async Task Cheer(bool onTheRight)
    {
        var cancel = Zur.DestroyToken;
        await (onTheRight ? Zur.PlayAnimationRighCorrect(cancel) : Zur.PlayAnimationLeftCorrect(cancel));
        Zur.PlayAnimZurIdle();
    }

    async Task Explode(ButtonAnswerController button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxWrong);
        Scene.Boom.SetPosition(button.Owner.Position + BoomOffset);
        Scene.Boom.SetActive(true);
        Scene.Boom.PlayAnim();
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxBoom);
        await (IsOnTheRight(button) ? Zur.PlayAnimationRighFail(visit) : Zur.PlayAnimationLeftFail(visit));

        Zur.PlayAnimZurIdle();
        SetTappable(true);
        if (countWrong.Add()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    static bool IsOnTheRight(ButtonAnswerController button) => button.GetTypeAnswer() == "right";

    void SetTappable(bool isOpen)
    {
        Scene.ListButtonAnswerController.SetRaycastAnswers(isOpen);
        Scene.ButtonSpeaker.IsOpen = isOpen;
    }
}
