using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.FruitJumpRope;

public sealed record GamePlayDependency(
    GroupFruitController GroupFruitController, ListAnswerButtonController ListAnswerButtonController, AudioClip AudioJump,
    FireworkController FireworkController, AudioClip AudioPop1, GuidingController GuidingController);

/// <summary>The word is tapped on each of its five buttons, and each time the fruit skips twice.</summary>
public sealed class FruitJumpRopeGamePlayState : GameState<GamePlayDependency>, EventListener<ButtonAnswerChannel>
{
    const int JumpsPerTap = 2;

    readonly IdleTimer idle = new(seconds: 7);
    readonly Interruptible hint = new();

    ListAnswerButtonController Buttons => Scene.ListAnswerButtonController;

    public override void OnUpdate()
    {
        if (idle.Tick()) Run(visit => hint.Run(GuidingClick, visit));
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        if (eventType.Data is ButtonAnswerController button) Run(visit => Skip(button, visit));
    }

    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring(visit, this);
        return Task.CompletedTask;
    }

    Task GuidingClick(CancellationToken cancel) => Scene.GuidingController.ShowTap(Buttons.ButtonCurrent.Owner, cancel);

    async Task Skip(ButtonAnswerController button, CancellationToken visit)
    {
        idle.Reset();
        hint.Stop();
        button.IsOpen = false;
        button.SetStateTrue();
        PlayAudioHelper.PlayAudio(Buttons.AudioAnswerCurrent);
        Scene.FireworkController.Burst(button.Owner);
        await Scene.GroupFruitController.AnimFruitCurrent.Skip(JumpsPerTap, Scene.AudioJump, visit);
        await button.FadeOutText().Await(visit);
        await NextButton(visit);
    }

    async Task NextButton(CancellationToken visit)
    {
        if (!Buttons.MoveOn())
        {
            Raise(new StateChannel(StateName.Status.PlayFinish));
            return;
        }

        DebugPivran.Log(() => "NextButton");
        await Buttons.ButtonCurrent.ScaleButton(visit);
        PlayAudioHelper.PlayAudio(Scene.AudioPop1);
    }
}
