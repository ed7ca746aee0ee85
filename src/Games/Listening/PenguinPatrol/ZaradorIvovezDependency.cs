using PivranBase.Guiding;

namespace Pivran.Game.ZaradorIvovez;

[Scene]
public sealed record ConfigSound(
    AudioClip BackGround, AudioClip NameGame, AudioClip CTA, AudioClip Correct, AudioClip Wrong, AudioClip Pop1, AudioClip Pop2,
    AudioClip Pop3, AudioClip Hooray, AudioClip Ohno);

public sealed class ZaradorIvovezDependency : Dependency
{
    [Scene] Canvas canvasBackground, canvasMainGame;
    [Scene] IntroNameGameController introNameGameController;
    [Scene] ConfigSound soundData;
    [Scene] AudioQuestionController audioQuestionController;
    [Scene] List<HomeController> listHomeControler;
    [Scene] ListZaradorIvovezController listzaradorIvovezController;
    [Scene] MonsterController monsterController;
    [Scene] GuidingController guidingController;
    [Scene] PanelNextTurnController panelNextTurnController;
    [Scene] FireworkSystem fireworks;

    public override T GetStateData<T>() => Serve<T>(
        () => new NameGameDependency(
            canvasBackground, canvasMainGame, introNameGameController, soundData.BackGround, soundData.NameGame,
            monsterController),
        () => new InitDependency(audioQuestionController, listHomeControler),
        () => new IntroDependency(
            audioQuestionController, listHomeControler, monsterController, listzaradorIvovezController, soundData.Ohno,
            soundData.CTA, soundData.Pop1, soundData.Pop2, soundData.Pop3),
        () => new GamePlayDependency(
            audioQuestionController, guidingController, listHomeControler, monsterController, listzaradorIvovezController),
        () => new CorrectDependency(
            audioQuestionController, fireworks, monsterController, listHomeControler, listzaradorIvovezController,
            soundData.Correct),
        () => new FalseDependency(listHomeControler, monsterController, listzaradorIvovezController, soundData.Wrong),
        () => new NextTurnDependency(listHomeControler, soundData.Hooray, monsterController, panelNextTurnController));
}
