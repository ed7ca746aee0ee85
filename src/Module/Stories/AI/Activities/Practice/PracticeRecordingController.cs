using PivranBase.Record;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The recorder of the practice, with a ring that counts down while it listens.</summary>
public sealed class PracticeRecordingController : AudioRecorderController, IDragHandler
{
    static readonly TaggedLog log = new("[PracticeRecordingController]");

    [Scene] RecorderController recorderController;
    [Scene] PracticeRecordingUIController uiController;

    public override void Initialize()
    {
        recorderController.OnRecordReady = () => Report(RecordReadyAction, MicroUIState.Working, "Record ready");
        recorderController.OnRecordStopped = () => Report(RecordStopAction, MicroUIState.Normal, "Record stopped");
        recorderController.OnResultRecevied = () =>
            Report(RecordResultRecevicedAction, MicroUIState.Normal, "Record result received");
        recorderController.OnError = type =>
            Report(() => RecordErrorAction?.Invoke(type), MicroUIState.Normal, $"Record error: {type}");
        recorderController.Initialize();
        uiController.SetState(MicroUIState.Normal);
    }

    public override void InitData(int recordDuration, string textSend) => recorderController.InitData(recordDuration, textSend);

    public override void InitSession() => recorderController.InitSession();

    public override void StartRecord()
    {
        uiController.Setup(recorderController.GetRecordDuration());
        recorderController.StartRecord();
    }

    public override void StopRecord() => recorderController.StopRecord();

    public override void ForceStop() => Report(recorderController.ForceStop, MicroUIState.Normal, "Force stop record");

    public override void ResetSession()
    {
        recorderController.ResetSession();
        recorderController.SetManualRecording(false);
        uiController.SetState(MicroUIState.Normal);
    }

    public override T? GetResult<T>() where T : default => recorderController.GetResult<T>();

    public override AudioClip? GetAudioClip() => recorderController.GetAudioClip();

    public override void EnableManualRecording() => recorderController.SetManualRecording(true);

    /// <summary>It hangs on Zur's view, from where a drag would reach the book.</summary>
    public void OnDrag(PointerEvent pointer) => pointer.Used = true;

    void Report(Action? callback, MicroUIState look, string text)
    {
        callback?.Invoke();
        uiController.SetState(look);
        log.Info(text);
    }
}
