using Newtonsoft.Json;
using Pivran.Manager.Story.Shared;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Support.PermissionService;
using PivranBase.Record;

namespace Pivran.Game.BEPV03;

public sealed record BEPV03RecordBeginStateData(BEPV03ItemData ItemData);

public sealed record BEPV03RecordBeginStateDependency(
    int MinRecordDurationSentence, BEPV03RobotAnim RobotAnim, AudioRecorderController Recorder);

/// <summary>
/// Records the child and waits for the score. Without a microphone there is a toast, time to say it all the same, and no second
/// try, which would fail alike. Without the scoring the game closes: nobody can be heard. Only an answer that does not come is
/// waited for a second time.
/// </summary>
public sealed class BEPV03RecordBeginState : GameState<BEPV03RecordBeginStateDependency, BEPV03RecordBeginStateData>
{
    bool isSetupRecorderComponent, isHeard, lacksAnswer;

    /// <summary>Until then a child who cannot be heard has time to say it: twice as long as the narrator took.</summary>
    double unheardUntil;

    protected override async Task Visit(BEPV03RecordBeginStateData data, CancellationToken visit)
    {
        var item = data.ItemData;
        unheardUntil = Clock.Time + TwiceAsLongAs(item.Audio);

        // The child was told so before the game began, and plays on without being heard.
        if (PermissionService.IsMicrophoneRefused)
        {
            Scene.RobotAnim.SetState(BEPV03RobotState.LISTEN);
            await Wait.Until(() => Clock.Time >= unheardUntil, visit);
            Raise(new BEPV03Event(GameEvent.NextTurn, true));
            return;
        }

        if (!isSetupRecorderComponent) SetupRecorderComponent();
        while (true)
        {
            DebugPivran.Log(() => "Check Internet");
            DoWork(item, visit);

            // Time stands still behind another window, where the microphone would stay open for ever.
            await Wait.Until(() => AppVisibilityState.IsHidden && Microphone.IsRecording, visit);
            Scene.Recorder.ResetSession();
            await Wait.Until(() => !AppVisibilityState.IsHidden, visit);
        }
    }

    /// <summary>In whole seconds.</summary>
    static int TwiceAsLongAs(AudioClip? narrator) => 2 * (int)Math.Ceiling(narrator?.Length ?? 0);

    void SetupRecorderComponent()
    {
        DebugPivran.Log(() => "dang ki su kien");
        Scene.Recorder.RecordReadyAction = () => isHeard = true;
        Scene.Recorder.RecordResultRecevicedAction = OnResult;
        Scene.Recorder.RecordErrorAction = OnError;
        isSetupRecorderComponent = true;
    }

    void DoWork(BEPV03ItemData item, CancellationToken visit)
    {
        DebugPivran.Log(() => "Do Work");
        SoundCommand.Play(SoundChannel.STOP_SOUND, null);
        Scene.RobotAnim.SetState(BEPV03RobotState.LISTEN);

        var seconds = Math.Max(Scene.MinRecordDurationSentence, TwiceAsLongAs(item.Audio));
        DebugPivran.Log(() => $"BEPV03 record duration : {seconds} second of text : {item.Text}");
        DebugPivran.Log(() => "StartRecord");
        isHeard = false;
        Scene.Recorder.InitData(seconds, item.Text);
        Scene.Recorder.InitSession();
        if (!visit.IsCancellationRequested) Scene.Recorder.StartRecord();
    }

    void OnResult()
    {
        var response = Scene.Recorder.GetResult<WebsocketAudioRecoderResponse<SpeechResponseData>>();
        DebugPivran.Log(() => $"DA NHAN DC KET QUA, KET QUA : {JsonConvert.SerializeObject(response)}");
        if (response?.data is not { } result)
        {
            OnError(RecorderErrorType.NETWORK);
            return;
        }

        lacksAnswer = false;
        Raise(new BEPV03Event(GameEvent.RecordResult, new BEPV03ReceiveResultStateData(result)));
    }

    void OnError(RecorderErrorType type) => Run(async visit =>
    {
        DebugPivran.Log(() => "ErrorRecord");
        if (type == RecorderErrorType.NETWORK && isHeard && !lacksAnswer)
        {
            lacksAnswer = true;
            Raise(new BEPV03Event(GameEvent.NextTurn, false));
            return;
        }

        if (SupportSystem.HasInstance) SpeakingNotice.Show(type);
        if (type == RecorderErrorType.NETWORK)
        {
            GameEnd.Abandon();
            return;
        }

        await Wait.Until(() => Clock.Time >= unheardUntil, visit);
        Raise(new BEPV03Event(GameEvent.NextTurn, true));
    });
}
