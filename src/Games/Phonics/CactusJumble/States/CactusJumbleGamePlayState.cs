/*
 * Plays one word, from the jumbled row to the fiesta. Visit lays out the cacti, speaks the task
 * and opens the dragging; after that, drag events and the idle timer drive the state. Each release
 * settles the cactus and compares the row with the word. A solved row starts a chain in which each
 * step runs the next: FlyIntoWord, PlaySoundLstPhonic, PlaySoundWord and SetEffectEndTurn, which
 * raises GamePlayFinish.
 */
using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.CactusJumble;

public sealed record GamePlayDependency(
    AudioClip MusicGame, AudioClip SfxCTA, AudioClip SfxCorrect, AudioClip SfxDrag, AudioClip SfxMusic1, AudioClip SfxMusic2,
    CactusCtrl CactusCtrl, WordsCtrl WordsCtrl, FlagsCtrl FlagsCtrl, MaskCtrl MaskCtrl, GuidingController GuidingCtrl,
    BtnSpeakCtrl BtnSpeakCtrl);

/// <summary>One word: the swaps, the sounding out and the fiesta.</summary>
public sealed class CactusJumbleGamePlayState : GameState<GamePlayDependency, GamePlayStateData>, EventListener<DragChannel>
{
    const float LabelFadeSeconds = 0.5f;

    readonly DragIdleTimer idle = new(seconds: 7);
    /// <summary>
    /// Kept apart so that a press can stop the hint and the spoken task, each on its own.
    /// </summary>
    readonly Interruptible hint = new(), prompt = new();

    /// <summary>Runs on from word to word.</summary>
    readonly WrongCount wrongReleases = new(untilHelp: 3);

    GamePlayStateData gamePlayData;
    /// <summary>
    /// True while idle time counts towards a hint. It is off during the layout, while a cactus is
    /// held and after the word is solved.
    /// </summary>
    bool isStarRunTimeGuiding;

    protected override StepName? LoggedAs => new("CactusJumb", "OnEnter");

    CactusCtrl Row => Scene.CactusCtrl;

    List<Phonic> Phonics => gamePlayData.Word.Phonics;

    AudioClip? WordClip => gamePlayData.Word.Word.FirstClip();

    public override void OnUpdate()
    {
        // The flag is tested first, so the timer does not tick while hints are off.
        if (isStarRunTimeGuiding && idle.Tick()) ShowHint();
    }

    public void OnMMEvent(DragChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateDragStatus.OnClickDown: OnPress(); break;
            case StateDragStatus.BeginDrag: PlayAudioHelper.PlayAudio(Scene.SfxDrag); break;
            case StateDragStatus.OnClickUp: OnRelease(eventType.Data); break;
        }
    }

    protected override async Task Visit(GamePlayStateData data, CancellationToken visit)
    {
        gamePlayData = data;
        isStarRunTimeGuiding = false;
        ListenDuring(visit, this);
        // SetEffectEndTurn stops the music at the end of each word, so every turn after turn 0 has
        // to start it again.
        if (gamePlayData.Turn != 0) SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.MusicGame, loop: true);
        Scene.WordsCtrl.Clear();
        Scene.FlagsCtrl.DeactiveEffectFlags();
        // Lifts the mask that the last turn drew. It is not awaited, so the row appears as the
        // mask fades.
        Scene.MaskCtrl.FadeOutMask();
        Row.SpawnCactusItem(gamePlayData.AnswerOrder, LabelFadeSeconds);

        await Wait.Seconds(LabelFadeSeconds, visit);
        await PlayAudioHelper.PlayAudio(Scene.SfxCTA, visit);
        await PlayAudioHelper.PlayAudio(WordClip, visit);

        // Dragging, the speak button and the idle hint open together, once the task and the word
        // have been heard.
        Row.EnableDragCactus(true);
        Scene.BtnSpeakCtrl.SetActionOnClick(() => Run(token => prompt.Run(PlaySoundCTA, token)));
        isStarRunTimeGuiding = true;
    }

    void OnPress()
    {
        StopSoundCTA();
        hint.Stop();
        isStarRunTimeGuiding = false;
    }

    void OnRelease(CactusItem cactus)
    {
        // Has to come before GetCurWord, which would otherwise read the row as it was before this
        // release.
        var isInPlace = Row.UpdatePosCactus(cactus);
        if (isInPlace) PlayAudioHelper.PlayAudio(Scene.SfxCorrect);
        // Add does the counting, and the && keeps it from being called for a release in place.
        var needsHelp = !isInPlace && wrongReleases.Add();

        // Some words, such as "Cat" of c, a and t, cannot be spelled letter for letter: there the answer order counts.
        var spelled = Row.GetCurWord();
        // The comparison minds case: "cat" is not "Cat", but it equals the joined answer order.
        if (spelled == gamePlayData.Word.Text || spelled == string.Concat(gamePlayData.AnswerOrder.Select(phonic => phonic.Text)))
        {
            // From here the task can no longer be asked for, so it does not sound over the
            // phonics. The return leaves idle hints off, as OnPress set them.
            Scene.BtnSpeakCtrl.SetActionOnClick(null);
            Row.Settle();
            Run(FlyIntoWord, new("CactusJumb", "WordsCtrl"));
            return;
        }

        isStarRunTimeGuiding = true;
        if (needsHelp) ShowHint();
    }

    void ShowHint() => Run(visit => hint.Run(ShowNextMove, visit));

    /// <summary>A row that cannot be jumbled, such as one of a single cactus, needs only a tap.</summary>
    Task ShowNextMove(CancellationToken shown)
    {
        // Cactus 0 exists even in the shortest row, because the adapter refuses a word without
        // pieces.
        var idx = Row.GetIdxCactusCorrect();
        return idx < 0
            ? Scene.GuidingCtrl.ShowTap(Row.GetCactusItem(0).Owner, shown)
            : Scene.GuidingCtrl.ShowDrag(Row.GetCactusItem(idx).Owner, Row.GetFinishCactusItem(idx).Owner, seconds: 1, shown);
    }

    Task PlaySoundCTA(CancellationToken saying) =>
        PlayAudioHelper.Say([Scene.SfxCTA, WordClip], saying, isShareAudioSource: true).Logged(new("CactusJumb", "PlaySoundCTA"));

    void StopSoundCTA()
    {
        // Without this test, each press would send STOP_SOUND even when no task is being spoken.
        if (!prompt.IsRunning) return;
        Raise(new SoundChannel(SoundChannel.STOP_SOUND));
        prompt.Stop();
    }

    async Task FlyIntoWord(CancellationToken visit)
    {
        await Scene.WordsCtrl.MoveLstTextInMid(Row.GetListTextPhonic(), visit);
        Run(PlaySoundLstPhonic, new("CactusJumb", "PlaySoundLstPhonic"));
    }

    async Task PlaySoundLstPhonic(CancellationToken visit)
    {
        // Goes by phonics, not cacti: in "cake", a_e is heard once with both its letters lit,
        // though it has two cacti.
        foreach (var phonic in Phonics)
        {
            Scene.WordsCtrl.SetColorHighLightText(phonic.Parts);
            await PlayAudioHelper.PlayAudio(phonic.Clip, visit);
            Scene.WordsCtrl.SetColorDefaultText(phonic.Parts);
        }

        await Wait.Seconds(0.1f, visit);
        Run(PlaySoundWord, new("CactusJumb", "PlaySoundWord"));
    }

    async Task PlaySoundWord(CancellationToken visit)
    {
        Scene.WordsCtrl.SetColorHighLightText(Phonics.SelectMany(phonic => phonic.Parts));
        Scene.WordsCtrl.ScaleWord();
        await PlayAudioHelper.PlayAudio(WordClip, visit);
        Scene.WordsCtrl.MoveWordOutSideScreen();
        Run(SetEffectEndTurn, new("CactusJumb", "SetEffectEndTurn"));
    }

    async Task SetEffectEndTurn(CancellationToken visit)
    {
        // Silences the looped music so that the fiesta's own clip is heard without it.
        Raise(new SoundChannel(SoundChannel.STOP_MUSIC));
        Row.SetAnimDanceCactus();
        Scene.FlagsCtrl.SetAnimFlags();
        // The clip's length is the length of the dance. Turns 0 and 2 get SfxMusic1, turns 1 and 3
        // SfxMusic2.
        await PlayAudioHelper.PlayAudio(gamePlayData.Turn % 2 == 0 ? Scene.SfxMusic1 : Scene.SfxMusic2, visit);
        // The mask has to be fully drawn before the finish is raised, so that the next word's row
        // is changed behind it. The next state fades it out.
        await Scene.MaskCtrl.FadeInMask().Await(visit);
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }
}
