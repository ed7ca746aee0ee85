/*
 * Runs scoring turns on an audio recorder: Prepare hands it a word and a number of seconds and
 * opens a session, and then either manual recording is enabled or StartRecord begins by itself.
 * Begin initializes the recorder and sets its callbacks before the first turn. Two fields link a
 * turn to its result: textSend, the word to highlight, and isEnabaleManualCase, which decides the
 * button offered next.
 */
using Newtonsoft.Json;

namespace PivranBase.Record;

/// <summary>For a developer's scene: has fixed words scored, started by a tap or by themselves.</summary>
public sealed class TestRecorderSocket : Component
{
    [Scene] AudioRecorderController audioRecorder;
    [Scene] Text txt;
    [Scene] Button buttonNewTurnDisableManualCase, buttonNewTurnEnableManualCase;

    string textSend = "";
    bool isEnabaleManualCase;

    public async Task EnableManualButNotClickRecording()
    {
        isEnabaleManualCase = true;
        OfferTurn("Orange", seconds: 10);
        // The same ten seconds as the turn was given; after them recording is started from here.
        await Wait.Seconds(10, DestroyToken);
        audioRecorder.StartRecord();
    }

    public void EnableManualRecording()
    {
        isEnabaleManualCase = true;
        OfferTurn("Apple", seconds: 10);
    }

    public void DisableManualRecording()
    {
        isEnabaleManualCase = false;
        StartTurnSoon("Cat").Forget();
    }

    protected override void OnWake()
    {
        buttonNewTurnDisableManualCase.Clicked += OnClick_ButtonNewTurnDisableManualCase;
        buttonNewTurnEnableManualCase.Clicked += OnClick_ButtonNewTurnEnableManualCase;
        Begin().Forget();
    }

    protected override void OnDestroy() => audioRecorder.ResetSession();

    async Task Begin()
    {
        await Wait.Seconds(2, DestroyToken);
        audioRecorder.Initialize();
        // Set before the first turn starts, or its result would have no receiver.
        audioRecorder.RecordResultRecevicedAction = OnResultReceived;
        audioRecorder.RecordErrorAction = _ => { };
        await EnableManualButNotClickRecording();
    }

    /// <summary>
    /// Leaves isEnabaleManualCase alone: after a result only the button of the current case is
    /// shown, so its click keeps the case.
    /// </summary>
    void OnClick_ButtonNewTurnEnableManualCase() => OfferTurn("Banana", seconds: 15);

    void OnClick_ButtonNewTurnDisableManualCase() => StartTurnSoon("Dog").Forget();

    void OfferTurn(string word, int seconds)
    {
        Prepare(word, seconds);
        audioRecorder.EnableManualRecording();
    }

    async Task StartTurnSoon(string word)
    {
        await Wait.Seconds(5, DestroyToken);
        Prepare(word, seconds: 15);
        audioRecorder.StartRecord();
    }

    void Prepare(string word, int seconds)
    {
        textSend = word;
        audioRecorder.InitData(seconds, word);
        audioRecorder.InitSession();
    }

    void OnResultReceived()
    {
        buttonNewTurnDisableManualCase.Owner.SetActive(!isEnabaleManualCase);
        buttonNewTurnEnableManualCase.Owner.SetActive(isEnabaleManualCase);
        var response = audioRecorder.GetResult<WebsocketAudioRecoderResponse<SpeechResponseData>>();
        DebugPivran.Log(() => $"DA NHAN DC KET QUA, KET QUA : {JsonConvert.SerializeObject(response)}");
        // Shows the plain word when the response, its data or the highlight is null.
        txt.Value = response?.data?.GetHighlight(textSend) ?? textSend;
    }
}
