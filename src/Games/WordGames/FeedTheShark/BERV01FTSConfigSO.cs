namespace Pivran.XQ5.BERV01FeedTheShark;

// All times are milliseconds.
public sealed class BERV01FTSConfigSO : WordGameConfig
{
    public BERV01FTSIntroConfig introConfig;
    public BERV01FTSClickConfig clickConfig;
    public BERV01FTSGuidingConfig guidingConfig;
    public BERV01FTSNextTurnConfig nextTurnConfig;
    public BERV01FTSOutroConfig outroConfig;
}

[Scene]
public sealed class BERV01FTSIntroConfig
{
    public AudioClip nameGame, audioCTAWord, audioCTAPhonic;
    public int timeDelay;
}

[Scene]
public sealed class BERV01FTSClickConfig
{
    public AudioClip sfxCorrect, sfxWrong, sfxChomp;
}

[Scene]
public sealed class BERV01FTSGuidingConfig
{
    public AudioClip sfxAppear, sfxClick, sfxUnClick;
    public int timeWaitStartGuiding, timeDelay;
}

[Scene]
public sealed class BERV01FTSNextTurnConfig
{
    /// <summary>The fish are taken away when it ends: let it last until they have all left the screen.</summary>
    public AudioClip sfxNextTurn;
}

[Scene]
public sealed class BERV01FTSOutroConfig
{
    public AudioClip sfxWin;
    public int timeDelay;
}
