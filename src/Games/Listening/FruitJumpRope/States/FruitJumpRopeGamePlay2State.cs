using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.FruitJumpRope;

public sealed record GamePlay2Dependency(
    ListAnswerButtonController ListAnswerButtonController, GroupFruitController GroupFruitController,
    List<Answer2Controller> ListAnswer2Controller, FireworkController FireworkController, GuidingController GuidingController,
    AudioClip AudioPop1, AudioClip AudioPop2, AudioClip AudioPop3, AudioClip AudioCTA, AudioClip AudioCorrect,
    AudioClip AudioWrong);

/// <summary>The word is picked among three. The choices open only once it has been asked for.</summary>
public sealed class FruitJumpRopeGamePlay2State : GameState<GamePlay2Dependency>, EventListener<ButtonAnswerChannel>
{
    readonly IdleTimer idle = new(seconds: 7);
    readonly WrongCount countFalse = new(untilHelp: 3);
    readonly Interruptible hint = new();

    protected override string LeftEarlyWarning => "FruitJumpRopeGamePlay2State canceled.";

    List<Answer2Controller> Choices => Scene.ListAnswer2Controller;

    AnimFruitController Fruit => Scene.GroupFruitController.AnimFruitCurrent;

    public override void OnUpdate()
    {
        if (Choices.Exists(choice => choice.IsOpen) && idle.Tick()) Run(visit => hint.Run(GuidingClick, visit));
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        if (eventType.Data is not Answer2Controller choice) return;
        idle.Reset();
        hint.Stop();
        Choices.SetOpen(false);
        Run(visit => choice.IsCorrect ? Accept(choice, visit) : Refuse(choice, visit));
    }

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay2");
        countFalse.Reset();
        await PlayScaleEffect(visit);
        await PlayAudioHelper.PlayAudio(Scene.AudioCTA, visit);
        await PlayAudioHelper.PlayAudio(Scene.ListAnswerButtonController.AudioAnswerCurrent, visit);
        ListenDuring(visit, this);
        idle.Reset();
        Choices.SetOpen(true);
    }

    async Task PlayScaleEffect(CancellationToken visit)
    {
        AudioClip[] pops = [Scene.AudioPop1, Scene.AudioPop2, Scene.AudioPop3];
        foreach (var (choice, pop) in Choices.Zip(pops))
        {
            PlayAudioHelper.PlayAudio(pop);
            choice.ScaleButton();
            await Wait.Milliseconds(300, visit);
        }
    }

    async Task Accept(Answer2Controller choice, CancellationToken visit)
    {
        choice.Correct();
        PlayAudioHelper.PlayAudio(Scene.AudioCorrect);
        Scene.FireworkController.Burst(choice.Owner);
        await Fruit.AnimHappy(visit);
        DebugPivran.Log(() => "NextMiniTurn");
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    async Task Refuse(Answer2Controller choice, CancellationToken visit)
    {
        choice.Shake();
        PlayAudioHelper.PlayAudio(Scene.AudioWrong);
        await Fruit.AnimSad(visit);
        Choices.SetOpen(true);
        if (!countFalse.Add()) return;
        idle.Reset();
        await hint.Run(GuidingClick, visit);
    }

    Task GuidingClick(CancellationToken cancel) =>
        Scene.GuidingController.ShowTap(Choices.First(choice => choice.IsCorrect).Owner, cancel);
}
