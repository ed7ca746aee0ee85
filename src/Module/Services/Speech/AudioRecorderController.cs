namespace PivranBase.Record;

/// <summary>
/// The recorder as the read-aloud features see it. Call <see cref="Initialize"/> once; for each utterance
/// <see cref="InitData"/>, <see cref="InitSession"/>, and <see cref="StartRecord"/> or <see cref="EnableManualRecording"/>.
/// The turn ends with a result or an error.
/// </summary>
public abstract class AudioRecorderController : Component
{
    public Action? RecordReadyAction { get; set; }
    public Action? RecordStopAction { get; set; }
    public Action? RecordResultRecevicedAction { get; set; }
    public Action<RecorderErrorType>? RecordErrorAction { get; set; }

    public abstract void Initialize();

    /// <param name="recordDuration">The longest the child may speak, in seconds.</param>
    /// <param name="textSend">What the child is to say.</param>
    public abstract void InitData(int recordDuration, string textSend);

    public abstract void InitSession();

    public abstract void StartRecord();

    public abstract void StopRecord();

    /// <summary>Ends the turn at once, without a result.</summary>
    public abstract void ForceStop();

    public abstract void ResetSession();

    /// <summary>Ask for a <see cref="WebsocketAudioRecoderResponse{T}"/> of <see cref="SpeechResponseData"/>.</summary>
    public abstract T? GetResult<T>();

    /// <summary>What the child said, to be played back.</summary>
    public abstract AudioClip? GetAudioClip();

    /// <summary>Lets the child begin with a tap.</summary>
    public abstract void EnableManualRecording();
}
