using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.DozurudaDerOvover;

[Scene]
public sealed record ConfigSound(
    AudioClip Background, AudioClip Attack2s1, AudioClip AttackLast, AudioClip AttackMerge, AudioClip AttackMergeLast,
    AudioClip Breath, AudioClip FaceWipe, AudioClip FindTheSound, AudioClip Fly, AudioClip Hit, AudioClip IntroOld,
    AudioClip Laugh, AudioClip NameGame, AudioClip Victory, AudioClip WordMore, AudioClip WordShow, AudioClip Correct,
    AudioClip Wrong);

public sealed class DozurudaDerOvoverDependency : Dependency
{
    [Scene] ListButtonAnswerController listButtonAnswerController;
    [Scene] QuestionController questionController;
    [Scene] DataTurnController dataTurnController;
    [Scene] NameGameController nameGameController;
    [Scene] ZurController zurController;
    [Scene] DragonController dragonController;
    [Scene] FireworkController fireworkController;
    [Scene] GuidingController guidingController;
    [Scene] ConfigSound soundData;
    [Scene] EndgameController endgameController;

    public override T GetStateData<T>() => Serve<T>(
        () => new NameGameDependency(nameGameController, soundData),
        () => new InitDependency(dragonController, dataTurnController, listButtonAnswerController, questionController, soundData),
        () => new IntroDependency(zurController, dragonController, soundData),
        () => new Intro2Dependency(dragonController, listButtonAnswerController, questionController, soundData),
        () => new GamePlayDependency(
            questionController, fireworkController, guidingController, listButtonAnswerController, soundData),
        () => new CorrectDependency(dragonController, zurController, soundData),
        () => new FalseDependency(dragonController, zurController, listButtonAnswerController, soundData),
        () => new NextTurnDependency(dataTurnController, listButtonAnswerController, questionController),
        () => new FinishDependency(endgameController, soundData));
}
