using PivranBase.Firework;

namespace Pivran.Game.JumbledWords;

[Scene]
public sealed record SoundConfig(
    AudioClip BackGround, AudioClip NameGame, AudioClip CTA, AudioClip Correct, AudioClip Wrong, AudioClip LeapDrop,
    AudioClip ZurActive, AudioClip ZurJumb, AudioClip SentenceActive);

public sealed class JumbledWordsDependency : Dependency
{
    [Scene] Canvas canvasBackground, canvasMainGame, canvasZur;
    [Scene] SoundConfig soundData;
    [Scene] IntroNameGameController introNameGameController;
    [Scene] SentenceController sentenceController;
    [Scene] QuestionController questionController;
    [Scene] FadeGuidingController fadeGuidingController;
    [Scene] ZurIntroController zurIntroController;
    [Scene] FireworkController fireworkController;

    public override T GetStateData<T>() => Serve<T>(
        () => new NameGameDependency(
            introNameGameController, soundData.BackGround, soundData.NameGame, soundData.ZurJumb, canvasBackground,
            canvasMainGame, canvasZur),
        () => new InitDependency(sentenceController, questionController),
        () => new IntroDependency(
            questionController, sentenceController, zurIntroController, soundData.SentenceActive, soundData.ZurActive,
            soundData.ZurJumb, soundData.LeapDrop),
        () => new GamePlayDependency(
            sentenceController, fireworkController, fadeGuidingController, soundData.Wrong, soundData.Correct, soundData.CTA),
        () => new NextTurnDependency(questionController, sentenceController, soundData.SentenceActive),
        () => new FinishDependency());
}
