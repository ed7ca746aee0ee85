namespace Pivran.Game.OpenQuestion;

public sealed class OpenQuestionDependency : Dependency
{
    [Scene] ButtonSpeakerController buttonSpeakerController;
    [Scene] ButtonNextController buttonNextController;
    [Scene] BarTopicController barTopicController;
    [Scene] Image imageTopic;

    // Where the picture, the buttons and the bar come to rest.
    [Scene] SceneObject transformImageTopic, transformButtonSpeaker, transformButtonNext, transformBarTopic;

    [Scene] AudioClip sfx_slide, sfx_endgame;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(
            buttonSpeakerController, buttonNextController, barTopicController, imageTopic,
            transformButtonSpeaker, transformButtonNext, transformBarTopic, transformImageTopic, sfx_slide),
        () => new GameplayStateDependency(buttonSpeakerController, buttonNextController),
        () => new EndgameDependency(sfx_endgame));
}
