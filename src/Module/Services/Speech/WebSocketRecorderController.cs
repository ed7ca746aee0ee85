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

    /// <summary>In samples. The second tap of an eager child must not end what the first has begun.</summary>
    const int ShortestByHand = SampleRate;

    const string Name = "<PvRecorderSocketV2KeepSocketConnection>";

    static readonly TaggedLog log = new($"Record Websocket {Name} module");

    [Scene] Button buttonStartRecord, buttonStopRecord;

    /// <summary>What was taken from the microphone's clip, which loops: a late stop records over its beginning.</summary>
    readonly List<float> recorded = [];

    IMicrophoneService? _microphoneService;
    PVRecorderV2ScoringBaseData? socketData;
    AudioClip? recordClip, trimClip;
    string? deviceMicrophoneName, result;
    Phase phase;

    /// <summary>How far the clip has been taken.</summary>
    int lastSample;

    /// <summary>The life of a session, in order.</summary>
    enum Phase
    {
        /// <summary>No session is open, and no recording was stopped in the last one.</summary>
        Closed,

        /// <summary>Waits for the start.</summary>
        Open,

        /// <summary>Waits for the socket, and then for the first sound. There is nothing to stop yet.</summary>
        Starting,

        Recording,

        /// <summary>The microphone is closed, and the owner is being told so.</summary>
        Stopping,

        AwaitingResult,

        /// <summary>The session was closed after its recording had been stopped.</summary>
        Ended,
    }

    bool IsInSession => phase is not (Phase.Closed or Phase.Ended);
    bool IsRecording => phase is Phase.Starting or Phase.Recording;
    bool HasStopped => phase >= Phase.Stopping;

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
        result = null;
        recordClip = trimClip = null;
        phase = Phase.Open;
    }

    public override void ResetSession()
    {
        if (IsRecording)
            StopMicrophone();
        phase = HasStopped ? Phase.Ended : Phase.Closed;
        lastSample = 0;
        recorded.Clear();
        StopAllRoutines();
        awaitedResult?.Dispose();
        if (!buttonStopRecord.IsMissing())
            buttonStopRecord.Owner.SetActive(false);
    }

    public override void StartRecord()
    {
        if (IsInSession && phase != Phase.Open)
        {
            log.Info("KHONG THE GOI RECORD Khi dang record");
            return;
        }

        // Outside an open session no answer would be heard.
        if (!IsInSession)
            InitSession();
        phase = Phase.Starting;
        StartRoutine(ConnectAndRecord());
    }

    public override void StopRecord()
    {
        if (MayStop() && EndRecording(sendRest: true))
            AskForResult();
    }

    public override void ForceStop()
    {
        DebugPivran.Log(() => $"{Name} module FORCE STOP RECORD - bypassing guard conditions");
        ResetSession();
        phase = Phase.Ended;
        OnRecordStopped?.Invoke();
    }

    protected override void OnWake()
    {
        buttonStartRecord.Clicked += StartRecord;
        buttonStopRecord.Clicked += () =>
        {
            if (lastSample >= ShortestByHand)
                StopRecord();
        };
    }

    // Hiding the recorder has ended the wait for the result, and its owner would never hear that none comes.
    protected override void OnEnable()
    {
        if (phase == Phase.AwaitingResult)
            StartRoutine(ResultTimeOut());
    }

    // Hiding the recorder ends its routines, and nothing else would ever close the microphone.
    protected override void OnDisable()
    {
        if (IsRecording)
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

    bool MayStop()
    {
        log.Info("STOP RECORD");
        if (phase != Phase.Recording)
            log.Info(HasStopped ? "KHONG THE STOP RECORD 2 LAN" : "KHONG THE STOP RECORD");
        return phase == Phase.Recording;
    }

    /// <summary>
    /// False when the microphone was pulled out or is muted, the trim has failed, or the owner has ended the session on hearing of
    /// the stop.
    /// </summary>
    bool EndRecording(bool sendRest)
    {
        buttonStopRecord.Owner.SetActive(false);

        // The system goes on with silence, for which the child would get no points.
        if (!Microphone.Devices.Contains(deviceMicrophoneName))
        {
            log.Info("The microphone is gone.");
            Fail(RecorderErrorType.RECORD);
            return false;
        }

        if (!Trim(sendRest))
            return false;

        // One that works hears at least a little noise, though some begin with silence.
        if (lastSample >= ShortestByHand && recorded.TrueForAll(static sample => sample == 0))
        {
            log.Info("The microphone is muted.");
            Fail(RecorderErrorType.RECORD);
            return false;
        }

        StopMicrophone();
        phase = Phase.Stopping;
        OnRecordStopped?.Invoke();
        return phase == Phase.Stopping;
    }

    IEnumerator<Yield> ConnectAndRecord()
    {
        EnsureOwnConnection();
        StartRoutine(ConnectTimeOut());
        if (!IsSocketOpen)
            yield return Yield.Until(() => IsSocketOpen);

        OnRecordReady?.Invoke();
        if (!IsRecording)
            yield break;

        buttonStopRecord.Owner.SetActive(true);
        SetManualRecording(false);
        if (!OpenMicrophone())
        {
            Fail(RecorderErrorType.RECORD);
            yield break;
        }

        StartRoutine(Stream());
        yield return Yield.Seconds(GetRecordDuration());
        if (!IsRecording)
            yield break;

        TakeChunk();
        if (phase == Phase.Recording)
        {
            StopRecord();
            yield break;
        }

        log.Info("The microphone has delivered no sound.");
        Fail(RecorderErrorType.RECORD);
    }

    bool OpenMicrophone()
    {
        try
        {
            deviceMicrophoneName = _microphoneService!.GetDefaultDeviceName();
            if (deviceMicrophoneName == "")
            {
                log.Info("khong co thiet bi ghi am");
                return false;
            }

            var started = _microphoneService.StartRecording(deviceMicrophoneName, GetRecordDuration(), SampleRate);
            recordClip = _microphoneService.CurrentClip;
            return started && recordClip is not null;
        }
        catch (Exception failure)
        {
            log.Info($"Loi Khi Ghi Am {failure}");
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
        while (IsRecording)
        {
            TakeChunk();
            yield return Yield.Seconds(TIME_SENT);
        }
    }

    void TakeChunk(bool send = true)
    {
        var end = RecordedFrames();
        if (end <= lastSample)
            return;

        var samples = new float[(end - lastSample) * recordClip!.Channels];
        recordClip.Read(samples, lastSample);
        recorded.AddRange(samples);
        if (send)
            SendSound(PvRecorderUltis.ToByteArray(samples));
        lastSample = end;
        phase = Phase.Recording;
    }

    /// <summary>The clip loops: a position before what was sent means that it is full.</summary>
    int RecordedFrames() =>
        _microphoneService!.GetPosition(deviceMicrophoneName!) is var position && position < lastSample
            ? recordClip!.Frames
            : Math.Min(position, recordClip!.Frames);

    /// <summary>Keeps all of the sound. Only after a chunk was taken, so there is some.</summary>
    bool Trim(bool sendRest)
    {
        try
        {
            TakeChunk(sendRest);
            trimClip = new(recordClip!.Name, [.. recorded], recordClip.Rate, recordClip.Channels);
            return true;
        }
        catch (Exception failure)
        {
            log.Info($"TRIM AUDIO FILE EXCEPTION : {failure}");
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
}
