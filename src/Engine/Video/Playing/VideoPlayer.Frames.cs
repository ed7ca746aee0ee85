namespace Pivran.Engine;

// What a player does in each frame: it moves its time on, and shows what the decoder has for that time.
public sealed partial class VideoPlayer
{
    /// <summary>Pictures may be this many seconds late before time and sound wait for them.</summary>
    const double LongestLag = 0.25;

    /// <summary>
    /// The share of its distance from the sound that the time makes up in a frame; devices take sound in bursts.
    /// </summary>
    const double SoundPull = 0.1;

    /// <summary>A longer frame counts as this many seconds, or a film would run out while the machine sleeps.</summary>
    const double LongestStep = 1;

    const double LongestDrawing = 0.04;

    PendingWork? waitingForDecoder;
    double lastRealTime;
    bool hasStarted;

    bool IsTimeRunning => IsPlaying && phase == Phase.Running;

    bool IsAtPauseFrame => Texture is not null && !IsSeeking && Frame >= PauseAtFrame;

    protected override void OnFrame()
    {
        if (decoder?.Failure is { } failure) Fail(failure);
        else if (decoder is not null && film is not null) Advance(decoder, film);

        // No cue outlasts the film, so a seek back into the last one shows it anew.
        if (Subtitles?.MoveTo(IsFinished ? double.PositiveInfinity : Time) == true) Happened.Raise(VideoEvent.SubtitleChanged);
    }

    void Advance(FilmDecoder decoding, FilmIndex index)
    {
        if (IsTimeRunning) MoveTime(decoding.Voice, index);
        lastRealTime = Clock.RealTime;

        var isFirst = Texture is null;
        if (decoding.TakePicture(Time) is { } picture)
        {
            Texture?.Destroy();
            Texture = Texture.From(picture, Owner.Name);
            Frame = decoding.NextFrame - 1;
        }

        var isAhead = decoding.IsAheadOf(Time);
        var hasLastPicture = decoding.NextFrame == index.FrameCount;
        var isLate = !decoding.Voice.HasSoundFor(Time - LongestLag)
            || (!hasLastPicture && Time - index.TimeOf(decoding.NextFrame) > LongestLag);
        var before = phase;
        phase = isAhead ? Phase.Running : isLate && phase == Phase.Running ? Phase.Stalled : phase;
        HoldTestClock(!isAhead);
        if (IsAtPauseFrame) Pause();
        UpdateVoice();

        if (isFirst && Texture is not null) Tell(VideoEvent.FirstFrame);
        if (IsStalled != (before == Phase.Stalled)) Tell(IsStalled ? VideoEvent.Stalled : VideoEvent.Unstalled);
        if (IsTimeRunning && !hasStarted)
        {
            hasStarted = true;
            Tell(VideoEvent.Started);
        }

        if (decoder == decoding && IsTimeRunning && hasLastPicture && Time >= Duration) ReachEnd();

        // A listener may have closed the film, or opened another.
        void Tell(VideoEvent what)
        {
            if (film == index) Happened.Raise(what);
        }
    }

    void MoveTime(StreamedVoice voice, FilmIndex index)
    {
        var step = Math.Min(Clock.RealTime - lastRealTime, LongestStep);
        var next = Time + step;

        // The picture chosen now is seen only when this frame has been drawn, so it is chosen that far ahead of the sound.
        next += SoundPull * voice.LeadOver(next - Math.Min(step, LongestDrawing));
        var limit = PauseAtFrame is >= 0 and int last && last < index.FrameCount ? index.TimeOf(last) : Duration;
        Time = Math.Max(Time, Math.Min(next, limit));
    }

    void ReachEnd()
    {
        if (Loop)
        {
            Seek(0);
            return;
        }

        Pause();
        EndDecoding(Phase.Finished);
        Happened.Raise(VideoEvent.Finished);
    }

    void SetPlaying(bool playing)
    {
        if (playing && !IsPlaying) lastRealTime = Clock.RealTime;
        IsPlaying = playing;
        pausedWithApp = false;
        UpdateVoice();
    }

    void UpdateVoice() => decoder?.Voice.Set(isSounding: IsTimeRunning && IsLive, Volume);

    /// <summary>The clock of the tests runs faster than any decoder, so it stands still until this one is ahead again.</summary>
    void HoldTestClock(bool hold)
    {
        if (hold && IsLive)
        {
            waitingForDecoder ??= PendingWork.Begin();
            return;
        }

        waitingForDecoder?.Dispose();
        waitingForDecoder = null;
    }
}
