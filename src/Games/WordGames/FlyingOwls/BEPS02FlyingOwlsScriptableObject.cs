namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed class BEPS02FlyingOwlsScriptableObject : WordGameConfig
{
    public AudioClip audioLogoGame;
    public BEPS02FlyingOwlsIntroConfig introConfig;
    public BEPS02FlyingOwlsDragConfig dragConfig;
    public BEPS02OwlConfig owlConfig;
    public BEPS02FlyingOwlsGuidingConfig guidingConfig;
}

[Scene]
public sealed record BEPS02FlyingOwlsIntroConfig(AudioClip[] audiosTopic, int miliSecondDelay);

[Scene]
public sealed record BEPS02FlyingOwlsDragConfig(AudioClip sfxCorrect, AudioClip sfxWrong, AudioClip sfxWin);

[Scene]
public sealed class BEPS02OwlConfig
{
    /// <summary>Of a place on the perch: while its word is read, at rest, and when the sentence does not need it.</summary>
    public Color colorSync, colorNormal, colorDisable;

    public AudioClip sfxOwlHoot, sfxOwlFly;
    public string owlFly, owlFlyToNormal, owlNormal, owlNormalToFly;
    public string owlUserTap, owlTapCorrect, owlTapWrong, owlTapAndHold, owlDrop;
}

[Scene]
public sealed record BEPS02FlyingOwlsGuidingConfig(
    AudioClip[] audiosTopic, AudioClip sfxAppear, float secondWaitStartGuiding, float secondDelay);
