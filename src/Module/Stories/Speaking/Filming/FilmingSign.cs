namespace Pivran.Manager.Story.Shared;

/// <summary>Lets the child know that the camera is running, or why it is not.</summary>
public sealed class FilmingSign : Component
{
    [Scene] ScreenRecorder recorder;
    [Scene] SceneObject badge;

    protected override void OnWake() => recorder.Failed += problem => SpeakingNotice.Show(problem switch
    {
        FilmProblem.NoEncoder => SpeakingNotice.NoEncoder,
        FilmProblem.NoMicrophone => SpeakingNotice.NoMicrophone,
        _ => SpeakingNotice.FilmNotSaved,
    });

    protected override void OnFrame() => badge.SetActive(recorder.IsRecording);
}
