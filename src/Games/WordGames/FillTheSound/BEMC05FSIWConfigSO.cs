/*
 * Holds the game's sounds, delays and colours, grouped by the state or object that uses them.
 * BEMC05FSIWDependency hands the groups on.
 */
namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed class BEMC05FSIWConfigSO : WordGameConfig
{
    /// <summary>The fireworks.</summary>
    public string[] animsName;

    public BEMC05FSIWIntroConfig introConfig;
    public BEMC05FSIWClickConfig clickConfig;
    /// <summary>
    /// Mind the unit: these times are in seconds, while the delays of the intro and the click are
    /// in milliseconds.
    /// </summary>
    public BEMC05FSIWGuidingConfig guidingConfig;
    public BEMC05FSIWItemConfig itemConfig;
}

/// <summary>The delay is in milliseconds, as in the click's.</summary>
[Scene]
public sealed record BEMC05FSIWIntroConfig(AudioClip nameGame, AudioClip[] sfxPopups, AudioClip[] audioCTAs, int timeDelay);

[Scene]
public sealed record BEMC05FSIWClickConfig(AudioClip sfxClick, AudioClip sfxCorrect, AudioClip sfxWrong, int timeDelay);

/// <summary>Both times are seconds.</summary>
[Scene]
public sealed record BEMC05FSIWGuidingConfig(AudioClip sfxGuiding, float secondWaitStartGuiding, float timeDelay);

[Scene]
public sealed record BEMC05FSIWItemConfig(BEMC05FSIWColor colorNormal, BEMC05FSIWColor colorCorrect, BEMC05FSIWColor colorWrong);

/// <summary>
/// SetColor of an answer button paints the block's face with background and the image behind it
/// with shadow.
/// </summary>
[Scene]
public sealed record BEMC05FSIWColor(Color background, Color shadow);
