using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS02WordMachine;

public sealed record BERS02WordMachineDragDoneStateDataObjectDependency(
    Controls Controls, Workshop Workshop, SceneObject MountPipe, SceneObject PointTopMountPipe, SceneObject PoinSentenceFadeOut,
    AudioClip AudioConveyor, BERS02WordMachineDragDoneConfig Config);

/// <summary>A right word goes through the machine and drops into its gap; a wrong one goes back.</summary>
public sealed class BERS02WordMachineDragDoneState
    : GameState<BERS02WordMachineDragDoneStateDataObjectDependency, BERS02WordMachineDragDoneStateData>
{
    /// <summary>How far above the middle of the sentence the word's fall ends, in world units.</summary>
    const float LandingHeight = 0.2f;

    protected override Task Visit(BERS02WordMachineDragDoneStateData data, CancellationToken visit)
    {
        var (currentTurn, maxTurn, earlierMistakes, drop) = data;
        var box = Scene.Controls.GetAnswerDrag(drop.NameObject)!;
        SoundManager.Instance.StopFxOneShot();
        box.IsOpen = false;
        box.IsChosen = true;
        return IsDragCorrect(box) && box.IsCorrect
            ? Accept(box, isLastTurn: currentTurn == maxTurn - 1, visit)
            : Refuse(box, needsHelp: earlierMistakes + 1 >= BERS02WordMachineGuiding.UntilHint, visit);
    }

    bool IsDragCorrect(BERS02WordMachineDragAnswer box) =>
        Vector2.Distance(box.Owner.Position, Scene.MountPipe.Position) < Scene.Config.DistanceAcceptCorrect;

    async Task Refuse(BERS02WordMachineDragAnswer box, bool needsHelp, CancellationToken visit)
    {
        Raise(new BERS02WordMachineEvent(Events.IncreaseWrong));
        await box.FlyHome(visit);
        Scene.Controls.ListAnswer.SetOpen(true);
        PlayAudioHelper.PlayAudio(Scene.Config.AudioAnswerReturn);
        Scene.Workshop.Robot.Act("sad");

        // A quick child would be at the next drop before the robot is done.
        if (!needsHelp) await Wait.Seconds(Scene.Workshop.Robot.DurationOf("sad"), visit);
        Raise(new BERS02WordMachineEvent(Events.DragWrong));
    }

    async Task Accept(BERS02WordMachineDragAnswer box, bool isLastTurn, CancellationToken visit)
    {
        Scene.Controls.SetOpen(false);
        await Swallow(box.Owner, visit);
        await StartActionCorrect(box, visit);
        await Wait.Milliseconds(500, visit);
        await Scene.Workshop.Sentence.SyncText(visit);
        await Wait.Milliseconds(isLastTurn ? 500 : 1000, visit);
        if (!isLastTurn)
        {
            PlayAudioHelper.PlayAudio(Scene.AudioConveyor);
            await Scene.Workshop.Conveyor.Carry(Scene.Workshop.Sentence.Owner, Scene.PoinSentenceFadeOut, visit);
            Scene.Workshop.Conveyor.IsActiveConveyor = true;
        }

        Raise(new BERS02WordMachineEvent(Events.DragDoneFinish));
    }

    async Task Swallow(SceneObject box, CancellationToken visit)
    {
        await box.MoveTo(Scene.PointTopMountPipe.Position, 0.2f).Eased(Ease.Linear).Await(visit);
        box.ScaleTo(0, 0.5f);
        await box.MoveTo(Scene.MountPipe.Position, 0.5f).Eased(Ease.Linear).Await(visit);
        foreach (var each in Scene.Controls.ListAnswer) each.Owner.ScaleTo(0, 0.4f).Eased(Ease.Linear);
        await Wait.Milliseconds(250, visit);
    }

    async Task StartActionCorrect(BERS02WordMachineDragAnswer box, CancellationToken visit)
    {
        var (_, _, pipe, _, sentence) = Scene.Workshop;
        Run(Work);
        await Wait.Milliseconds(600, visit);
        pipe.Act("pipeLower");
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.Config.AudioGatCan, loop: true);
        await Wait.Milliseconds(4500, visit);

        box.ShowWordAlone(pipe.Owner.Position, sentence.Owner.Scale.X);
        var fall = box.Owner.MoveYTo(sentence.Owner.Position.Y + LandingHeight, 0.5f).Await(visit);
        await Wait.Milliseconds(200, visit);
        PlayAudioHelper.PlayAudio(Scene.Config.SfxDropLetter);
        await fall;
        box.Owner.Scale = Vector2.Zero;
        sentence.FillGap();
    }

    /// <summary>The robot presses the button, and the machine works.</summary>
    async Task Work(CancellationToken visit)
    {
        var (robot, machine, _, _, _) = Scene.Workshop;
        machine.Play("defaultMachine_2");
        await robot.Perform("operate", visit);
        robot.Play("idle", loop: true);
        await machine.Perform("machineWorks", visit);
        machine.Play("defaultMachine_1", loop: true);
        SoundCommand.Play(SoundChannel.STOP_SOUND, null);
    }
}
