namespace Pivran.PivranGo.BERS02WordMachine;

public sealed record BERS02WordMachineClickStateDataObjectDependency(
    Controls Controls, SkeletonGraphic Robot, BERS02WordMachineGuiding Guiding);

/// <summary>A tap on an answer says its word; one on the sentence or its picture says the sentence.</summary>
public sealed class BERS02WordMachineClickState
    : GameState<BERS02WordMachineClickStateDataObjectDependency, BERS02WordMachineClickStateData>
{
    protected override async Task Visit(BERS02WordMachineClickStateData data, CancellationToken visit)
    {
        var (tap, turn) = data;
        var box = Scene.Controls.GetAnswerDrag(tap.NameObject);
        if (box is null) DebugPivran.Log(() => "state Click, click Image Question ");
        Scene.Guiding.DestroyGuding();
        if (Scene.Robot.CurrentAnimation != "idle") Scene.Robot.Play("idle", loop: true);

        // The tap may have cut short the state that would have opened the answers again.
        Scene.Controls.SetOpen(true);

        // What is speaking takes no second tap until this state is left.
        TakeTaps(false);
        visit.Register(() => TakeTaps(true));
        var clip = box is null ? turn.Sentence.Clip : box.Answer?.Audio;
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, clip, visit);
        Raise(new BERS02WordMachineEvent(Events.ClickDone));

        void TakeTaps(bool takes)
        {
            if (box is null) Scene.Controls.Question.TakesTaps = takes;
            else box.TakesTaps = takes;
        }
    }
}
