namespace Pivran.Manager.Video;

/// <summary>Shows how far the film has come, and moves it there where the child presses or drags.</summary>
public sealed class VideoTimeline : Component, IPressHandler, IReleaseHandler
{
    [Scene] VideoPlayer player;
    [Scene] Slider track;
    [Scene] Text timeText;

    float soughtShare;
    bool wasPlaying;
    (int Position, int Length) shownSeconds = (-1, -1);

    public bool IsHeld { get; private set; }

    public void OnPress(PointerEvent pointer)
    {
        if (!IsHeld) wasPlaying = player.IsPlaying; // a second finger finds it paused
        IsHeld = true;
        soughtShare = -1;
        player.Pause();
    }

    public void OnRelease(PointerEvent pointer)
    {
        if (!IsHeld)
            return;

        IsHeld = false;
        SeekToHandle();
        if (wasPlaying)
            player.Play();
    }

    protected override void OnFrame()
    {
        // One seek at a time, or a moving finger would never see a picture.
        if (IsHeld && !player.IsSeeking)
            SeekToHandle();
        else if (!IsHeld && player.Duration > 0)
            track.Value = (float)(player.Time / player.Duration);

        var seconds = ((int)(IsHeld ? track.Value * player.Duration : player.Time), (int)player.Duration);
        if (seconds == shownSeconds)
            return;

        shownSeconds = seconds;
        timeText.Value = $"{Written(shownSeconds.Position)} / {Written(shownSeconds.Length)}";
    }

    protected override void OnDisable() => IsHeld = false;

    static string Written(int seconds) => $"{seconds / 60}:{seconds % 60:00}";

    void SeekToHandle()
    {
        if (track.Value == soughtShare)
            return;

        soughtShare = track.Value;
        player.Seek(soughtShare * player.Duration);
    }
}
