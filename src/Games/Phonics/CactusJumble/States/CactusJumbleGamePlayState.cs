using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.CactusJumble;

public sealed record GamePlayDependency(
    Audio Audio, CactusCtrl CactusCtrl, WordsCtrl WordsCtrl, FlagsCtrl FlagsCtrl, MaskCtrl MaskCtrl,
    GuidingController GuidingCtrl, BtnSpeakCtrl BtnSpeakCtrl);

/// <summary>One word: the swaps, the sounding out and the fiesta.</summary>
public sealed class CactusJumbleGamePlayState : GameState<GamePlayDependency>, EventListener<DragChannel>
{
    const float LabelFadeSeconds = 0.5f;

    readonly IdleTimer idle = new(seconds: 7);
    readonly Interruptible hint = new();
    readonly SpokenPrompt prompt = new();

    /// <summary>Runs on from word to word.</summary>
    readonly WrongCount wrongReleases = new(untilHelp: 3);

    GamePlayStateData turn;
    bool isWaitingForTouch;

    protected override string LeftEarlyWarning => "CactusJumb.OnEnter Canceled.";

    CactusCtrl Row => Scene.CactusCtrl;

    AudioClip? WordClip => turn.Word.Word.FirstClip();

    public override void OnUpdate()
    {
        if (isWaitingForTouch && !hint.IsRunning && idle.Tick()) ShowHint();
    }

    public void OnMMEvent(DragChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateDragStatus.OnClickDown: OnPress(); break;
            case StateDragStatus.BeginDrag: PlayAudioHelper.PlayAudio(Scene.Audio.SfxDrag); break;
            case StateDragStatus.OnClickUp: OnRelease(eventType.Data); break;
        }
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        turn = (GamePlayStateData)data!;
        ListenDuring(visit, this);
        if (turn.Turn != 0) SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.Audio.MusicGame, loop: true);
        Scene.WordsCtrl.Clear();
        Scene.FlagsCtrl.DeactiveEffectFlags();
        Scene.MaskCtrl.FadeOutMask();
        Row.SpawnCactusItem(turn.AnswerOrder, LabelFadeSeconds);

        await Wait.Seconds(LabelFadeSeconds, visit);
        await PlayAudioHelper.PlayAudio(Scene.Audio.SfxCTA, visit);
        await PlayAudioHelper.PlayAudio(WordClip, visit);

        Row.EnableDragCactus(true);
        Scene.BtnSpeakCtrl.SetActionOnClick(() => Run(token => prompt.Say([Scene.Audio.SfxCTA, WordClip], token)));
        isWaitingForTouch = true;
    }

    void OnPress()
    {
        if (prompt.IsPlaying) prompt.Cut();
        hint.Stop();
        idle.Reset();
        isWaitingForTouch = false;
    }

    void OnRelease(CactusItem cactus)
    {
        var isInPlace = Row.UpdatePosCactus(cactus);
        if (isInPlace) PlayAudioHelper.PlayAudio(Scene.Audio.SfxCorrect);
        var needsHelp = !isInPlace && wrongReleases.Add();

        // Some words, such as "Cat" of c, a and t, cannot be spelled letter for letter: there the answer order counts.
        var spelled = Row.GetCurWord();
        if (spelled == turn.Word.Text || spelled == string.Concat(turn.AnswerOrder.Select(phonic => phonic.Text)))
        {
            Run(FinishWord);
            return;
        }

        isWaitingForTouch = true;
        if (needsHelp) ShowHint();
    }

    void ShowHint() => Run(visit => hint.Run(ShowNextMove, visit));

    /// <summary>A row that cannot be jumbled, such as one of a single cactus, needs only a tap.</summary>
    Task ShowNextMove(CancellationToken shown) => Row.NextSwap() is { } swap
        ? Scene.GuidingCtrl.ShowDrag(swap.From.Owner, swap.To.Owner, seconds: 1, shown)
        : Scene.GuidingCtrl.ShowTap(Row.First.Owner, shown);

    async Task FinishWord(CancellationToken visit)
    {
        Scene.BtnSpeakCtrl.SetActionOnClick(null);
        Row.Settle();
        await Scene.WordsCtrl.MoveLstTextInMid(Row.GetListTextPhonic(), Scene.Audio.LstSfxAppear, visit);
        await SoundOut(visit);

        Raise(new SoundChannel(SoundChannel.STOP_MUSIC));
        Row.SetAnimDanceCactus();
        Scene.FlagsCtrl.SetAnimFlags();
        await PlayAudioHelper.PlayAudio(turn.Turn % 2 == 0 ? Scene.Audio.SfxMusic1 : Scene.Audio.SfxMusic2, visit);
        await Scene.MaskCtrl.FadeInMask().Await(visit);
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }

    async Task SoundOut(CancellationToken visit)
    {
        var words = Scene.WordsCtrl;
        foreach (var phonic in turn.Word.Phonics)
        {
            words.SetColorHighLightText(phonic.Parts);
            await PlayAudioHelper.PlayAudio(phonic.Clip, visit);
            words.SetColorDefaultText(phonic.Parts);
        }

        await Wait.Seconds(0.1f, visit);
        words.SetColorHighLightText(turn.Word.Phonics.SelectMany(phonic => phonic.Parts));
        words.ScaleWord();
        await PlayAudioHelper.PlayAudio(WordClip, visit);
        words.MoveWordOutSideScreen();
    }
}
