using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.SnailBlast;

public sealed record GameplayDependency(
    SceneObject SpawnPoint, SceneObject StartPoint, List<SceneObject> MovePoints, SnailCharacterCtrl SnailCharacterCtrl,
    WordItemCtrl WordItemTemplate, SceneObject ParentWords, List<ButtonAnswerCtrl> ButtonAnswerCtrls,
    GuidingController GuidingCtrl, AudioClipConfig Audio);

/// <summary>One run: the snail rolls in, the child starts it, and the word is read while it races.</summary>
public sealed class SnailBlastGamePlayState : GameState<GameplayDependency, GameplayData>, EventListener<AnswerChannel>
{
    const float DurSnailMove = 1, SlopeAtStart = 11, WordGap = 40, TimeDelayReadWord = 0.5f, CrawlPerPhonic = 0.4f, PulsePause = 5;

    static readonly StepName Entry = new("SnailBlast", "OnEnter");

    readonly List<WordItemCtrl> wordCtrls = [];
    readonly IdleTimer timeShowGuiding = new(seconds: 15);
    readonly WrongCount clickBgrCount = new(untilHelp: 3);

    /// <summary>The hand that silence brings leaves at any tap; the one that stray taps bring stays until the answer.</summary>
    readonly Interruptible idleHand = new(), strayHand = new();

    readonly Interruptible inviting = new();

    GameplayData gameplayData;

    /// <summary>The child has been called, and has not answered yet.</summary>
    bool isStartGuiding;

    protected override StepName? LoggedAs => Entry;

    SnailCharacterCtrl Snail => Scene.SnailCharacterCtrl;

    ButtonAnswerCtrl LiveButton => Scene.ButtonAnswerCtrls[gameplayData.Turn];

    public override void OnUpdate()
    {
        if (isStartGuiding && !idleHand.IsRunning && !strayHand.IsRunning && timeShowGuiding.Tick()) ShowGuiding(idleHand);
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        idleHand.Stop();
        timeShowGuiding.Reset();
        if (eventType.AnswerStatus == AnswerStatus.None)
        {
            OnClickBgr();
            return;
        }

        strayHand.Stop();
        clickBgrCount.Reset();
        StopLoopSoundCTA();
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxCorrect);
        Run(visit => MoveSnailWithAnswer(eventType.AnswerStatus, visit), new("SnailBlast", "MoveSnailWithAnswer"));
    }

    protected override async Task Visit(GameplayData data, CancellationToken visit)
    {
        gameplayData = data;
        ListenDuring(visit, this);
        timeShowGuiding.Reset();
        var isNewWord = gameplayData.Turn == 0;
        if (isNewWord)
        {
            ClearWords();
            ClearButtonsAnswer();
        }

        await RollIn(visit);
        await Wait.Milliseconds(600, visit);
        if (isNewWord)
        {
            SpawnWords();
            await ShowWords(visit).Logged(new("SnailBlast", "ShowWords"));
        }

        ShowButtonAnswer();
        Run(state => inviting.Run(Invite, state), canceled: null, Entry.Failed);
    }

    static void PlaySoundMove(AudioClip noise) => SoundCommand.Play(SoundChannel.PLAY_SOUND, noise, loop: true);

    static void StopSoundMove() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));

    static float LengthOf(AudioClip? clip) => clip?.Length ?? 0;

    /// <summary>The items are lit while the clip sounds.</summary>
    static async Task Read(List<WordItemCtrl> items, AudioClip? clip, CancellationToken visit)
    {
        items.ForEach(item => item.SetColorReadWord());
        await PlayAudioHelper.PlayAudio(clip, visit);
        items.ForEach(item => item.SetColotDefaultWord());
    }

    void ClearWords()
    {
        wordCtrls.ForEach(item => item.SetEffectDestroy());
        wordCtrls.Clear();
    }

    void ClearButtonsAnswer() => Scene.ButtonAnswerCtrls.ForEach(button => button.HideButton());

    async Task RollIn(CancellationToken visit)
    {
        Snail.SetAnimInitState();
        Snail.Owner.Position = Scene.SpawnPoint.Position;
        Snail.Owner.Rotation = SlopeAtStart;
        await Snail.MoveToPos(Scene.StartPoint.Position, DurSnailMove, visit);
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxSnailApear);
        Snail.SetAnimIntroState();
    }

    /// <summary>A long word is written smaller, so that it stays on the board.</summary>
    void SpawnWords()
    {
        wordCtrls.AddRange(gameplayData.Phonics.Select(phonic => Scene.WordItemTemplate.Spawn(phonic.Text)));
        CentredRow.Arrange(wordCtrls, WordGap);
        var rowWidth = wordCtrls.Sum(item => item.Owner.Width + WordGap) - WordGap;
        Scene.ParentWords.Scale = new(Math.Min(1, Scene.ParentWords.Width / rowWidth));
    }

    async Task ShowWords(CancellationToken visit)
    {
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
        foreach (var (index, button) in Scene.ButtonAnswerCtrls.Index()) button.Owner.SetActive(index <= gameplayData.Turn);
        LiveButton.EnableStatusBtn();
        GuidingCurBtn();
    }

    void GuidingCurBtn() => LiveButton.ShowButton();

    /// <summary>Calls the child, and then lets the button pulse now and again until it is tapped.</summary>
    async Task Invite(CancellationToken unanswered)
    {
        if (gameplayData.Turn == 0)
            await PlayAudioHelper.PlayAudio(Scene.Audio.SfxCTA1, unanswered, isShareAudioSource: true)
                .Logged(Entry);
        isStartGuiding = true;
        await LoopSoundCTA(unanswered).Logged(new("SnailBlast", "LoopSoundCTA"));
    }

    async Task LoopSoundCTA(CancellationToken unanswered)
    {
        while (true)
        {
            await Wait.Seconds(PulsePause, unanswered);
            if (!strayHand.IsRunning) GuidingCurBtn();
            await Wait.Seconds(ButtonAnswerCtrl.GetTimeScaleBtn(), unanswered);
        }
    }

    void StopLoopSoundCTA()
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        Scene.ButtonAnswerCtrls.ForEach(button => button.StopEffectBtn());
        inviting.Stop();
    }

    void OnClickBgr()
    {
        if (!isStartGuiding || strayHand.IsRunning || !clickBgrCount.Add()) return;
        ShowGuiding(strayHand);
        GuidingCurBtn();
    }

    void ShowGuiding(Interruptible hint) => Run(
        visit => hint.Run(shown => Scene.GuidingCtrl.ShowTap(LiveButton.Owner, shown, Tween.Forever), visit),
        canceled: null, Entry.Failed);

    async Task MoveSnailWithAnswer(AnswerStatus way, CancellationToken visit)
    {
        isStartGuiding = false;
        var (noise, seconds) = way switch
        {
            AnswerStatus.SkateboardMove => (Scene.Audio.SfxSnailSkateboard, LengthOf(gameplayData.SfxWordSlow)),
            AnswerStatus.JetMove => (Scene.Audio.SfxSnailRocket, LengthOf(gameplayData.SfxWord)),
            _ => (Scene.Audio.SfxSnailMove,
                gameplayData.Phonics.Sum(phonic => LengthOf(phonic.Clip) + TimeDelayReadWord + CrawlPerPhonic)),
        };

        if (way == AnswerStatus.SkateboardMove) await Snail.SetAnimSkateboardMove(visit);
        else if (way == AnswerStatus.JetMove) await Snail.SetAnimJetMove(visit);
        else Snail.SetAnimSlowMove();

        PlaySoundMove(noise);
        var race = Snail.PathsMove(Scene.MovePoints, seconds);
        await PlaySoundWords(way, visit).Logged(new("SnailBlast", "PlaySoundWords"));
        await race.Await(visit);
        StopSoundMove();
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }

    async Task PlaySoundWords(AnswerStatus way, CancellationToken visit)
    {
        if (way != AnswerStatus.SlowMove)
        {
            await Read(wordCtrls, way == AnswerStatus.JetMove ? gameplayData.SfxWord : gameplayData.SfxWordSlow, visit);
            return;
        }

        foreach (var (item, phonic) in wordCtrls.Zip(gameplayData.Phonics))
        {
            await Read([item], phonic.Clip, visit);
            await Wait.Seconds(TimeDelayReadWord, visit);
        }
    }
}
