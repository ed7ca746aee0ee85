/*
 * Plays the opening of a turn, one awaited stage after another. Visit starts the music, brings
 * Casie to the gap, lets her spy the picture on the first visit, then has AppearComponent bring
 * the stone forward, speak the task and show the slots and bubbles. InitState must have run before
 * it, because the picture, slots and bubbles shown here are the ones laid out there. The bubbles
 * are opened and IntroFinish is raised last, so a listener finds the scene complete.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.BuildTheBridge;

public sealed record IntroDependency(
    AudioClip BackgroundAudioClip, AudioClip RezodaInAudioClip, AudioClip Whoos, AudioClip IntroOne, AudioClip IntroTwo,
    AudioClip MakeAWord, RezodaSystem RezodaSystem, FeatheredManager FeatheredManager, StoneManager StoneManager,
    UnderlineSystem Underline, BubbleSystem BubbleSystem, float TimeFeatherMove);

/// <summary>Casie comes to the gap, the picture is shown, and the bubbles appear.</summary>
public sealed class IntroState : GameState<IntroDependency, IntroData>
{
    /// <summary>
    /// Outlives a visit, so later visits to the same state object skip the binoculars and let her
    /// idle.
    /// </summary>
    bool isPlayFirstDone;

    protected override StepName? LoggedAs => new("IntroState", "OnEnter");

    protected override async Task Visit(IntroData data, CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.BackgroundAudioClip, loop: true);
        await Wait.Milliseconds(1000, visit);
        await ComeToTheGap(visit);
        if (isPlayFirstDone) Scene.RezodaSystem.PlayAnimationIdle();
        else await FeatheredEffect(visit).Logged("IntroState.FeatheredEffect Canceled.", "IntroState: FeatheredEffect error: ");
        isPlayFirstDone = true;

        await AppearComponent(data.AudioWord, visit)
            .Logged("IntroState.AppearComponent Canceled.", "IntroState: AppearComponent error: ");
        Scene.BubbleSystem.SetEnableBubbleClick(true);
        Raise(new StateChannel(StateStatus.IntroFinish));
    }

    async Task ComeToTheGap(CancellationToken visit)
    {
        // The running sound is looped and would not end by itself; STOP_SOUND ends it once she has
        // arrived.
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.RezodaInAudioClip, loop: true);
        await Scene.RezodaSystem.MoveToStart(visit);
        Raise(new SoundChannel(SoundChannel.STOP_SOUND));
        await Scene.RezodaSystem.Halt(visit);
        // Not awaited, so she turns to the bridge while the line is still being spoken.
        PlayAudioHelper.PlayAudio(Scene.IntroOne);
        await Scene.RezodaSystem.LookAtBridge(visit);
        PlayAudioHelper.PlayAudio(Scene.Whoos);
    }

    /// <summary>She spies the picture through her binoculars.</summary>
    async Task FeatheredEffect(CancellationToken visit)
    {
        await Scene.RezodaSystem.TakeOutBinoculars(visit);
        // The hole is put one unit along Y from her before the dark view is switched on, so it is
        // not seen jumping there.
        Scene.FeatheredManager.SetViewMaskTransform(Scene.RezodaSystem.Owner.Position + Vector2.UnitY);
        Scene.FeatheredManager.Owner.SetActive(true);
        await Wait.Milliseconds(500, visit);
        await Scene.FeatheredManager.MoveTo(Scene.StoneManager.Owner.Position, Scene.TimeFeatherMove).Await(visit);
        await Wait.Milliseconds(250, visit);
        // The fade is not awaited. It runs while she puts the binoculars away, and the 250 ms wait
        // below matches its 0.25 s.
        Scene.FeatheredManager.FadeOut(0.25f);
        Scene.RezodaSystem.PlayAnimationFromTakeBinocularsToIdle();
        await Wait.Milliseconds(250, visit);
    }

    async Task AppearComponent(AudioClip? word, CancellationToken visit)
    {
        await Scene.StoneManager.MoveAndScaleToMidle().Await(visit);
        await PlayAudioHelper.PlayAudio(Scene.IntroTwo, visit);
        // The longer of the two sets the pace: the stone needs 1 s to go back, but a 3 s sentence
        // holds the next step for 3 s.
        await Task.WhenAll(
            PlayAudioHelper.PlayAudio(Scene.MakeAWord, visit), Scene.StoneManager.MoveAndScaleToOriginal().Await(visit));
        // Not awaited, so the slots and bubbles appear while the word is heard.
        PlayAudioHelper.PlayAudio(word);
        Scene.Underline.Appear();
        await Scene.BubbleSystem.Appear(visit);
    }
}
