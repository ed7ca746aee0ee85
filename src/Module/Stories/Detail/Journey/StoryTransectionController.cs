using Pivran.Course;
using Pivran.Game.Helper;
using Pivran.Tracking;

namespace Pivran.Manager.Story.Shared;

/// <summary>
/// The story's tasks as a journey: Zur walks from the book's island over the console's to the microphone's, opens each task as
/// he arrives, and ends at the cup. The panel takes up where he is whenever it is shown; hiding it ends what it was doing.
/// </summary>
public sealed class StoryTransectionController : Component
{
    const float SecondsBeforeTing = 0.1f;

    [Scene] AnimTransectionController animTransectionController;

    /// <summary>Where the islands lie: read, play and speak, or read and speak for a story without games.</summary>
    [Scene] Vector2[] list3Point, list2Point;

    /// <summary>The bridges for either number of islands.</summary>
    [Scene] SceneObject bridges3, bridges2;

    [Scene] JourneyIsland buttonReadTransection, buttonPlayTransection, buttonSpeakTransection;
    [Scene] SceneObject groupbtnIsland, panelCup;
    [Scene] TrackableButton buttonHome, buttonMic, buttonFinish;

    /// <summary>The choice of a filmed mode: red beside the cup, blue under the islands of a finished story.</summary>
    [Scene] SceneObject groupbtnRed, groupbtnBlue;

    [Scene] TrackableButton buttonReadRed, buttonFreeReadRed, buttonReadBlue, buttonFreeReadBlue;

    /// <summary>A tap beside the red choice closes it.</summary>
    [Scene] Button btnAreaLeft, btnAreaDown;

    [Scene] AudioClip ting, coin, yay, showCupAudio, backgroundMusic, zurMove;

    CancellationTokenSource? showingSource;
    bool hasEntered;

    JourneyMusic Music => field ??= new(backgroundMusic);

    StoryDetailScreenController Detail => field ??= Owner.GetInParents<StoryDetailScreenController>()!;

    AnimTransectionController Anim => animTransectionController;

    JourneyIsland[] Islands => [buttonReadTransection, buttonPlayTransection, buttonSpeakTransection];

    protected override void OnWake()
    {
        buttonReadTransection.Button.OnClick += Detail.OpenReading;
        buttonPlayTransection.Button.OnClick += Detail.OpenPlayGame;
        buttonSpeakTransection.Button.OnClick += Detail.OpenSpeaking;
        buttonReadRed.OnClick += Detail.OpenSpeakingModeSelectionSpeakingWithNarration;
        buttonReadBlue.OnClick += Detail.OpenSpeakingModeSelectionSpeakingWithNarration;
        buttonFreeReadRed.OnClick += Detail.OpenSpeakingModeSelectionSpeakingWithoutNarration;
        buttonFreeReadBlue.OnClick += Detail.OpenSpeakingModeSelectionSpeakingWithoutNarration;
        buttonMic.OnClick += () => ShowRedChoice(true);
        btnAreaLeft.Clicked += () => ShowRedChoice(false);
        btnAreaDown.Clicked += () => ShowRedChoice(false);
        buttonHome.OnClick += GoHome;
        buttonFinish.OnClick += Finish;
    }

    protected override void OnEnable()
    {
        showingSource = new();
        Music.Begin();
        Anim.ActiveAnimZur(false);
        hasEntered = false;
    }

    protected override void OnStart() => EnterIfDue();

    protected override void OnLateFrame() => EnterIfDue();

    protected override void OnDisable()
    {
        Music.End();
        showingSource?.Cancel();
        showingSource?.Dispose();
        showingSource = null;
    }

    /// <summary>
    /// The detail state gives the task flags only after it has shown the screen, but in the same frame: the sea must not be seen
    /// without its islands.
    /// </summary>
    void EnterIfDue()
    {
        if (hasEntered)
            return;

        hasEntered = true;
        Enter(showingSource!.Token).Forget();
    }

    async Task Enter(CancellationToken showing)
    {
        LayOutIslands(Detail.HasActivities);
        ShowCupPanel(panelCup.ActiveSelf && Detail.GetIsSpeakingCompleted());
        groupbtnBlue.SetActive(false);
        Anim.ActiveAnimZur(true);

        var hasRead = Detail.GetIsListeningCompleted();
        var hasPlayed = Detail.GetIsPracticingCompleted();
        if (Detail.HasActivities && hasRead && !hasPlayed)
            await ComeToConsole(showing);
        else if (Detail.GetIsSpeakingCompleted())
            await Complete(showing);
        else if (Detail.IsCupShown)
            await WinCupUnheard(showing);
        else if (Detail.HasActivities ? hasPlayed : hasRead)
            await ComeToMicrophone(showing);
        else
            await ComeToBook(showing);
    }

    void LayOutIslands(bool hasActivities)
    {
        Anim.HasActivities = hasActivities;
        bridges3.SetActive(hasActivities);
        bridges2.SetActive(!hasActivities);
        buttonPlayTransection.Owner.SetActive(hasActivities);
        var places = hasActivities ? list3Point : list2Point;
        foreach (var (island, place) in Islands.Where(island => island.Owner.ActiveSelf).Zip(places))
            island.Owner.AnchoredPosition = place;
    }

    async Task ComeToBook(CancellationToken showing)
    {
        ShowIslands(open: 1, done: 0);
        if (Anim.PointZurCurrent1)
        {
            RestAt(JourneyStop.Book, clickable: 1);
            return;
        }

        await Anim.MoveToIsland1(showing);
        RestAt(JourneyStop.Book, clickable: 1);
        Detail.OpenReading();
    }

    async Task ComeToConsole(CancellationToken showing)
    {
        if (Anim.PointZurCurrent2)
        {
            ShowIslands(open: 2, done: 1);
            RestAt(JourneyStop.Console, clickable: 2);
            return;
        }

        ShowIslands(open: 2, done: 0);
        await Reward(buttonReadTransection, JourneyStop.Book, showing);
        await Anim.MoveToIsland2(showing);
        RestAt(JourneyStop.Console, clickable: 2);
        Detail.OpenPlayGame();
    }

    async Task ComeToMicrophone(CancellationToken showing)
    {
        // Without a microphone speaking is an extra, into which nobody is led.
        if (Anim.PointZurCurrent3 || !StoryCup.CanSpeak)
        {
            ShowIslands(open: 3, done: 2);
            RestAt(JourneyStop.Microphone, clickable: 3);
            return;
        }

        await WalkToMicrophone(showing);
        RestAt(JourneyStop.Microphone, clickable: 3);
        Detail.OpenSpeaking();
    }

    async Task Complete(CancellationToken showing)
    {
        if (panelCup.ActiveSelf)
        {
            // Back from a film that was begun beside the cup.
            ShowCup(showing).Forget();
            OfferEnd();
        }
        else if (Detail.IsCupShown || (Anim.IsShowCupEnd && Detail.Cup is { IsDue: true }))
            await WinCup(showing);
        else
        {
            ShowIslands(open: 3, done: 3);
            RestAt(JourneyStop.End, clickable: 3);
            groupbtnBlue.SetActive(true);
        }
    }

    async Task WalkToMicrophone(CancellationToken showing)
    {
        ShowIslands(open: 3, done: Detail.HasActivities ? 1 : 0);
        if (Detail.HasActivities)
            await Reward(buttonPlayTransection, JourneyStop.Console, showing);
        else
            await Reward(buttonReadTransection, JourneyStop.Book, showing);
        await Anim.MoveToIsland3(showing);
    }

    async Task WinCup(CancellationToken showing)
    {
        ShowIslands(open: 3, done: 2);
        await TickOff(buttonSpeakTransection, JourneyStop.Microphone, showing);
        await buttonSpeakTransection.Celebrate(showing);
        await GoToCup(showing);
    }

    /// <summary>The microphone's island gets no tick from a child who cannot be heard.</summary>
    async Task WinCupUnheard(CancellationToken showing)
    {
        await WalkToMicrophone(showing);
        await GoToCup(showing);
    }

    async Task GoToCup(CancellationToken showing)
    {
        PlayAudioHelper.PlayAudio(zurMove);
        await Anim.MoveToEnd(showing);

        PlayAudioHelper.PlayAudio(showCupAudio);
        await ShowCup(showing);
        OfferEnd();
    }

    /// <summary>The island of a finished task pays its coins, and Zur cheers.</summary>
    async Task Reward(JourneyIsland island, JourneyStop stop, CancellationToken showing)
    {
        await TickOff(island, stop, showing);
        PlayAudioHelper.PlayAudio(coin);
        await island.Celebrate(showing);
        PlayAudioHelper.PlayAudio(yay);
        await Anim.PlayZurHappy(showing);
    }

    async Task TickOff(JourneyIsland island, JourneyStop stop, CancellationToken showing)
    {
        Anim.PlaceZur(stop);
        await Wait.UnscaledSeconds(SecondsBeforeTing, showing);
        PlayAudioHelper.PlayAudio(ting);
        island.Tick();
    }

    /// <summary>Counts from the book's island, in the order read, play, speak. No island can be tapped yet.</summary>
    void ShowIslands(int open, int done)
    {
        foreach (var (index, island) in Islands.Index())
            island.Show(isOpen: index < open, isDone: index < done);
    }

    void RestAt(JourneyStop stop, int clickable)
    {
        Anim.PlaceZur(stop);
        foreach (var island in Islands.Take(clickable))
            island.SetClickable(true);
    }

    Task ShowCup(CancellationToken showing)
    {
        ShowCupPanel(true);
        Detail.Cup?.NoteShown();
        Music.End();
        Anim.PlayAnimShowCup();
        return Anim.PlayAnimZurEnd(showing);
    }

    void ShowCupPanel(bool isShown)
    {
        panelCup.SetActive(isShown);
        groupbtnIsland.SetActive(!isShown);
        buttonHome.Owner.SetActive(!isShown);
        buttonMic.Owner.SetActive(false);
        buttonFinish.Owner.SetActive(false);
        groupbtnRed.SetActive(false);
    }

    void OfferEnd()
    {
        ShowRedChoice(false);
        buttonFinish.Owner.SetActive(true);
    }

    void ShowRedChoice(bool isShown)
    {
        groupbtnRed.SetActive(isShown);
        buttonMic.Owner.SetActive(!isShown);
    }

    void Finish()
    {
        Anim.ResetPosZur();
        ShowCupPanel(false);
        GoHome();
    }

    void GoHome()
    {
        Anim.ResetIslandState();
        Detail.ClickBtnHome();
    }
}
