/*
 * Takes the taps during play and turns each into a knock, a swap or a wobble. Visit receives the
 * egg from the manager and starts listening; OnMMEvent then judges each tap. The tenth knock
 * hatches the egg and reports PlayFinish with it. The middle egg and the count are fields, so they
 * outlast a visit to GuidingState and play resumes where it stopped.
 */
using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.BreakTheEgg;

public sealed record GameplayStateDependency(
    List<ButtonEggController> ButtonEggControllers, SceneObject TargetPoint, GameplayConfig GameplayConfig,
    SceneObject ParentAnswer);

/// <summary>Counts the knocks on the egg in the middle. Until the first of them, another whole egg may take its place.</summary>
public sealed class GameplayState : GameState<GameplayStateDependency, ButtonEggController>, EventListener<AnswerChanel>
{
    const int MAX_CLICK = 10;
    const float SwappedScale = 1.35f;

    readonly IdleTimer timer = new(seconds: 7);

    /// <summary>The egg in the middle; none between two eggs.</summary>
    ButtonEggController? currentButtonEggController;
    /// <summary>
    /// Kept when the hint interrupts: after four knocks it stays 4, and a tap on the middle egg
    /// that ends the hint shows knock 5.
    /// </summary>
    int numberClick;
    /// <summary>
    /// True while a swap is in the air; taps are dropped and no hint starts until the egg lands.
    /// </summary>
    bool isMove;

    public override void OnUpdate()
    {
        if (timer.Tick() && !isMove) Raise(new StateChanel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        if (eventType.TypeEvent != AnswerChanel.Type.PointerDown || isMove || currentButtonEggController is not { } middle)
            return;

        timer.Reset();
        var tapped = eventType.Data;
        if (tapped == middle) HandleClick(middle);
        else if (tapped.Isclicked || middle.Isclicked) tapped.Wobble();
        else Run(visit => Swap(middle, tapped, visit));
    }

    /// <summary>Entered with the next egg, or with the one whose tap ended the hint: that may knock, but never swaps.</summary>
    protected override Task Visit(ButtonEggController egg, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.ButtonEggControllers.SetOpen(true);
        if (currentButtonEggController is null) currentButtonEggController = egg;
        else if (egg == currentButtonEggController) HandleClick(egg);
        else egg.Wobble();
        return Task.CompletedTask;
    }

    void HandleClick(ButtonEggController egg)
    {
        egg.ShowKnock(++numberClick);
        if (egg.Content.AudioPhonic is { } phonic) PlayAudioHelper.PlayAudio(phonic);
        PlayAudioHelper.PlayAudio(Scene.GameplayConfig.SfxBreak);
        if (numberClick < MAX_CLICK) return;

        // Cleared before the report, so that the next visit finds no middle egg, adopts the one it
        // is given and counts from 1 again.
        numberClick = 0;
        currentButtonEggController = null;
        Scene.ButtonEggControllers.SetOpen(false);
        egg.Hatch();
        Raise(new StateChanel(StateName.Status.PlayFinish, egg));
    }

    async Task Swap(ButtonEggController leaving, ButtonEggController coming, CancellationToken visit)
    {
        isMove = true;
        currentButtonEggController = coming;
        leaving.JumpBack();
        PlayAudioHelper.PlayAudio(Scene.GameplayConfig.SfxJump, isShareAudioSource: true);
        await coming.JumpToMiddle(Scene.TargetPoint, Scene.ParentAnswer, SwappedScale, Ease.InOutQuad).Await(visit);
        isMove = false;
    }
}
