using System.Diagnostics.CodeAnalysis;

/// <summary>
/// The module's one audio player: shared sources for music, effects and one-shots, and extra ones for clips that must not cut
/// each other off. A done callback comes when the clip's length has passed in game time, whatever became of the sound, and at
/// once when nothing can play. Never hide its object: every pending callback would be lost.
/// One voice speaks at a time: a recording of speech ends the one that still sounds. But a game's own line, such as a character's
/// cry, lets a word that is taught finish.
/// </summary>
public sealed partial class SoundManager : VobliSingleton<SoundManager>
{
    static readonly TaggedLog log = new("[SoundManager]");

    [Scene] SceneObject? obMusic, obFx, obFxOneShot;
    [Scene] AudioListener? audioListener;

    /// <summary>A line that would have to wait longer ends what is said.</summary>
    const float LongestWait = 2;

    /// <summary>The extra sources that were started, oldest first, so that pause and stop reach them.</summary>
    readonly List<AudioSource> lstAudioSourceOneShotPlaying = [];

    /// <summary>The objects that the manager made for single clips. It destroys no others.</summary>
    readonly HashSet<SceneObject> clipObjects = [];

    /// <summary>Who started the music that plays: null for the content that runs.</summary>
    object? musicOwner;

    SceneObject? _audioWrapperGO;
    Routine? corPlayFxOnGameObjectOneShot;

    /// <summary>A game's own line that lets a word finish. Whoever speaks next, or stops the sounds, drops it.</summary>
    Routine? waitingLine;

    public AudioListener? AudioListener => audioListener;
    public AudioSource? sourceMusic => SourceOn(obMusic, isMusic: true);
    public AudioSource? sourceFx => SourceOn(obFx);
    public AudioSource? sourceFxOneShot => SourceOn(obFxOneShot);

    /// <summary>The recording of speech that has begun last. All others have ended or were cut off by it.</summary>
    public AudioClip? LastSpoken { get; private set; }

    /// <summary>The seconds until all that is being said is said.</summary>
    public float SpeechLeft => Speakers.Select(source => source.SpeechLeft).DefaultIfEmpty().Max();

    /// <summary>Clips on objects of their own count too.</summary>
    public bool IsAnythingPlaying => Speakers.Any(source => source.IsPlaying);

    IEnumerable<AudioSource> Speakers =>
        lstAudioSourceOneShotPlaying.Concat(new[] { sourceMusic, sourceFx, sourceFxOneShot }.OfType<AudioSource>());

    /// <summary>
    /// Leaves the music alone, volume and all, when a clip of that name is playing. Either way it now belongs to that owner.
    /// </summary>
    public void PlayMusic(
        AudioClip? clip, Action? on_done = null, float volume = 1, bool is_loop = true, object? owner = null)
    {
        if (!clip.IsMissing()) musicOwner = owner;
        if (isMusicPlaying() && sourceMusic!.Clip?.Name == clip?.Name) on_done?.Invoke();
        else PlayShared(sourceMusic, clip, on_done, volume, is_loop);
    }

    /// <summary>Cuts the effect that was playing.</summary>
    public void PlayFx(AudioClip? clip, Action? on_done = null, bool is_loop = false, float volume = 1) =>
        PlayShared(sourceFx, clip, on_done, volume, is_loop);

    /// <summary>Sounds over earlier one-shots, whose volume changes with it.</summary>
    public void PlayFxOneShot(AudioClip? clip, Action? on_done = null, Action? on_start = null, float volume = 1)
    {
        if (sourceFxOneShot is not { } source || clip.IsMissing())
        {
            on_done?.Invoke();
            return;
        }

        on_start?.Invoke();
        SilenceSpeakers(before: clip);
        source.Volume = volume;
        source.PlayOneShot(clip);
        if (on_done is not null) StartRoutine(IEYield(clip.Length, on_done));
    }

    /// <summary>A one-shot on an object of its own, which goes when the clip is done.</summary>
    /// <param name="endsSpeech">False lets a character call out while the narrator reads on.</param>
    public AudioSource? PlayFxOnNewGameObject(
        AudioClip? clip, Action? on_done = null, float volume = 1, bool endsSpeech = true)
    {
        if (AnswersAtOnce(clip, on_done)) return null;
        var source = NewClipSource(clip);
        PlayTracked(
            source, clip, volume,
            () =>
            {
                Log.Guard(on_done);
                DestroyClipObject(source.Owner);
            },
            endsSpeech);
        return source;
    }

    /// <summary>Plays on an object of its own until <see cref="StopFxOneShot(AudioClip)"/> ends it.</summary>
    public AudioSource? PlayFxOnNewGameObject(AudioClip? clip, float volume, bool loop = true)
    {
        if (clip.IsMissing()) return null;
        var source = NewClipSource(clip);
        lstAudioSourceOneShotPlaying.Add(source);
        Play(source, clip, volume, loop);
        return source;
    }

    /// <summary>
    /// A one-shot on a new source of the object. Without duplicates it replaces the earlier one, callback and all.
    /// </summary>
    public AudioSource? PlayFxOnGameObjectOneShot(
        SceneObject? ob, AudioClip? clip, Action? on_done = null, float volume = 1, bool allowDuplicateAudioSource = false)
    {
        if (AnswersAtOnce(clip, on_done)) return null;
        var target = ob.OrNull() ?? GetAudioWrapperGO();
        if (!allowDuplicateAudioSource)
        {
            if (target.Get<AudioSource>() is { } earlier)
            {
                lstAudioSourceOneShotPlaying.Remove(earlier);
                earlier.RemoveNow();
            }

            corPlayFxOnGameObjectOneShot?.Stop();
        }

        var source = target.Add<AudioSource>();
        corPlayFxOnGameObjectOneShot = PlayTracked(source, clip, volume, on_done);
        return source;
    }

    public void PlayFxOnAudioSourceOneShot(AudioSource? audio_source, AudioClip? clip, Action? on_done = null, float volume = 1)
    {
        if (AnswersAtOnce(clip, on_done)) return;
        PlayTracked(audio_source.OrNull() ?? GetAudioWrapperGO().Add<AudioSource>(), clip, volume, on_done);
    }

    /// <summary>Carries the sources of one-shots that were given no object.</summary>
    public SceneObject GetAudioWrapperGO() =>
        _audioWrapperGO = _audioWrapperGO.OrNull() ?? new SceneObject("Audio Wrapper", Owner);

    public bool isMusicPlaying() => sourceMusic is { IsPlaying: true };

    public bool isFxPlaying() => sourceFx is { IsPlaying: true };

    public bool isFxOneShotPlaying() => sourceFxOneShot is { IsPlaying: true };

    internal static SoundManager CreateWithHolders()
    {
        var sound = Instance;
        sound.obMusic ??= new SceneObject("Music", sound.Owner);
        sound.obFx ??= new SceneObject("Fx", sound.Owner);
        sound.obFxOneShot ??= new SceneObject("FxOneShot", sound.Owner);
        sound.audioListener ??= sound.Owner.Add<AudioListener>();
        return sound;
    }

    protected override void OnWake()
    {
        dontDestroyOnLoad = true;
        base.OnWake();
    }

    protected override void OnStart() => UpdateSoundSetting();

    static AudioSource? SourceOn(SceneObject? holder, bool isMusic = false)
    {
        var source = holder.OrNull()?.GetOrAdd<AudioSource>();
        source?.IsMusic = isMusic;
        return source;
    }

    static bool AnswersAtOnce([NotNullWhen(false)] AudioClip? clip, Action? on_done)
    {
        if (!clip.IsMissing()) return false;
        on_done?.Invoke();
        return true;
    }

    /// <summary>The names of a game's own clips begin with its folder; words come from the content.</summary>
    static bool IsWord([NotNullWhen(true)] AudioClip? clip) => clip is not null && !clip.Name.Contains('/');

    static IEnumerator<Yield> IEYield(float seconds, Action on_done)
    {
        yield return Yield.Seconds(seconds);
        on_done();
    }

    void Play(AudioSource source, AudioClip clip, float volume, bool loop)
    {
        SilenceSpeakers(before: clip);
        source.Stop();
        source.Clip = clip;
        source.Volume = volume;
        source.Loop = loop;
        source.Play();
    }

    void PlayShared(AudioSource? source, AudioClip? clip, Action? on_done, float volume, bool loop)
    {
        if (source is null || clip.IsMissing())
        {
            on_done?.Invoke();
            return;
        }

        var wait = BeginInTurn(clip, () => Play(source, clip, volume, loop));
        if (on_done is not null) StartRoutine(IEYield(wait + clip.Length, on_done));
    }

    Routine PlayTracked(AudioSource source, AudioClip clip, float volume, Action? on_done, bool endsSpeech = true)
    {
        lstAudioSourceOneShotPlaying.Add(source);
        source.Volume = volume;
        var wait = 0f;
        if (endsSpeech) wait = BeginInTurn(clip, Begin);
        else source.PlayOneShot(clip);
        return StartRoutine(IEYield(wait + clip.Length, () =>
        {
            lstAudioSourceOneShotPlaying.Remove(source);
            on_done?.Invoke();
        }));

        void Begin()
        {
            SilenceSpeakers(before: clip);
            source.PlayOneShot(clip);
        }
    }

    /// <summary>Begins at once, or when the word that is being said is over. The answer is how long that takes, in seconds.</summary>
    float BeginInTurn(AudioClip clip, Action begin)
    {
        var wait = RestOfWord(before: clip);
        if (wait == 0)
        {
            begin();
            return 0;
        }

        waitingLine?.Stop();
        waitingLine = StartRoutine(IEYield(wait, begin));
        return wait;
    }

    float RestOfWord(AudioClip before)
    {
        if (before.Speech is null || IsWord(before) || !IsWord(LastSpoken)) return 0;
        return SpeechLeft is <= LongestWait and var rest ? rest : 0;
    }

    void SilenceSpeakers(AudioClip before)
    {
        if (before.Speech is null) return;
        LastSpoken = before;
        waitingLine?.Stop();
        foreach (var source in Speakers) source.StopSpeech();
    }

    AudioSource NewClipSource(AudioClip clip)
    {
        var holder = new SceneObject(clip.Name);
        clipObjects.Add(holder);
        return holder.Add<AudioSource>();
    }

    void DestroyClipObject(SceneObject holder)
    {
        if (clipObjects.Remove(holder)) holder.Destroy();
    }
}
