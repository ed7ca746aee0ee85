using Pivran.Game.Helper;
using Pivran.Support.NativeBridge;

namespace Pivran.Tests.Bridge;

public sealed class MediaPausingTests : BridgeTest
{
    public MediaPausingTests()
    {
        SoundListenner.EnsureInScene();
        AppLifecycleMediaPauser.Create();
        SetVisible(true);
    }

    static Player Video(bool playing) => new SceneObject("Video").Add(new Player { IsPlaying = playing });

    void SetVisible(bool visible) => stage.HostSends("tarnel_visible", new { visible });

    [Fact]
    public void What_played_when_the_module_was_hidden_or_began_meanwhile_plays_again_and_nothing_else()
    {
        var (playing, paused, destroyed) = (Video(true), Video(false), Video(true));
        var shown = 0;
        AppVisibilityState.Shown += () => shown++;
        PlayAudioHelper.PlayAudio(Stage.Clip("narration", 10), isShareAudioSource: true);
        SetVisible(false);
        Assert.False(playing.IsPlaying || PlayAudioHelper.IsAnyAudioPlaying());

        var late = Video(true);
        PlayAudioHelper.PlayAudio(Stage.Clip("late", 10), isShareAudioSource: true);
        destroyed.Owner.Destroy();
        stage.Advance(0.3);
        Assert.False(late.IsPlaying || late.PlayOnAppResume || PlayAudioHelper.IsAnyAudioPlaying());

        SetVisible(true);
        Assert.Equal([true, false, false, true], new[] { playing, paused, destroyed, late }.Select(video => video.IsPlaying));
        Assert.Equal((true, 1), (PlayAudioHelper.IsAnyAudioPlaying(), shown));
    }

    [Fact]
    public void A_line_that_begins_while_the_module_is_hidden_waits_for_it()
    {
        SetVisible(false);
        PlayAudioHelper.PlayAudio(Stage.Clip("late", 10));
        stage.Advance(0.3);
        Assert.False(SoundManager.Existing!.IsAnythingPlaying);

        SetVisible(true);
        Assert.True(SoundManager.Existing.IsAnythingPlaying);
    }

    [Fact]
    public void Nothing_resumes_until_every_signal_has_cleared()
    {
        var video = Video(true);
        Runtime.SetFocused(false);
        stage.HostSends("app_status", new { status = "unfocus" });
        Runtime.SetFocused(true);
        stage.Advance(1);
        Assert.True(AppVisibilityState.IsHidden && !video.IsPlaying);

        stage.HostSends("app_status", new { status = "focus" });
        Assert.True(video.IsPlaying);
    }

    [Fact]
    public void A_host_that_knows_its_windows_focus_overrules_the_signals()
    {
        var video = Video(true);
        Host.HasWindowFocus = false;
        SetVisible(false);
        SetVisible(true);
        Runtime.SetPaused(true);
        Assert.False(video.IsPlaying);

        Host.HasWindowFocus = true;
        stage.Advance(0.3);
        Assert.True(video.IsPlaying);
    }

    sealed class Player : Component, IVideoPlayback
    {
        public bool HasControl => true;
        public bool IsPlaying { get; set; }
        public bool PauseOnAppPause { get; set; } = true;
        public bool PlayOnAppResume { get; set; } = true;

        public void Play() => IsPlaying = true;

        public void Pause() => IsPlaying = false;
    }
}
