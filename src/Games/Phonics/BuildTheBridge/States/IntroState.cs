using Pivran.Game.Helper;

namespace Pivran.Game.BuildTheBridge;

public sealed record IntroDependency(
    AudioConfig Audio, RezodaSystem RezodaSystem, FeatheredManager FeatheredManager, StoneManager StoneManager,
    UnderlineSystem Underline, BubbleSystem BubbleSystem, float TimeFeatherMove);

/// <summary>Casie comes to the gap, the picture is shown, and the bubbles appear.</summary>
public sealed class IntroState : GameState<IntroDependency>
{
    bool isPlayFirstDone;

    protected override string LeftEarlyWarning => "IntroState.OnEnter Canceled.";

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.Audio.BackgroundAudio, loop: true);
        await Wait.Milliseconds(1000, visit);
        await ComeToTheGap(visit);
        if (isPlayFirstDone) Scene.RezodaSystem.PlayAnimationIdle();
        else await FeatheredEffect(visit);
        isPlayFirstDone = true;

        await AppearComponent(((IntroData)data!).AudioWord, visit);
        Scene.BubbleSystem.SetEnableBubbleClick(true);
        Raise(new StateChannel(StateStatus.IntroFinish));
    }

    async Task ComeToTheGap(CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.Audio.RezodaInAudio, loop: true);
        await Scene.RezodaSystem.MoveToStart(visit);
        Raise(new SoundChannel(SoundChannel.STOP_SOUND));
        await Scene.RezodaSystem.Halt(visit);
        PlayAudioHelper.PlayAudio(Scene.Audio.IntroOne);
        await Scene.RezodaSystem.LookAtBridge(visit);
        PlayAudioHelper.PlayAudio(Scene.Audio.Woosh);
    }

    /// <summary>She spies the picture through her binoculars.</summary>
    async Task FeatheredEffect(CancellationToken visit)
    {
        await Scene.RezodaSystem.TakeOutBinoculars(visit);
        Scene.FeatheredManager.Show(Scene.RezodaSystem.Owner.Position + Vector2.UnitY);
        await Wait.Milliseconds(500, visit);
        await Scene.FeatheredManager.MoveTo(Scene.StoneManager.Owner.Position, Scene.TimeFeatherMove).Await(visit);
        await Wait.Milliseconds(250, visit);
        Scene.FeatheredManager.FadeOut(0.25f);
        Scene.RezodaSystem.PutBinocularsAway();
        await Wait.Milliseconds(250, visit);
    }

    async Task AppearComponent(AudioClip? word, CancellationToken visit)
    {
        await Scene.StoneManager.MoveAndScaleToMidle().Await(visit);
        await PlayAudioHelper.PlayAudio(Scene.Audio.IntroTwo, visit);
        PlayAudioHelper.PlayAudio(Scene.Audio.MakeAWord);
        await Scene.StoneManager.MoveAndScaleToOriginal().Await(visit);
        PlayAudioHelper.PlayAudio(word);
        Scene.Underline.Appear();
        await Scene.BubbleSystem.Appear(visit);
    }
}
