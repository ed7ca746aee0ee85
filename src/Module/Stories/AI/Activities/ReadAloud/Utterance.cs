using Pivran.Manager.Story.Shared;
using PivranBase.Record;

namespace Pivran.Manager.Story.AIStory;

/// <summary>How one recording ended: with an error, or with the scorer's answer, which may be empty.</summary>
sealed record Utterance(SpeechResponseData? Result, RecorderErrorType? Error)
{
    const float SecondsAfterPause = 0.5f;

    /// <summary>
    /// Records the child once. A pause, or another window in front, closes the microphone, and the recording begins anew
    /// afterwards. What the recorder reports at any other time, such as a broken socket, is not heard.
    /// </summary>
    /// <param name="start">Starts the recorder.</param>
    public static async Task<Utterance> Record(AudioRecorderController recorder, ActivityVisit visit, Action start)
    {
        while (true)
        {
            await visit.GoOn();
            Utterance? outcome = null;
            recorder.RecordResultRecevicedAction = () =>
                outcome ??= new(recorder.GetResult<WebsocketAudioRecoderResponse<SpeechResponseData>>()?.data, null);
            recorder.RecordErrorAction = error => outcome ??= new(null, error);
            start();
            await Wait.Until(() => outcome is not null || visit.IsHeld, visit.Token);

            if (outcome?.Error is { } error) SpeakingNotice.Show(error);
            if (outcome is not null) return outcome;

            recorder.ResetSession();
            await visit.GoOn();
            await visit.Rest(SecondsAfterPause);
        }
    }
}
