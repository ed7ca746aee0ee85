using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.CompareAndContrast;

[Scene]
public sealed record ConfigSound(
    AudioClip BackGround, AudioClip NameGame, AudioClip Correct, AudioClip Wrong, AudioClip Pop, AudioClip GuidPicture,
    AudioClip Woosh);

public sealed class CompareAndContrastDependency : Dependency
{
    [Scene] IntroNameGameController introNameGameController;
    [Scene] List<AnswerController> listAnswerController;
    [Scene] ItemController itemController;
    [Scene] DataListItemQuestionController dataListItemQuestionController;
    [Scene] BarStarController barStarController;
    [Scene] ConfigSound soundData;
    [Scene] FireworkController fireworkController;
    [Scene] GuidingController guidingController;

    public override T GetStateData<T>() => Serve<T>(
        () => new NameGameDependency(introNameGameController, soundData),
        () => new InitDependency(listAnswerController, barStarController, itemController, dataListItemQuestionController),
        () => new IntroDependency(listAnswerController, itemController, barStarController, soundData.Woosh, soundData.Pop),
        () => new GamePlayDependency(
            listAnswerController, itemController, barStarController, fireworkController, guidingController, soundData),
        () => new NextTurnDependency(dataListItemQuestionController, itemController, soundData.Pop));
}
