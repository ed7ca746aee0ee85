using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.CompareAndContrast;

/// <param name="GuidPicture">Tells the child what to do.</param>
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
        () => new NameGameDependency(
            introNameGameController, soundData.BackGround, soundData.NameGame, soundData.Pop, soundData.GuidPicture,
            soundData.Woosh),
        () => new InitDependency(listAnswerController, barStarController, itemController, dataListItemQuestionController),
        () => new IntroDependency(listAnswerController, itemController, barStarController, soundData.Woosh, soundData.Pop),
        () => new GamePlayDependency(
            listAnswerController, itemController, barStarController, fireworkController, guidingController, soundData.Correct,
            soundData.Wrong, soundData.GuidPicture),
        () => new NextTurnDependency(dataListItemQuestionController, itemController, soundData.Pop),
        () => new FinishDependency());
}
