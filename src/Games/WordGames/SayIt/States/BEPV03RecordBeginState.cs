using Pivran.Manager.Story.Shared;
using Pivran.Support;
using PivranBase.Record;

namespace Pivran.Game.BEPV03;

public sealed record BEPV03RecordBeginStateDependency(
    int MinRecordDurationSentence, BEPV03RobotAnim RobotAnim, AudioRecorderController Recorder);

/// <summary>Records the child and waits for the score. A try that cannot be scored counts as failed, with a toast.</summary>
public sealed class BEPV03RecordBeginState : GameState<BEPV03RecordBeginStateDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        var item = (BEPV03ItemData)data!;
        var seconds = Math.Max(Scene.MinRecordDurationSentence, 2 * (int)Math.Ceiling(item.Audio?.Length ?? 0));
        DebugPivran.Log(() => $"BEPV03 record duration : {seconds} second of text : {item.Text}");
        SoundCommand.Play(SoundChannel.STOP_SOUND, null);
        Scene.RobotAnim.SetState(BEPV03RobotState.LISTEN);

        var recorder = Scene.Recorder;
        recorder.RecordResultRecevicedAction = OnResult;
        recorder.RecordErrorAction = OnError;
        recorder.InitData(seconds, item.Text);
        recorder.InitSession();
        if (!visit.IsCancellationRequested) recorder.StartRecord();
        return Task.CompletedTask;
    }

    void OnResult()
    {
        if (Scene.Recorder.GetResult<WebsocketAudioRecoderResponse<SpeechResponseData>>()?.data is { } result)
            Raise(new BEPV03Event(GameEvent.RecordResult, result));
        else
            OnError(RecorderErrorType.NETWORK);
    }

    void OnError(RecorderErrorType type) => Run(_ =>
    {
        DebugPivran.Log(() => "ErrorRecord");
        if (SupportSystem.HasInstance) SpeakingNotice.Show(type);
        Raise(new BEPV03Event(GameEvent.NextTurn, false));
        return Task.CompletedTask;
    });
}
