using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.VADiz;

public sealed record IntroStateDependency(
    ListButtonAnswerController ListButtonAnswerController, ListButtonTelevisionController ListButtonTelevisionController,
    ButtonSpeakerController ButtonSpeaker, IntroConfig IntroConfig, BossController Boss, SceneObject PointFushion,
    ReviewWordController ReviewWordController, SkeletonGraphic Smoker);

/// <summary>Wakes the televisions one by one for the child to tap, fuses them into the robot and brings the answers.</summary>
public sealed class IntroState : GameState<IntroStateDependency, object?>, EventListener<AnswerChannel>
{
    const int TIME_GUIDING = 7;

    readonly AnswerWait wait = new(silence: TIME_GUIDING, unanswered: 3 * TIME_GUIDING);

    /// <summary>The next television to wake.</summary>
    int index;

    int maxTelevision;

    /// <summary>The one that waits for its tap. Only then does the wait go on: a hint would cut the fusion short.</summary>
    ButtonTelevisionController? currentTelevition;

    protected override string LeftEarlyWarning => new StepName("IntroState", "OnEnter").Canceled;

    ListButtonTelevisionController Row => Scene.ListButtonTelevisionController;

    int Delay => Scene.IntroConfig.Delay500;

    public override void OnUpdate()
    {
        if (currentTelevition is not null && wait.Tick())
            Raise(new StateChannel(StateName.Status.GuidingStart, currentTelevition));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        wait.Restart(byAnswer: eventType.Data is ButtonTelevisionController);
        if (eventType.Data is ButtonTelevisionController television) Run(visit => SwitchOn(television, visit));
        else if (eventType.TypeEvent != AnswerChannel.Type.Speaker) return;
        else if (index < maxTelevision || currentTelevition is not null) AskForTap();
        else PlayAudioHelper.PlayAudio(Scene.ButtonSpeaker.AudioQuestion, isShareAudioSource: true);
    }

    /// <summary>Entered with a new turn or, after the hint, with the tap that ended it, if any.</summary>
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        if (data is AnswerChannel tap) OnMMEvent(tap);
        if (data is not DataTurn turn) return;

        index = 0;
        maxTelevision = turn.ListLetter.Count;
        Scene.ListButtonAnswerController.InitDataAnswers(turn.ListAnswer);
        Scene.ButtonSpeaker.AudioQuestion = turn.AudioWord;
        Scene.Boss.SetWord(turn.Word);
        Scene.ReviewWordController.SetImageWord(turn.ImageWord);
        Scene.ReviewWordController.SetWord(turn.Word);
        Row.SetActiveButtonTelevisions(maxTelevision);
        Row.InitDataQuestion(turn.ListLetter, turn.ListAudioLetter);
        await Row.LayOut(Delay / 2, visit);
        Row.PopupTelevisions(1, 0.3f);
        await HandleActionTelevision(visit);
    }

    void AskForTap() => PlayAudioHelper.PlayAudio(Scene.IntroConfig.AudioCTAOne, isShareAudioSource: true);

    async Task SwitchOn(ButtonTelevisionController television, CancellationToken visit)
    {
        currentTelevition = null;
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        television.Transform();
        await Wait.Milliseconds(Delay * 3, visit);
        await HandleActionTelevision(visit);
    }

    async Task HandleActionTelevision(CancellationToken visit)
    {
        if (index < maxTelevision)
        {
            currentTelevition = Row.GetTelevision(index++);
            AskForTap();
            currentTelevition.WakeUp();
            return;
        }

        await Fuse(visit);
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxPop);
        await Scene.ListButtonAnswerController.MoveAnswers(visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task Fuse(CancellationToken visit)
    {
        await Wait.Milliseconds(Delay, visit);
        Row.MoveCurrentTelevision(Scene.PointFushion.Position, 0.5f);
        await Wait.Milliseconds(Delay / 2, visit);

        Scene.Smoker.Owner.SetActive(true);
        Scene.Smoker.Reinitialize();
        Scene.Boss.Appear(0.75f);
        Row.PopupTelevisions(0, 0.4f);
        await PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxTransfomBoss, visit);
        await Row.LayOut(Delay / 5, visit);
    }
}
