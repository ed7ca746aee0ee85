namespace PivranBase.Record;

/// <summary>Keeps the look of a microphone button in step with its recorder. Its template is Microphone.</summary>
public sealed class SpineAudioRecorderController : AudioRecorderController
{
    [Scene] RecorderMicrophoneUIController? mircophoneUI;
    [Scene] RecorderController? microphoneRecorder;

    public override void Initialize()
    {
        if (microphoneRecorder is null)
            return;

        microphoneRecorder.OnRecordReady = OnRecordReady;
        microphoneRecorder.OnRecordStopped = OnRecordStopped;
        microphoneRecorder.OnResultRecevied = OnResultReceived;
        microphoneRecorder.OnError = OnError;
        microphoneRecorder.Initialize();
        Show(MicroUIState.Disabled);
    }

    public override void InitData(int recordDuration, string textSend)
    {
        microphoneRecorder?.InitData(recordDuration, textSend);

        // A tap on the start button goes straight to the recorder, and its countdown must be as long as the turn too.
        mircophoneUI?.SetTime(recordDuration);
    }

    public override void InitSession() => microphoneRecorder?.InitSession();

    public override void StartRecord()
    {
        var duration = microphoneRecorder!.GetRecordDuration();
        mircophoneUI?.SetTime(duration);
        microphoneRecorder.StartRecord();
        DebugPivran.Log(() => $"Record module Ghi am thoi gian ghi am:{duration}");
    }

    public override void StopRecord()
    {
        microphoneRecorder!.StopRecord();
        DebugPivran.Log(() => "Record module Dung ghi am");
    }

    public override void ForceStop()
    {
        DebugPivran.Log(() => "Record module Force stop ghi am");
        microphoneRecorder?.ForceStop();
        Show(MicroUIState.Disabled);
    }

    public override void ResetSession()
    {
        microphoneRecorder?.ResetSession();
        Show(MicroUIState.Disabled);
    }

    public override T? GetResult<T>() where T : default => microphoneRecorder!.GetResult<T>();

    public override AudioClip? GetAudioClip() => microphoneRecorder!.GetAudioClip();

    public override void EnableManualRecording()
    {
        microphoneRecorder!.SetManualRecording(true);
        Show(MicroUIState.Normal);
    }

    void OnRecordReady()
    {
        RecordReadyAction?.Invoke();
        Show(MicroUIState.Working);
        DebugPivran.Log(() => "Record module Ghi am bat dau");
    }

    void OnRecordStopped()
    {
        DebugPivran.Log(() => "Record module Ghi am ket thuc");
        RecordStopAction?.Invoke();
        Show(MicroUIState.Waiting);
    }

    // The look comes first, or it would grey the button of a listener that opens the next turn at once.
    void OnResultReceived()
    {
        Show(MicroUIState.Disabled);
        RecordResultRecevicedAction?.Invoke();
    }

    void OnError(RecorderErrorType type)
    {
        Show(MicroUIState.Disabled);
        RecordErrorAction?.Invoke(type);
        if (Enum.IsDefined(type))
            DebugPivran.Log(() => $"Record module Error {type}");
    }

    void Show(MicroUIState look)
    {
        if (!mircophoneUI.IsMissing())
            mircophoneUI.SetState(look);
    }
}
