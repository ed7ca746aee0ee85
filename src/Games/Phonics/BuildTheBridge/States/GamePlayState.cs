/*
 * Judges each tapped bubble against the next phonic of the word. Visit sets up the turn; OnMMEvent
 * then shuts off further taps and starts Accept or Refuse. Accept moves currentIndexSelectWord on
 * and starts Build, which lays the planks and lets taps in again, while Refuse lets them in
 * itself. When the index reaches amountBubble, GamePlayFinish goes to the manager.
 */
using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.BuildTheBridge;

public sealed record GamePlayDependency(
    RezodaSystem RezodaSystem, UnderlineSystem UnderlineSystem, FireworkSystem FireworkSystem, AudioClip SfxWrong,
    AudioClip SfxCasieSad, AudioClip SfxFireWork, AudioClip SfxPin, AudioClip SfxRope, AudioClip SfxWoodPart,
    List<AudioClip> ListSfxRight, List<AudioClip> ListSfxTap, BridgeController BridgeController, BubbleSystem BubbleSystem,
    GuidingController GuidingController);

/// <summary>Judges the taps on the bubbles, which must come in the order of the word.</summary>
public sealed class GamePlayState : GameState<GamePlayDependency, GamePlayData>, EventListener<BubbleChannel>
{
    const float HandScale = 0.7f;

    readonly IdleTimer idle = new(seconds: 7);
    readonly WrongCount wrongTaps = new(untilHelp: 3);
    readonly Interruptible hint = new();

    int currentIndexSelectWord, amountBubble;

    BubbleSystem Bubbles => Scene.BubbleSystem;

    /// <summary>
    /// With three phonics the index is 0, 1 and 2 during play and 3 after the last right tap.
    /// Expected has no phonic to point at by then, so this is checked first.
    /// </summary>
    bool IsWordWhole => currentIndexSelectWord == amountBubble;

    BubbleManager Expected => Bubbles.ChoseBubble(currentIndexSelectWord);

    public override void OnUpdate()
    {
        // Tick comes last, so idle time is not counted while the hand is showing or once the word
        // is whole.
        if (IsWordWhole || hint.IsRunning || !idle.Tick()) return;
        Scene.GuidingController.Scale(new(HandScale));
        Run(visit => hint.Run(shown => Scene.GuidingController.ShowTap(Expected.Owner, shown), visit));
    }

    public void OnMMEvent(BubbleChannel eventType)
    {
        HideGuilding();
        // Taps stay off until Build or Refuse turns them on. A new way of answering a tap must do
        // the same, or the bubbles stay dead.
        Bubbles.SetEnableBubbleClick(false);
        var tapped = eventType.Data;
        Run(visit => tapped.IsCorrect ? Accept(tapped, visit) : Refuse(tapped, visit));
    }

    protected override Task Visit(GamePlayData data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        amountBubble = data.AmountBubble;
        Scene.BridgeController.SetUpStepAnimation(amountBubble);
        // The same state object serves every word, so what the last one left behind is cleared
        // before the first bubble is expected.
        currentIndexSelectWord = 0;
        wrongTaps.Reset();
        idle.Reset();
        Bubbles.Expect(0);
        return Task.CompletedTask;
    }

    async Task Accept(BubbleManager tapped, CancellationToken visit)
    {
        // The field goes up below, while the bridge step, the pop and the underline still belong
        // to the phonic just tapped.
        var index = currentIndexSelectWord;
        wrongTaps.Reset();
        // Not awaited, so the planks fall while the bubble pops and the sounds play. The visit's
        // token is not passed on, so leaving the state does not cut the step short.
        Run(_ => Build(index), "Step OperationCanceledException", failed: "");
        // Both lists are read by currentIndexSelectWord and must come before it is raised. With
        // three clips, the fourth phonic has index 3 and plays the first clip again.
        PlayRandomAudioInList(Scene.ListSfxTap);
        PlayRandomAudioInList(Scene.ListSfxRight);
        PlayAudioHelper.PlayAudio(Scene.SfxFireWork);
        currentIndexSelectWord++;

        Scene.FireworkSystem.GetFirework(tapped.Owner.Position);
        Bubbles.Pop(tapped, index);
        foreach (var slot in Scene.UnderlineSystem.ListCurrentUnderline.Where(slot => slot.Index == index))
        {
            slot.AppearText();
            Scene.FireworkSystem.GetFirework(slot.Owner.Position);
        }

        var joy = Scene.RezodaSystem.PlayAnimationChosenCorrect();
        if (!IsWordWhole)
        {
            Bubbles.Expect(currentIndexSelectWord);
            return;
        }

        // Lets Casie's joy play out before the last phonic ends the state; her animation call
        // returned its length in seconds.
        await Wait.Seconds(joy, visit);
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }

    void HideGuilding()
    {
        hint.Stop();
        idle.Reset();
    }

    /// <summary>The clips take turns, by the phonic's place in the word.</summary>
    void PlayRandomAudioInList(List<AudioClip> clips) => PlayAudioHelper.PlayAudio(clips[currentIndexSelectWord % clips.Count]);

    /// <summary>The last planks may still be falling when the state is left.</summary>
    async Task Build(int step)
    {
        // The first phonic brings up the bridge, and later ones add to it: three phonics call
        // Appear, Step(1) and Step(2).
        if (step == 0)
        {
            PlayAudioHelper.PlayAudio(Scene.SfxPin);
            PlayAudioHelper.PlayAudio(Scene.SfxRope);
            await Scene.BridgeController.Appear();
        }
        else
        {
            PlayAudioHelper.PlayAudio(Scene.SfxWoodPart);
            await Scene.BridgeController.Step(step);
        }

        Bubbles.SetEnableBubbleClick(true);
    }

    async Task Refuse(BubbleManager tapped, CancellationToken visit)
    {
        // Accept resets this count, so the help is for repeated wrong taps on one phonic, and it
        // marks the bubble that is due.
        if (wrongTaps.Add()) Expected.ScaleGuilding();
        PlayAudioHelper.PlayAudio(Scene.SfxWrong);
        PlayAudioHelper.PlayAudio(Scene.SfxCasieSad);
        Scene.RezodaSystem.PlayAnimationChosenWrong();
        await tapped.ChosenInCorrect(visit);
        tapped.ResetChossen();
        await Wait.Milliseconds(300, visit);
        // Reached after the wrong-tap effect and 0.3 seconds more. The index has not moved, so the
        // same phonic is still expected.
        Bubbles.SetEnableBubbleClick(true);
    }
}
