using System.Text;
using Newtonsoft.Json;
using Pivran.Support;
using Pivran.Support.WebSocket;

namespace PivranBase.Record;

// The talk with the server. Every frame that it gets is binary, the JSON too.
public sealed partial class WebSocketRecorderController
{
    const float TIME_OUT_CONNECT_STEP = 2, TIME_OUT_RESULT_STEP = 3.5f, ReconnectPeriod = 1;
    const int MAX_MESSAGE_ERROR = 1024;

    /// <summary>The type of the message with which the server, having heard a silence, asks what the child was to say.</summary>
    const int Silence = 4;

    static readonly JsonSerializerSettings Lenient = new() { NullValueHandling = NullValueHandling.Ignore };

    /// <summary>All recorders share one socket: this one made its present connection.</summary>
    static WebSocketRecorderController? connectedBy;

    readonly PVRecorderSocketV2KeepSocketConnectionAction keepConnection = new();
    IWebSocketService? webSocketService;
    PendingWork? awaitedResult;

    /// <summary>The server still holds sound of an earlier turn, or may yet answer for one.</summary>
    bool hasLeftovers;

    /// <summary>The owner knows of the failure. Told of each vain retry, one that offers a new turn would never rest.</summary>
    bool isRetrying;

    int timesParametersSent;

    static WebSocketRecorderController() => Runtime.OnReset(() => connectedBy = null);

    bool IsSocketOpen => webSocketService?.IsOpen ?? false;

    /// <summary>
    /// All recorders hear all messages, but the answer is for the one that spoke. Before a turn has started, what comes for
    /// the sound of an earlier one must not count for the new text.
    /// </summary>
    bool IsForThisTurn => IsInSession && connectedBy == this && !(phase == Phase.Open && hasLeftovers);

    bool FindSocket()
    {
        if (webSocketService is not null)
            return true;

        webSocketService = SupportSystem.Find<IWebSocketService>(SupportSystem.ServiceIDs.WebSocket);
        if (webSocketService is null)
            return false;

        webSocketService.OnMessage += OnMessageReceived;
        webSocketService.OnError += OnWebSocketError;
        return true;
    }

    void LeaveSocket()
    {
        if (webSocketService is null)
            return;

        webSocketService.OnMessage -= OnMessageReceived;
        webSocketService.OnError -= OnWebSocketError;
        if (connectedBy != this)
            return;

        connectedBy = null;
        webSocketService.Dispose();
    }

    void Connect(string note)
    {
        var address = PvRecorderUltis.NewSocketAddress();
        connectedBy = this;
        hasLeftovers = false;
        webSocketService!.Connect(address);
        log.Info(note + address);
    }

    void Reconnect()
    {
        if (FindServices())
            Connect("ket noi lai voi BASE URL : ");
    }

    /// <summary>No message says which turn it is for, and none takes sound back: only a new connection starts clean.</summary>
    void EnsureOwnConnection()
    {
        if (connectedBy != this || hasLeftovers || (isRetrying && !IsSocketOpen))
            Reconnect();
        timesParametersSent = 0;
        isRetrying = false;
    }

    void SendSound(byte[] bytes)
    {
        hasLeftovers = true;
        webSocketService!.Send(bytes);
    }

    void SendJson(string json) => webSocketService!.Send(Encoding.UTF8.GetBytes(json));

    void SendParameters(string json)
    {
        timesParametersSent++;
        SendJson(json);
    }

    void AskForResult()
    {
        DebugPivran.Log(() => $"TIME START DECODE END DATA {Clock.RealTime}");
        var json = JsonConvert.SerializeObject(socketData?.socketParams);
        DebugPivran.Log(() => $"TIME END DECODE END DATA {Clock.RealTime}");
        DebugPivran.Log(() => $"Record Websocket module {Name} GUI DATA KET THUC KET NOI : {json}");
        SendParameters(json);
        phase = Phase.AwaitingResult;
        awaitedResult = PendingWork.Begin(atMost: TimeSpan.FromSeconds(TIME_OUT_RESULT_STEP));
        StartRoutine(ResultTimeOut());
    }

    void OnMessageReceived(string text)
    {
        if (!IsForThisTurn)
        {
            DebugPivran.Log(() => $"Record websocket {Name} module not in a session OnMessage {text}");
            return;
        }

        DebugPivran.Log(() => $"Record websocket {Name} module OnMessage {text}");
        if (Read<PVRecorderSocketKeepConnectionCode>(text) is not { } code)
            return;

        log.Info($"nhan command tu server : {code.type}");
        if (socketData is null)
            return;

        if (code.type == Silence)
        {
            log.Info("gui byte cuoi len server khi nhan im lang tu server");
            SendParameters(JsonConvert.SerializeObject(socketData.socketParams));
        }
        else if (Read<WebsocketAudioRecoderResponse<SpeechResponseData>>(text) is { } response
                 && (phase == Phase.AwaitingResult || EndsEarly(response)))
        {
            Accept(text);
        }
    }

    static bool EndsEarly(WebsocketAudioRecoderResponse<SpeechResponseData> response)
    {
        if (response.type is not (1 or 5))
            return false;

        log.Info($"Ghi am Diem ghi am : {response.data?.score}");
        return response.early_stop;
    }

    void Accept(string text)
    {
        result = text;

        // A result that comes early ends the recording, and the server wants no more sound.
        if (phase != Phase.AwaitingResult && MayStop() && !EndRecording(sendRest: false))
            return;

        SendJson(JsonConvert.SerializeObject(keepConnection));
        hasLeftovers = timesParametersSent > 1;
        ResetSession();
        OnResultRecevied?.Invoke();
    }

    static T? Read<T>(string text) where T : class
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(text, Lenient);
        }
        catch (JsonException failure)
        {
            log.Info($"The server's message cannot be read: {failure.Message}");
            return null;
        }
    }

    void OnWebSocketError(string error)
    {
        DebugPivran.Log(() => $"REcord websocket {Name} module OnError {error[..Math.Min(error.Length, MAX_MESSAGE_ERROR)]}");
        if (!IsInSession)
            DebugPivran.Log(() => $"Record websocket {Name} module ignore reconnect because not in session");
        else if (connectedBy == this && !isRetrying)
            Fail(RecorderErrorType.NETWORK);
    }

    IEnumerator<Yield> ConnectTimeOut()
    {
        log.Info("BAT DAU XU LY TIMEOUT CONNECT");
        yield return Yield.Seconds(TIME_OUT_CONNECT_STEP);
        if (IsSocketOpen)
            yield break;

        log.Info($"TIMEOUT CONNECT LON HON {TIME_OUT_CONNECT_STEP} GIAY");
        Fail(RecorderErrorType.NETWORK);
    }

    /// <summary>An accepted result ends the session, and with it this routine.</summary>
    IEnumerator<Yield> ResultTimeOut()
    {
        log.Info("BAT DAU XU LY TIMEOUT KET QUA TRA VE");
        yield return Yield.Seconds(TIME_OUT_RESULT_STEP);
        log.Info($"No result came within {TIME_OUT_RESULT_STEP} seconds.");
        Reconnect();
        Fail(RecorderErrorType.NETWORK);
    }

    /// <summary>
    /// Runs until the next session opens or another recorder connects. Its own failed attempts do not end it.
    /// </summary>
    IEnumerator<Yield> KeepReconnecting()
    {
        isRetrying = true;
        while (connectedBy == this)
        {
            if (webSocketService is { IsOpen: false })
            {
                log.Info("WEBSOCKET KHONG DUOC MO, CONNECT LAI");
                Reconnect();
            }
            yield return Yield.Seconds(ReconnectPeriod);
        }
    }
}
