using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.DizeduvOzaruvazUvur;

public sealed record NextTurnStateDependency(
    SceneObject PanelAnswer, List<ButtonAnswerController> ListButton, SceneObject PointMoveOut,
    List<CharacterController> ListCharacter, ScrollBackgroundController ScrollBackground, List<SceneObject> ListPointFinish,
    AnimCharacter AnimCharacter, HandleAnimController HandleAnim, List<SceneObject> ListPointOutCharacter, AnimPip AnimPip,
    NextTurnConfig NextTurnConfig);

/// <summary>Takes the words away. After the last turn the view hurries on to the finish line and the runners sprint in.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>, EventListener<AnswerChanel>
{
    const int Delay = 500;
    const float SlideSeconds = 0.5f, LeaveSeconds = 3, SprintSeconds = 4;

    /// <summary>The runners are out of sight, and the finish waits for the next screen of the track.</summary>
    bool isFinish;

    public void OnMMEvent(AnswerChanel eventType)
    {
        if (!isFinish) return;
        isFinish = false;
        Scene.ScrollBackground.BringFinishLine();
        Run(HandleFinish);
    }

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        ListenDuring(visit, this);
        StaticValue.CurrentTurn++;
        await Wait.Milliseconds(Delay, visit);
        Scene.PanelAnswer.MoveTo(Scene.PointMoveOut.Position, SlideSeconds).Eased(Ease.Linear);
        ResetButtonAnswer();
        if (StaticValue.CurrentTurn < maxTurn)
        {
            Raise(new StateChannel(StateName.Status.IntroFinish));
            return;
        }

        Scene.HandleAnim.SetActiveFin(true);
        foreach (var (runner, point) in Scene.ListCharacter.Zip(Scene.ListPointOutCharacter))
            runner.MoveTo(point.Position, LeaveSeconds, Ease.OutSine);
        await Wait.Seconds(LeaveSeconds, visit);
        isFinish = true;
    }

    void ResetButtonAnswer() => Scene.ListButton.ForEach(button => button.ResetColor());

    /// <summary>The child's runner always wins; the rivals' order is drawn.</summary>
    async Task HandleFinish(CancellationToken visit)
    {
        var movements = Scene.AnimCharacter;
        var order = Chance.Shuffled(Scene.ListCharacter.Zip(Scene.ListPointFinish)).OrderBy(lane => !lane.First.IsChoose);
        Scene.ListCharacter.ForEach(runner => runner.PlayAnimation(movements.AccelerateToFinish));
        foreach (var (index, (runner, mark)) in order.Index())
        {
            runner.Rank = index + 1;
            runner.MoveTo(mark.Position, SprintSeconds, Ease.Linear)
                .OnComplete(() => runner.PlayAnimation(movements.Stop, then: movements.Idle));
            if (!runner.IsChoose) await Wait.Milliseconds(Delay / 2, visit);
        }

        await Wait.Milliseconds(Delay, visit);
        PlayAudioHelper.PlayAudio(Scene.NextTurnConfig.SfxYeah);
        Scene.HandleAnim.PlayAnimPip(Scene.AnimPip.Flutter, then: Scene.AnimPip.Idle);
        await Wait.Milliseconds(9 * Delay, visit);
        Raise(new StateChannel(StateName.Status.PreEndGameStart));
    }
}
