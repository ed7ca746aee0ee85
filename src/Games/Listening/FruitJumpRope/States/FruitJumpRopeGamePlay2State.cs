using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.FruitJumpRope;

public sealed record GamePlay2Dependency(
    ListAnswerButtonController ListAnswerButtonController, GroupFruitController GroupFruitController,
    List<Answer2Controller> ListAnswer2Controller, FireworkController FireworkController, GuidingController GuidingController,
    SoundData Sounds);

/// <summary>The word is picked among three. The choices open only once it has been asked for.</summary>
public sealed class FruitJumpRopeGamePlay2State : GameState<GamePlay2Dependency>, EventListener<ButtonAnswerChannel>
{
    readonly IdleTimer idle = new(seconds: 7);
    readonly WrongCount countFalse = new(untilHelp: 3);
    readonly Interruptible hint = new();

    List<Answer2Controller> Choices => Scene.ListAnswer2Controller;

    AnimFruitController Fruit => Scene.GroupFruitController.AnimFruitCurrent;

    public override void OnUpdate()
    {
        if (idle.Tick()) Run(visit => hint.Run(GuidingClick, visit));
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        if (eventType.Data is not Answer2Controller choice) return;
        idle.Reset();
        hint.Stop();
        Choices.SetOpen(false);
        Run(visit => choice.IsCorrect ? Accept(choice, visit) : Refuse(choice, visit));
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay2");
        countFalse.Reset();
        foreach (var (index, choice) in Choices.Index())
        {
            PlayAudioHelper.PlayAudio(Scene.Sounds.Pop(index));
            choice.ScaleButton();
            await Wait.Milliseconds(300, visit);
        }

        await PlayAudioHelper.PlayAudio(Scene.Sounds.CTA, visit);
        await PlayAudioHelper.PlayAudio(Scene.ListAnswerButtonController.AudioAnswerCurrent, visit);
        ListenDuring(visit, this);
        Choices.SetOpen(true);
    }

    async Task Accept(Answer2Controller choice, CancellationToken visit)
    {
        choice.Correct();
        PlayAudioHelper.PlayAudio(Scene.Sounds.Correct);
        Scene.FireworkController.Burst(choice.Owner);
        await Fruit.AnimHappy(visit);
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    async Task Refuse(Answer2Controller choice, CancellationToken visit)
    {
        choice.Shake();
        PlayAudioHelper.PlayAudio(Scene.Sounds.Wrong);
        await Fruit.AnimSad(visit);
        Choices.SetOpen(true);
        if (!countFalse.Add()) return;
        idle.Reset();
        await hint.Run(GuidingClick, visit);
    }

    Task GuidingClick(CancellationToken cancel) =>
        Scene.GuidingController.ShowTap(Choices.First(choice => choice.IsCorrect).Owner, cancel);
}
