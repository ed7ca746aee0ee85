namespace Pivran.XQ5.BERV09PlugInBulds;

// All times are milliseconds.
public sealed class BERV09PIBConfigSO : WordGameConfig
{
    public BERV09PIBInitConfig initConfig;
    public BERV09PIBIntroConfig introConfig;
    public BERV09PIBGuidingConfig guidingConfig;
    public BERV09PIBDragConfig dragConfig;
    public BERV09PIBNextTurnConfig nextTurnConfig;
    public BERV09PIBOutroConfig outroConfig;
    public List<BERV09PIBColorLight> colorLights;
}

[Scene]
public sealed record BERV09PIBInitConfig(AudioClip gameName, int timeDelay);

[Scene]
public sealed record BERV09PIBIntroConfig(AudioClip[] sfxPops, int timeDelay);

[Scene]
public sealed record BERV09PIBGuidingConfig(
    AudioClip sfxAppear, AudioClip sfxClick, AudioClip sfxUnClick, int timeWaitStartGuiding, int timeDelay);

[Scene]
public sealed record BERV09PIBDragConfig(AudioClip sfxCorrect, AudioClip sfxInCorrect);

[Scene]
public sealed record BERV09PIBNextTurnConfig(AudioClip sfxNextTurn, int timeDelay);

[Scene]
public sealed record BERV09PIBOutroConfig(AudioClip sfxWin, int timeDelay);

[Scene]
public sealed record BERV09PIBColorLight(BERV09PIBTypeRope typeRope, Color normal, Color firstLight, Color secondLight);
