/*
 * Starts the looped music, has the picture row run SetOriginPos on what Init has filled in, and
 * raises IntroFinish without waiting. It runs in every turn.
 */
namespace Pivran.Game.ShadowMatching;

public sealed record IntroDependency(ItemSystemController ItemSystemController, DataConfig DataConfig);

public sealed class ShadowMatchingIntroSate : GameState<IntroDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.DataConfig.Audio.BackgroundAudioClip, loop: true);
        Scene.ItemSystemController.SetOriginPos();
        Raise(new StateChannel(StateStatus.IntroFinish));
        return Task.CompletedTask;
    }
}
