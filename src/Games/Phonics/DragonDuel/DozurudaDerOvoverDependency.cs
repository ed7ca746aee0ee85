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
    [Scene] Canvas canvasBackground, canvasMainGame;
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
        () => new NameGameDependency(nameGameController, soundData.NameGame, canvasBackground, canvasMainGame),
        () => new InitDependency(
            soundData.Background, dataTurnController, questionController, dragonController, listButtonAnswerController),
        () => new IntroDependency(zurController, dragonController, soundData.IntroOld, soundData.Fly),
        () => new Intro2Dependency(
            questionController, listButtonAnswerController, dragonController, soundData.FindTheSound, soundData.Breath,
            soundData.WordShow),
        () => new GamePlayDependency(
            listButtonAnswerController, questionController, guidingController, fireworkController, soundData.WordMore,
            soundData.FindTheSound, soundData.Correct),
        () => new CorrectDependency(
            dragonController, zurController, soundData.AttackMerge, soundData.AttackMergeLast, soundData.Attack2s1,
            soundData.AttackLast),
        () => new FalseDependency(
            dragonController, zurController, listButtonAnswerController, soundData.Wrong, soundData.Hit, soundData.FaceWipe,
            soundData.Laugh),
        () => new NextTurnDependency(listButtonAnswerController, questionController, dataTurnController),
        () => new FinishDependency(endgameController, soundData.Victory));
}
