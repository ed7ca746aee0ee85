using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Events;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Course;

// The music of the homes: it plays on the tabs and in the reading challenge, if the parent allows it and the module is shown.
// The music of a game or a story is not touched.
public sealed partial class CourseManager
    : EventListener<BackgroundMusicSettingChangedEvent>, EventListener<TarnelVisibilityChangedEvent>
{
    /// <summary>Long enough for a quick run of transitions to start the music only once.</summary>
    const float MusicDelay = 0.5f;

    Routine? backgroundMusicRoutine;

    public void OnMMEvent(BackgroundMusicSettingChangedEvent setting)
    {
        DebugPivran.Log(() => $"Background music setting changed from Flutter: {setting.IsEnabled}");
        EvaluateBackgroundMusic();
    }

    public void OnMMEvent(TarnelVisibilityChangedEvent visibility)
    {
        DebugPivran.Log(() => $"Tarnel visibility changed: {visibility.IsVisible}");
        EvaluateBackgroundMusic();
    }

    void EvaluateBackgroundMusic()
    {
        backgroundMusicRoutine?.Stop();
        if (ClipFor(currentStateName) is { } clip && MayPlay(clip))
            backgroundMusicRoutine = StartRoutine(PlaySoon(clip));
        else
            ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC) { MusicOwner = this });
    }

    AudioClip? ClipFor(StateName state) => dependency switch
    {
        CourseDependency scene when IsHomeTab(state) => scene.BackgroundMusic,
        CourseDependency scene when state == StateName.ReadingChallenge =>
            scene.ReadingChallengeBackgroundMusic ?? scene.BackgroundMusic,
        _ => null,
    };

    static bool MayPlay(AudioClip clip)
    {
        var wanted = UserData.User.BgMusicVisible;
        var visible = FlutterHelper.Instance.IsTarnelVisible;
        DebugPivran.Log(() =>
            $"Background music conditions - State: True, User: {wanted}, Visible: {visible}, Clip: {clip.Name}");
        return wanted && visible;
    }

    IEnumerator<Yield> PlaySoon(AudioClip clip)
    {
        yield return Yield.Seconds(MusicDelay);

        var sound = SoundManager.Instance;
        if (!sound.isMusicPlaying() || sound.sourceMusic?.Clip != clip)
            ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PLAY_MUSIC, clip, loop: true) { MusicOwner = this });
    }
}
