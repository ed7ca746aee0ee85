using Pivran.Game.Helper;
using Pivran.Support.NativeBridge.Events;
using Pivran.Support.NativeBridge.Models;
using PivranBase.Observer;

namespace Pivran.Support.NativeBridge;

/// <summary>Pauses videos and sound while the child cannot see the module, and plays exactly those again when he can.</summary>
public sealed class AppLifecycleMediaPauser
    : Component, EventListener<TarnelVisibilityChangedEvent>, EventListener<FlutterAppStatusChangedEvent>
{
    const float ScanInterval = 0.25f;

    static readonly TaggedLog log = new("[AppLifecycleMediaPauser]");

    readonly List<IVideoPlayback> pausedPlayers = [];
    bool hiddenByVisibility, backgroundedByApp, unfocusedByFlutter;
    bool isPausedByUs, audioPausedByUs;
    double nextScanTime;

    bool SignalsSayHidden => hiddenByVisibility || backgroundedByApp || unfocusedByFlutter;

    /// <summary>Signals get lost; where the host knows whether its window has the focus, that decides.</summary>
    bool IsActuallyHidden => !QueryWindowFocus() ?? SignalsSayHidden;

    public static AppLifecycleMediaPauser Create() =>
        new SceneObject(nameof(AppLifecycleMediaPauser)) { KeepAcrossScenes = true }.Add<AppLifecycleMediaPauser>();

    public void OnMMEvent(TarnelVisibilityChangedEvent change) => Signal(ref hiddenByVisibility, !change.IsVisible);

    public void OnMMEvent(FlutterAppStatusChangedEvent change) =>
        Signal(ref unfocusedByFlutter, change.status == FlutterAppStatus.Unfocus);

    protected override void OnPause(bool paused) => Signal(ref backgroundedByApp, paused);

    protected override void OnFocus(bool focused) => Signal(ref backgroundedByApp, !focused);

    protected override void OnEnable()
    {
        this.ObserverStartListening<TarnelVisibilityChangedEvent>();
        this.ObserverStartListening<FlutterAppStatusChangedEvent>();
    }

    protected override void OnDisable()
    {
        this.ObserverStopListening<TarnelVisibilityChangedEvent>();
        this.ObserverStopListening<FlutterAppStatusChangedEvent>();
    }

    /// <summary>The scan catches what begins to play while the module is hidden.</summary>
    protected override void OnFrame()
    {
        if (Clock.UnscaledTime < nextScanTime)
            return;

        nextScanTime = Clock.UnscaledTime + ScanInterval;
        var players = TakeOverPlayers();
        if (IsActuallyHidden)
        {
            Pause(players, audio: SoundManager.Existing is { IsAnythingPlaying: true });
        }
        else if (isPausedByUs)
        {
            hiddenByVisibility = backgroundedByApp = unfocusedByFlutter = false;
            Resume();
        }
    }

    void Signal(ref bool signal, bool hidden)
    {
        signal = hidden;

        // The host's "focus" resumes all sound, also while the module is still hidden for another reason.
        nextScanTime = SignalsSayHidden ? 0 : nextScanTime;
        if (SignalsSayHidden && !isPausedByUs)
        {
            Pause(TakeOverPlayers(), audio: true);
            log.Info($"App xuống nền: đã dừng {pausedPlayers.Count} video + tắt tiếng game.");
        }
        else if (!SignalsSayHidden && isPausedByUs && !IsActuallyHidden)
        {
            Resume();
        }
    }

    void Pause(List<IVideoPlayback> players, bool audio)
    {
        AppVisibilityState.Set(hidden: true);
        isPausedByUs = true;
        foreach (var player in players.Where(player => player is { HasControl: true, IsPlaying: true }))
        {
            player.Pause();
            if (!pausedPlayers.Contains(player))
                pausedPlayers.Add(player);
        }

        if (!audio)
            return;

        audioPausedByUs = true;
        PlayAudioHelper.PauseAllAudio();
    }

    void Resume()
    {
        isPausedByUs = false;
        var waiting = pausedPlayers.FindAll(player =>
            player is not Component { IsDestroyed: true } and { HasControl: true, IsPlaying: false });
        pausedPlayers.Clear();
        waiting.ForEach(player => player.Play());

        if (audioPausedByUs)
            PlayAudioHelper.ResumeAllAudio();
        audioPausedByUs = false;

        AppVisibilityState.Set(hidden: false);
        log.Info($"App hiện lại: đã phát tiếp {waiting.Count} video.");
    }

    /// <summary>
    /// A player that paused itself would not be remembered here, and one that resumed itself might still be hidden.
    /// </summary>
    static List<IVideoPlayback> TakeOverPlayers()
    {
        var players = World.FindAll<IVideoPlayback>();
        foreach (var player in players)
            player.PauseOnAppPause = player.PlayOnAppResume = false;
        return players;
    }

    static bool? QueryWindowFocus()
    {
        try
        {
            return NativeAPI.Host?.HasWindowFocus;
        }
        catch (Exception error)
        {
            log.Warning($"Không hỏi được hasWindowFocus(), quay về dùng tín hiệu: {error.Message}");
            return null;
        }
    }
}
