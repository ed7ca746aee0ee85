namespace PivranBase.Record;

public enum RecorderErrorType
{
    /// <summary>The socket did not open or broke, or no result came.</summary>
    NETWORK,

    /// <summary>There is no microphone, or it failed.</summary>
    RECORD,
}

/// <summary>A recorder without looks. Each notification has one listener: its owner.</summary>
public abstract class RecorderController : Component
{
    public Action<RecorderErrorType>? OnError;
    public Action? OnResultRecevied, OnRecordStopped, OnRecordReady;

    /// <summary>In seconds.</summary>
    public abstract int GetRecordDuration();

    public abstract AudioClip? GetAudioClip();

    public abstract void Initialize();

    public abstract void InitData(int recordDuration, string textSend);

    public abstract void InitSession();

    public abstract void ResetSession();

    public abstract void StartRecord();

    public abstract void StopRecord();

    public abstract void ForceStop();

    public abstract void Refresh();

    public abstract T? GetResult<T>();

    public abstract void SetManualRecording(bool isActive);
}
