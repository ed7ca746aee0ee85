namespace Pivran.Game.OpenQuestion;

public sealed record InitStateData(AudioClip? AudioTopic, string TextTopic, Sprite? ImageTopic);

public sealed record InitStateDependency(
    ButtonSpeakerController ButtonSpeaker, ButtonNextController ButtonNext, BarTopicController BarTopic, Image ImageTopic,
    SceneObject TransformButtonSpeaker, SceneObject TransformButtonNext, SceneObject TransformBarTopic,
    SceneObject TransformImageTopic, AudioClip Sfx_slide);

/// <summary>Slides the topic in and reads it aloud.</summary>
public sealed class InitState : GameState<InitStateDependency, InitStateData>
{
    const float SlideSeconds = 0.5f;

    protected override async Task Visit(InitStateData topic, CancellationToken visit)
    {
        Scene.ButtonSpeaker.AudioTopic = topic.AudioTopic;
        Scene.ImageTopic.Sprite = topic.ImageTopic;
        Scene.BarTopic.SetTextTopic(topic.TextTopic);

        Slide(Scene.BarTopic, Scene.TransformBarTopic);
        Slide(Scene.ImageTopic, Scene.TransformImageTopic);
        Slide(Scene.ButtonNext, Scene.TransformButtonNext);
        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, Scene.Sfx_slide);
        await Slide(Scene.ButtonSpeaker, Scene.TransformButtonSpeaker).Await(visit);

        await SoundCommand.PlayAndWait(SoundChannel.PLAY_MUSIC, topic.AudioTopic, visit);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }

    static Tween Slide(Component element, SceneObject anchor) =>
        element.Owner.MoveTo(anchor.Position, SlideSeconds).Eased(Ease.OutBounce);
}
