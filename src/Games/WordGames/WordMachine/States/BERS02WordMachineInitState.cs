using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS02WordMachine;

public sealed record BERS02WordMachineInitStateDataObjectDependency(
    Controls Controls, Workshop Workshop, SceneObject UiItemsAnswer, IntroNameGameController IntroController,
    AudioClip AudioNameGame);

/// <summary>Lays the turn out, the first one after the title.</summary>
public sealed class BERS02WordMachineInitState : GameState<BERS02WordMachineInitStateDataObjectDependency, BERS02WordMachineInitStateData>
{
    const float SPACING_LEFT_RIGHT = 350, Spacing = 50;

    /// <summary>By how much the gap is narrower than the right answer's box.</summary>
    const float GapInset = 70;

    protected override string LeftEarlyWarning => "Intro OnEnter was cancelled.";

    protected override async Task Visit(BERS02WordMachineInitStateData data, CancellationToken visit)
    {
        var (turn, number) = data;
        GameHelper.Instance.EnableTouch();
        GameHelper.SetMultiTouchEnabled(false);
        if (number == 0) await Open(visit);

        var boxes = Scene.Controls.ListAnswer;
        foreach (var (index, box) in boxes.Index()) box.SetData(turn.ListDataAnswer.ElementAtOrDefault(index));
        Scene.Controls.Picture.InitImageQuestion(turn.ImageQuestion);
        Scene.Workshop.Sentence.InitTextMesh(turn, gapWidth: boxes.First(box => box.IsCorrect).Owner.Width - GapInset);
        Raise(new BERS02WordMachineEvent(Events.InitFinish, LineUp(boxes[..turn.ListDataAnswer.Count])));
    }

    async Task Open(CancellationToken visit)
    {
        await Wait.Milliseconds(200, visit);
        await PlayAudioHelper.PlayAudio(Scene.AudioNameGame, visit, isShareAudioSource: true);
        await Wait.Milliseconds(200, visit);
        DebugPivran.Log(() => "FADE PANEL1");
        await Scene.IntroController.FadeInPanelDark(visit);
        LiftDark().Forget();
        Scene.Workshop.Machine.Owner.SetActive(true);
        Scene.Workshop.Robot.Owner.SetActive(true);
    }

    async Task LiftDark()
    {
        await Scene.IntroController.FadeOutPanelDark();
        DebugPivran.Log(() => "FADE PANEL2");
    }

    /// <summary>Puts the boxes side by side, and tells the scale at which they fit their row.</summary>
    float LineUp(List<BERS02WordMachineDragAnswer> boxes)
    {
        var total = boxes.Sum(box => box.Owner.Width + Spacing);
        var room = Scene.UiItemsAnswer.Width;
        var scale = room < total ? room / (total + SPACING_LEFT_RIGHT) : 1;
        foreach (var (box, x) in boxes.Zip(CentredRow.Places(boxes.ConvertAll(box => box.Owner.Width), Spacing)))
        {
            box.Owner.LocalPosition = new(scale * x, 0);
            box.SettleHere();
        }

        return scale;
    }
}
