namespace Pivran.XQ5.BESTW01SortTheWords;

// Every timeDelay is in milliseconds.
public sealed class BESTW01ConfigSO : WordGameConfig
{
    public InitConfig initConfig;
    public BESTW01IntroConfig introConfig;
    public BESTW01GuidingConfig guidingConfig;
    public BESTW01SDragResultConfig dragResultConfig;
    public BESTW01SEndGameConfig endGameConfig;
    public BESTW01CardConfig cardConfig;
    public BESTW01BoxConfig boxConfig;
}

[Scene]
public sealed record InitConfig(int timeDelay, AudioClip audioLogoGame);

[Scene]
public sealed record BESTW01IntroConfig(int timeDelay);

[Scene]
public sealed record BESTW01GuidingConfig(
    AudioClip sfxAppear, AudioClip sfxClick, AudioClip sfxUnClick, float secondWaitStartGuiding, float secondDelay);

[Scene]
public sealed record BESTW01SDragResultConfig(AudioClip sfxCorrect, AudioClip sfxWrong);

[Scene]
public sealed record BESTW01SEndGameConfig(AudioClip sfxYeah, int timeDelay);

[Scene]
public sealed record BESTW01CardConfig(
    string tapCard, string unTapFirstCard, string unTapSecondCard, AudioClip sfxClick, AudioClip sfxUnClick);

[Scene]
public sealed record BESTW01BoxConfig(
    string boxNormal, string boxCorrect, string boxWrong, string boxTap, string[] fireworks, AudioClip sfxSelect);
