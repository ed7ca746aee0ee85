using Pivran.Game.Helper;
using PivranBase.Record;

namespace Pivran.Tools.Widgets;

/// <summary>Say the word on the card and see what the scoring server makes of it.</summary>
public sealed class MicrophoneWidgetScene : WidgetScene
{
    const int Seconds = 5, Pass = 60;

    [Scene] AudioRecorderController recorder;

    /// <summary>Each is named after its word.</summary>
    [Scene] List<Sprite> pictures;

    [Scene] Image picture;
    [Scene] Text advice, word, score;
    [Scene] SceneObject medal, replay;
    [Scene] AudioClip right, wrong;

    int shown = -1;
    AudioClip? said;

    string Target => AssetIndex.ShortName(pictures[shown].Name);

    protected override void OnStart()
    {
        recorder.RecordReadyAction = () => advice.Value = "I am listening!";
        recorder.RecordResultRecevicedAction = ShowResult;
        recorder.RecordErrorAction = error =>
            Offer(error == RecorderErrorType.RECORD ? "No microphone can be heard." : "The scoring server does not answer.");
        recorder.Initialize();
        NextWord();
    }

    void NextWord()
    {
        shown = (shown + 1) % pictures.Count;
        picture.Sprite = pictures[shown];
        word.Value = Target;
        medal.SetActive(false);
        Offer("Tap the microphone and say the word!");
    }

    void Offer(string text)
    {
        advice.Value = text;
        recorder.InitData(Seconds, Target);
        recorder.InitSession();
        recorder.EnableManualRecording();
    }

    void ShowResult()
    {
        var result = recorder.GetResult<WebsocketAudioRecoderResponse<SpeechResponseData>>()?.data;
        said = recorder.GetAudioClip();
        replay.SetActive(said is not null);
        medal.SetActive(result is { status: true });
        if (result is not { status: true })
        {
            word.Value = Target;
            Offer("I heard nothing. Try again!");
            return;
        }

        word.Value = result.GetHighlight(Target);
        score.Value = $"{result.score:0}";
        var passed = result.IsCorrect(Pass);
        PlayAudioHelper.PlayAudio(passed ? right : wrong);
        if (passed)
            Celebrate(medal);
        Offer(passed ? "Well said!" : "Try once more!");
    }

    void PlayBack() => PlayAudioHelper.PlayAudio(said, isShareAudioSource: true);
}
