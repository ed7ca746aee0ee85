namespace Pivran.Game.ZezaDeVovo;

[Scene]
public sealed record ConfigSound(
    AudioClip BackGround, AudioClip NameGame, AudioClip BirdSound, AudioClip Correct, AudioClip Wrong, AudioClip CTA,
    AudioClip ShowText, AudioClip TapOn, AudioClip Win, AudioClip WingFlap);

public sealed class ZezaDeVovoDependency : Dependency
{
    [Scene] IntroGameController introGameController;
    [Scene] PanelDarkController panelDarkController;
    [Scene] TransformController transformController;
    [Scene] BoughManager boughManager;
    [Scene] BirdController birdController;
    [Scene] ConfigSound soundData;

    public override T GetStateData<T>() => Serve<T>(
        () => new NameGameDependency(introGameController, soundData),
        () => new InitDependency(boughManager, transformController),
        () => new IntroDependency(boughManager, introGameController, birdController, soundData),
        () => new GamePlayDependency(birdController, boughManager, transformController, panelDarkController, soundData),
        () => new NextMiniTurnDependency(boughManager, introGameController, transformController, birdController),
        () => new FinishDependency(boughManager, introGameController, birdController, soundData));
}
