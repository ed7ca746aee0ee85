namespace Pivran.Engine;

/// <summary>Marks a component, such as a game or a story, that is drawn at the full rate while it is active.</summary>
public interface INeedsFullFrameRate;

/// <summary>Chooses how often the window draws, so that the computer rests when the child does.</summary>
/// <param name="drawsInSoftware">Without a graphics card every frame is the processor's work.</param>
sealed class FramePace(bool drawsInSoftware)
{
    public const int Full = 60, Resting = 30, InBackground = 10;

    const double SecondsBeforeRest = 4, SecondsBetweenSearches = 0.25;

    double lastBusy = Clock.RealTime, nextSearch;

    public void NoteInput() => lastBusy = Clock.RealTime;

    /// <summary>Frames a second. Asked once a frame.</summary>
    public int ChooseRate()
    {
        if (!Runtime.IsInFront) return InBackground;
        if (!drawsInSoftware) return Full;

        if (Input.PrimaryIsHeld || Microphone.IsRecording || SceneNeedsFullRate()) lastBusy = Clock.RealTime;
        return Clock.RealTime - lastBusy < SecondsBeforeRest ? Full : Resting;
    }

    bool SceneNeedsFullRate()
    {
        if (Clock.RealTime < nextSearch) return false;
        nextSearch = Clock.RealTime + SecondsBetweenSearches;
        return World.Find<INeedsFullFrameRate>() is not null
            || World.FindAll<IVideoPlayback>().Exists(player => player.IsPlaying);
    }
}
