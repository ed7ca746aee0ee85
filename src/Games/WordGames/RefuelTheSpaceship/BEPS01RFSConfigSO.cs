namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

// Every timeDelay is in milliseconds.
public sealed class BEPS01RFSConfigSO : WordGameConfig
{
    public BEPS01RFSIntroConfig introConfig;
    public BEPS01RFSClickConfig clickConfig;
    public BEPS01RFSSkeletonConfig skeletonConfig;
    public BEPS01RFSGuidingConfig guidingConfig;
    public BEPS01RFSTubeConfig tubeConfig;
    public BEPS01RFSDragResultConfig dragResultConfig;
    public BEPS01RFSNextTurnConfig nextTurnConfig;
}

[Scene]
public sealed record BEPS01RFSIntroConfig(AudioClip[] audiosTopic, AudioClip nameGame, int timeDelay);

[Scene]
public sealed record BEPS01RFSClickConfig(AudioClip sfxClick, AudioClip sfxCat, int timeDelay);

[Scene]
public sealed record BEPS01RFSDragResultConfig(AudioClip sfxCorrect, AudioClip sfxWrong, int timeDelay);

[Scene]
public sealed record BEPS01RFSGuidingConfig(
    AudioClip sfxAppear, AudioClip sfxClick, AudioClip sfxUnClick, float secondWaitStartGuiding, float secondDelay);

[Scene]
public sealed record BEPS01RFSNextTurnConfig(AudioClip sfxCelestialWin, int timeDelay);

[Scene]
public sealed record BEPS01RFSTubeConfig(
    Color textFade, Color textNormal, Color textCorrect, Color textWrong, BEPS01RFSColor colorNormal, BEPS01RFSColor colorCorrect,
    BEPS01RFSColor colorWrong);

[Scene]
public sealed record BEPS01RFSColor(Color background, Color box);

/// <summary>Names of movements, and the sounds for the events in the ship's. Which cats are seen is a matter of skins.</summary>
[Scene]
public sealed class BEPS01RFSSkeletonConfig
{
    public string tubeCorrect, tubeWrong, tubeNormal, tubeAdrift;
    public string catIdle, catMoveToStation, catMoveToSpaceship;
    public string catYellowSitInTheChair, catGraySitInTheChair, catYellowSitInTurn3;
    public string spaceshipMoveToFirstStation, spaceshipMoveToSecondStation, spaceshipMoveToThirdStation, spaceshipMoveToEarth;
    public string[] fireworks;
    public AudioClip sfxCheer, sfxImpact, sfxMagic, sfxSpaceshipOn, sfxSpaceshipOff;
    public AudioClip sfxSpaceshipFly_1, sfxSpaceshipFly_2, sfxSpaceshipFly_3;
}
