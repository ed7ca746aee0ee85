namespace Pivran.Game.ZezaDeVovo;

[Scene]
public sealed record ConfigSound(
    AudioClip BackGround, AudioClip NameGame, AudioClip BirdSound, AudioClip Correct, AudioClip Wrong, AudioClip CTA,
    AudioClip ShowText, AudioClip TapOn, AudioClip Win, AudioClip WingFlap);

public sealed class ZezaDeVovoDependency : Dependency
{
    [Scene] Canvas canvasBackground, canvasMainGame;
    [Scene] IntroGameController introGameController;
    [Scene] PanelDarkController panelDarkController;
    [Scene] TransformController transformController;
    [Scene] BoughManager boughManager;
    [Scene] BirdController birdController;
    [Scene] ConfigSound soundData;

    public override T GetStateData<T>() => Serve<T>(
        () => new NameGameDependency(
            canvasBackground, canvasMainGame, introGameController, soundData.BackGround, soundData.NameGame,
            transformController),
        () => new InitDependency(boughManager, transformController),
        () => new IntroDependency(
            boughManager, introGameController, transformController, birdController, soundData.CTA, soundData.BirdSound,
            soundData.WingFlap),
        () => new GamePlayDependency(
            birdController, boughManager, transformController, panelDarkController, soundData.Correct, soundData.Wrong,
            soundData.TapOn, soundData.ShowText),
        () => new NextMiniTurnDependency(boughManager, introGameController, transformController, birdController),
        () => new FinishDependency(
            boughManager, introGameController, transformController, birdController, soundData.Win, soundData.BirdSound));
}
