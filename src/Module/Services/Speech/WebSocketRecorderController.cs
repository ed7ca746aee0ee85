using Newtonsoft.Json;
using Pivran.Support;
using Pivran.Support.MicrophoneService;
using Pivran.User;

namespace PivranBase.Record;

/// <summary>Streams the child's voice to the scoring server and keeps its answer. One session serves one utterance.</summary>
public sealed partial class WebSocketRecorderController : RecorderController
{
    const float TIME_SENT = 0.05f;
    const int DECISION_SCORE = 50, SampleRate = 16000, DefaultDuration = 5;
    const string Name = "<PvRecorderSocketV2KeepSocketConnection>";

    [Scene] Button buttonStartRecord, buttonStopRecord;

    IMicrophoneService? _microphoneService;
    PVRecorderV2ScoringBaseData? socketData;
    AudioClip? recordClip, trimClip;
    string? deviceMicrophoneName, result;
    bool isInSession, isRecording, isStop, isReadyActionInvoke;

    /// <summary>How far the clip has been sent.</summary>
    int lastSample;

    public override int GetRecordDuration()
    {
        if (socketData is null)
            DebugPivran.Log(() => "Record Websocket module dont have record duration");
        return socketData?.timeSend ?? DefaultDuration;
    }

    public override AudioClip? GetAudioClip() => trimClip;

    public override T? GetResult<T>() where T : default =>
        result is null ? default : JsonConvert.DeserializeObject<T>(result, Lenient);

    public override void SetManualRecording(bool isActive) => buttonStartRecord.Owner.SetActive(isActive);

    public override void Refresh() => DebugPivran.Log(() => "NOT REFRESH ANY MORE");

    public override void Initialize()
    {
        if (FindServices())
            Connect("init with BASE URL : ");
        else
            DebugPivran.Log(() => "WebSocket or Microphone service is not available.");
    }

    public override void InitData(int recordDuration, string textSend) => socketData = new()
    {
        timeSend = recordDuration,
        socketParams = new()
        {
            ["use_filter"] = "true",
            ["use_intonation"] = "true",
            ["use_fluency"] = "true",
            // The scoring server calls the account a profile, and the child a user.
            ["profile_id"] = $"{UserData.UserID}",
            ["user_id"] = $"{UserData.ProfileID}",
            ["target"] = textSend,
            ["type"] = "1",
        },
        decisionData = new PVRecorderSocketDecisionData { score = DECISION_SCORE },
        text = textSend,
    };

    public override void InitSession()
    {
        // A turn that is still under way would keep the microphone, and its time-outs would strike this one.
        ResetSession();
        canStop = isStop = isReadyActionInvoke = socketSuccess = false;
        (result, recordClip, trimClip, isInSession) = (null, null, null, true);
    }

    public override void ResetSession()
    {
        if (isRecording)
            StopMicrophone();
        isRecording = isInSession = isSocketSentLastByte = canStop = false;
        lastSample = 0;
        StopAllRoutines();
        awaitedResult?.Dispose();
        if (!buttonStopRecord.IsMissing())
            buttonStopRecord.Owner.SetActive(false);
    }

    public override void StartRecord()
    {
        if (isRecording || isSocketSentLastByte)
        {
            Note("KHONG THE GOI RECORD Khi dang record");
            return;
        }

        // Outside an open session no answer would be heard.
        if (!isInSession)
            InitSession();
        isRecording = true;
        StartRoutine(ConnectAndRecord());
    }

    public override void StopRecord()
    {
        Note("STOP RECORD");
        if (isStop || !canStop)
        {
            Note(isStop ? "KHONG THE STOP RECORD 2 LAN" : "KHONG THE STOP RECORD");
            return;
        }

        (isStop, canStop) = (true, false);
        buttonStopRecord.Owner.SetActive(false);
        if (!Trim())
            return;

        StopMicrophone();
        isRecording = false;
        OnRecordStopped?.Invoke();

        // The listener may have ended the session, or begun the next.
        if (isInSession && isStop && !isSocketSentLastByte)
            AskForResult();
    }

    public override void ForceStop()
    {
        DebugPivran.Log(() => $"{Name} module FORCE STOP RECORD - bypassing guard conditions");
        ResetSession();
        isStop = true;
        OnRecordStopped?.Invoke();
    }

    protected override void OnWake()
    {
        buttonStartRecord.Clicked += StartRecord;
        buttonStopRecord.Clicked += StopRecord;
    }

    // Hiding the recorder ends its routines, and nothing else would ever close the microphone.
    protected override void OnDisable()
    {
        if (isRecording)
            ResetSession();
    }

    protected override void OnDestroy()
    {
        ResetSession();
        LeaveSocket();
    }

    bool FindServices()
    {
        _microphoneService ??= SupportSystem.Find<IMicrophoneService>(SupportSystem.ServiceIDs.Microphone);
        return _microphoneService is not null && FindSocket();
    }

    IEnumerator<Yield> ConnectAndRecord()
    {
        EnsureOwnConnection();
        StartRoutine(ConnectTimeOut());
        if (!IsSocketOpen)
            yield return Yield.Until(() => IsSocketOpen);

        if (!isReadyActionInvoke)
        {
            isReadyActionInvoke = true;
            OnRecordReady?.Invoke();
            if (!isRecording)
                yield break;

            buttonStopRecord.Owner.SetActive(true);
            SetManualRecording(false);
        }

        if (!OpenMicrophone())
        {
            Fail(RecorderErrorType.RECORD);
            yield break;
        }

        StartRoutine(Stream());
        yield return Yield.Seconds(GetRecordDuration());
        if (!isRecording)
            yield break;

        TakeChunk();
        if (canStop)
        {
            StopRecord();
            yield break;
        }

        Note("The microphone has delivered no sound.");
        Fail(RecorderErrorType.RECORD);
    }

    bool OpenMicrophone()
    {
        try
        {
            deviceMicrophoneName = _microphoneService!.GetDefaultDeviceName();
            if (deviceMicrophoneName == "")
            {
                Note("khong co thiet bi ghi am");
                return false;
            }

            var started = _microphoneService.StartRecording(deviceMicrophoneName, GetRecordDuration(), SampleRate);
            recordClip = _microphoneService.CurrentClip;
            return started && recordClip is not null;
        }
        catch (Exception failure)
        {
            Note($"Loi Khi Ghi Am {failure}");
            return false;
        }
    }

    void StopMicrophone()
    {
        try
        {
            if (!string.IsNullOrEmpty(deviceMicrophoneName) && recordClip is not null)
                _microphoneService!.Stop(deviceMicrophoneName);
        }
        catch (Exception failure)
        {
            DebugPivran.Log(() => failure.Message);
        }
    }

    IEnumerator<Yield> Stream()
    {
        while (isRecording)
        {
            TakeChunk();
            yield return Yield.Seconds(TIME_SENT);
        }
    }

    void TakeChunk()
    {
        var end = RecordedFrames();
        if (end <= lastSample)
            return;

        SendSound(PvRecorderUltis.ToByteArray(Samples(lastSample, end)));
        (lastSample, canStop) = (end, true);
    }

    /// <summary>The clip loops: a position before what was sent means that it is full.</summary>
    int RecordedFrames() =>
        _microphoneService!.GetPosition(deviceMicrophoneName!) is var position && position < lastSample
            ? recordClip!.Frames
            : Math.Min(position, recordClip!.Frames);

    float[] Samples(int from, int to)
    {
        var samples = new float[(to - from) * recordClip!.Channels];
        recordClip.Read(samples, from);
        return samples;
    }

    /// <summary>Sends the last of the sound and keeps all of it. Only after a chunk was taken, so there is some.</summary>
    bool Trim()
    {
        try
        {
            var end = RecordedFrames();
            if (end > lastSample && !isSocketSentLastByte)
                SendSound(PvRecorderUltis.ToByteArray(Samples(lastSample, end)));
            trimClip = new(recordClip!.Name, Samples(0, end), recordClip.Rate, recordClip.Channels);
            return true;
        }
        catch (Exception failure)
        {
            Note($"TRIM AUDIO FILE EXCEPTION : {failure}");
            Fail(RecorderErrorType.RECORD);
            return false;
        }
    }

    /// <summary>The owner hears of it last, so that it may begin the next turn at once.</summary>
    void Fail(RecorderErrorType type)
    {
        ResetSession();
        if (type == RecorderErrorType.NETWORK && Owner.ActiveInHierarchy)
            StartRoutine(KeepReconnecting());
        OnError?.Invoke(type);
    }

    static void Note(string text) => DebugPivran.Log(() => $"Record Websocket {Name} module {text}");
}
