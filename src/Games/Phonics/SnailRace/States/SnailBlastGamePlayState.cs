using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.SnailBlast;

public sealed record GameplayDependency(
    SceneObject SpawnPoint, SceneObject StartPoint, List<SceneObject> MovePoints, SnailCharacterCtrl SnailCharacterCtrl,
    WordItemCtrl WordItemTemplate, List<ButtonAnswerCtrl> ButtonAnswerCtrls, GuidingController GuidingCtrl,
    AudioClipConfig Audio);

/// <summary>One run: the snail rolls in, the child starts it, and the word is read while it races.</summary>
public sealed class SnailBlastGamePlayState : GameState<GameplayDependency>, EventListener<AnswerChannel>
{
    const float WordGap = 40, TimeDelayReadWord = 0.5f, CrawlPerPhonic = 0.4f, PulsePause = 5;

    readonly List<WordItemCtrl> wordCtrls = [];
    readonly IdleTimer idle = new(seconds: 15);
    readonly WrongCount backgroundTaps = new(untilHelp: 3);

    /// <summary>The hand that silence brings leaves at any tap; the one that stray taps bring stays until the answer.</summary>
    readonly Interruptible idleHand = new(), strayHand = new();

    readonly Interruptible inviting = new();

    GameplayData run;
    bool isStartGuiding;

    protected override string LeftEarlyWarning => "SnailBlast.OnEnter Canceled.";

    SnailCharacterCtrl Snail => Scene.SnailCharacterCtrl;

    ButtonAnswerCtrl LiveButton => Scene.ButtonAnswerCtrls[run.Turn];

    public override void OnUpdate()
    {
        if (isStartGuiding && !idleHand.IsRunning && !strayHand.IsRunning && idle.Tick()) ShowGuiding(idleHand);
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        idleHand.Stop();
        idle.Reset();
        if (eventType.AnswerStatus == AnswerStatus.None) OnClickBgr();
        else Run(visit => MoveSnailWithAnswer(eventType.AnswerStatus, visit));
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        run = (GameplayData)data!;
        ListenDuring(visit, this);
        idle.Reset();
        var isNewWord = run.Turn == 0;
        if (isNewWord) ClearWordAndButtons();

        await Snail.RollIn(Scene.SpawnPoint, Scene.StartPoint, visit);
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxSnailApear);
        Snail.SetAnimIntroState();
        await Wait.Milliseconds(600, visit);
        if (isNewWord) await ShowWords(visit);

        ShowButtonAnswer();
        await inviting.Run(Invite, visit);
    }

    void ClearWordAndButtons()
    {
        wordCtrls.ForEach(item => item.SetEffectDestroy());
        wordCtrls.Clear();
        Scene.ButtonAnswerCtrls.ForEach(button => button.HideButton());
    }

    async Task ShowWords(CancellationToken visit)
    {
        wordCtrls.AddRange(run.Phonics.Select(phonic => Scene.WordItemTemplate.Spawn(phonic.Text)));
        CentredRow.Arrange(wordCtrls, WordGap);
        foreach (var item in wordCtrls)
        {
            item.PopIn();
            PlayAudioHelper.PlayAudio(Scene.Audio.SfxPop, isShareAudioSource: true);
            await Wait.Seconds(0.2f, visit);
        }

        await Wait.Seconds(0.2f, visit);
    }

    void ShowButtonAnswer()
    {
        foreach (var (index, button) in Scene.ButtonAnswerCtrls.Index()) button.Owner.SetActive(index <= run.Turn);
        LiveButton.IsOpen = LiveButton.IsCorrect = true;
        LiveButton.ShowButton();
    }

    /// <summary>Calls the child, and then lets the button pulse now and again until it is tapped.</summary>
    async Task Invite(CancellationToken unanswered)
    {
        if (run.Turn == 0) await PlayAudioHelper.PlayAudio(Scene.Audio.SfxCTA1, unanswered, isShareAudioSource: true);
        isStartGuiding = true;
        while (true)
        {
            await Wait.Seconds(PulsePause, unanswered);
            if (!strayHand.IsRunning) LiveButton.ShowButton();
            await Wait.Seconds(ButtonAnswerCtrl.PulseSeconds, unanswered);
        }
    }

    void OnClickBgr()
    {
        if (!isStartGuiding || strayHand.IsRunning || !backgroundTaps.Add()) return;
        ShowGuiding(strayHand);
        LiveButton.ShowButton();
    }

    void ShowGuiding(Interruptible hint) =>
        Run(visit => hint.Run(shown => Scene.GuidingCtrl.ShowTap(LiveButton.Owner, shown, Tween.Forever), visit));

    async Task MoveSnailWithAnswer(AnswerStatus way, CancellationToken visit)
    {
        isStartGuiding = false;
        strayHand.Stop();
        inviting.Stop();
        backgroundTaps.Reset();
        LiveButton.StopEffectBtn();
        Raise(new SoundChannel(SoundChannel.STOP_SOUND));
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxCorrect);

        var audio = Scene.Audio;
        await (way switch
        {
            AnswerStatus.SkateboardMove => Ride(Snail.SetAnimSkateboardMove, audio.SfxSnailSkateboard, run.SfxWordSlow, visit),
            AnswerStatus.JetMove => Ride(Snail.SetAnimJetMove, audio.SfxSnailRocket, run.SfxWord, visit),
            _ => Crawl(visit),
        });
        Raise(new SoundChannel(SoundChannel.STOP_SOUND));
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }

    async Task Crawl(CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.Audio.SfxSnailMove, loop: true);
        Snail.SetAnimSlowMove();
        var seconds = run.Phonics.Sum(phonic => (phonic.Clip?.Length ?? 0) + TimeDelayReadWord + CrawlPerPhonic);
        var race = Snail.PathsMove(Scene.MovePoints, seconds);
        foreach (var (item, phonic) in wordCtrls.Zip(run.Phonics))
        {
            await Read([item], phonic.Clip, visit);
            await Wait.Seconds(TimeDelayReadWord, visit);
        }

        await race.Await(visit);
    }

    async Task Ride(Func<CancellationToken, Task> mount, AudioClip noise, AudioClip? word, CancellationToken visit)
    {
        await mount(visit);
        SoundCommand.Play(SoundChannel.PLAY_SOUND, noise, loop: true);
        var race = Snail.PathsMove(Scene.MovePoints, word?.Length ?? 0);
        await Read(wordCtrls, word, visit);
        await race.Await(visit);
    }

    static async Task Read(List<WordItemCtrl> items, AudioClip? clip, CancellationToken visit)
    {
        items.ForEach(item => item.SetColorReadWord());
        await PlayAudioHelper.PlayAudio(clip, visit);
        items.ForEach(item => item.SetColotDefaultWord());
    }
}
