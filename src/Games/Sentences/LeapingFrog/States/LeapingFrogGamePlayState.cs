/*
 * Runs the filling of one sentence and the frog's crossing. InitNext opens a pad and slides in the
 * tray, a drop arrives as an AnswerChannel event and goes to Judge, and a right word leads to the
 * next pad or, after the last, to MoveEnd and MoveTurnJump, which raises NexTurnStart. The index
 * currentWordMiniTurn picks both the pad in the row and its offered words, so the two lists must
 * run in parallel. SetOpen closes the tray while an answer is being handled.
 */
using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.LeapingFrog;

public sealed record GamePlayDependency(
    LoudSpeakerController LoudSpeakerController, MapController MapController, BoardQuestionController BoardQuestionController,
    ListObjectAnswerController ListObjectAnswerController, InitDataController InitDataController, FrogController FrogController,
    GuidingController GuidingController, FadeGuidingController FadeGuidingController, AudioClip Correct, AudioClip Wrong,
    AudioClip Jump, AudioClip Slide, AudioClip Drag);

/// <summary>The child fills the pads from left to right; then the sentence is read and the frog leaps across.</summary>
public sealed class LeapingFrogGamePlayState
    : GameState<GamePlayDependency>, EventListener<AnswerChannel>, EventListener<ButtonLoudChannel>
{
    const float TIME_DELAY_FOR_GUIDING = 10, ScrollSeconds = 0.5f, ScrollPerPad = 520, TapDistance = 0.01f;
    const int PadsInFirstView = 3;

    static readonly DropRule Rule = DropRule.MoreThan(25, ShareOf.Piece);

    readonly DragIdleTimer timeCount = new(TIME_DELAY_FOR_GUIDING);
    readonly WrongCount countFalse = new(untilHelp: 3);
    readonly Interruptible guide = new();
    readonly SpokenPrompt replay = new();

    LeapController leapCurrent;
    int currentWordMiniTurn;
    bool canGuiding;

    ListObjectAnswerController Row => Scene.ListObjectAnswerController;

    BoardQuestionController Board => Scene.BoardQuestionController;

    public override void OnUpdate()
    {
        // The timer ticks only while the tray is open, so animations and spoken words don't count
        // as idling.
        if (canGuiding && timeCount.Tick()) Run(GuidingDrag);
    }

    public void OnMMEvent(ButtonLoudChannel eventType) => Run(visit => replay.Say([Board.Question.Sentence.Clip], visit));

    public void OnMMEvent(AnswerChannel eventType)
    {
        // Picking up or dropping a word cuts off the replayed sentence and the guiding hand.
        replay.Cut();
        guide.Stop();
        // A pick-up just makes a sound; the drop is what gets judged.
        if (eventType.TypeEvent == AnswerChannel.Type.DragStart) PlayAudioHelper.PlayAudio(Scene.Drag);
        else Run(visit => Judge(eventType.Data, visit), canceled: null, failed: "OnMMEvent AnswerChannel Exception: ");
    }

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring<AnswerChannel>(visit, this);
        ListenDuring<ButtonLoudChannel>(visit, this);
        // This object is visited once per sentence, so the index still holds the last sentence's
        // pad count.
        currentWordMiniTurn = 0;
        await InitNext(visit);
    }

    /// <summary>The next pad shows its word, and the tray brings the words for it.</summary>
    async Task InitNext(CancellationToken visit)
    {
        leapCurrent = Row.ListAnswer[currentWordMiniTurn];
        countFalse.Reset();
        leapCurrent.HintLeap();
        Board.SetListItem(Scene.InitDataController.ListAnswerAllMiniTurn[currentWordMiniTurn]);
        PlayAudioHelper.PlayAudio(Scene.Slide);
        await Board.MoveInBoard().Await(visit);
        // The tray opens after its slide has ended, so no word can be taken while it is still
        // moving in.
        SetOpen(true);
    }

    async Task Judge(ItemController item, CancellationToken visit)
    {
        // A word let go within 0.01 of its home counts as a tap and is spoken. It still passes
        // through the drop rule below, which normally sends it back.
        if (Vector2.Distance(item.Home, item.Owner.Position) <= TapDistance) SayWord(item);
        // A drop that misses the pad is no mistake: the word returns, the tray stays open and
        // countFalse is untouched.
        if (!Rule.Accepts(item, leapCurrent.Target))
        {
            item.SetOriginalPos();
            return;
        }

        // Closed before the first await, so that a second word can't be judged meanwhile.
        // HandleWrongAnswer reopens the tray itself; after a right word InitNext does it for the
        // next pad.
        SetOpen(false);
        if (item.IsCorrect) await HandleCorrectAnswer(item, visit);
        else await HandleWrongAnswer(item, visit);
    }

    static void SayWord(ItemController item)
    {
        DebugPivran.Log(() => "Click");
        if (item.AudioItem is { } word) PlayAudioHelper.PlayAudio(word);
        else DebugPivran.Log(() => "AudioNull");
    }

    async Task HandleCorrectAnswer(ItemController item, CancellationToken visit)
    {
        DebugPivran.Log(() => "CORRECT");
        PlayAudioHelper.PlayAudio(Scene.Correct);
        leapCurrent.MatchLeap();
        item.SetActiveFalseItem();
        // The word is heard to its end before the tray slides away.
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, leapCurrent.AudioAnswer, visit);
        await Board.MoveOutBoard().Await(visit);

        // The index moves on first: with 4 pads it becomes 4 after the last word, 4 < 4 fails, and
        // the ending starts.
        if (++currentWordMiniTurn < Row.CountAnswer) await NextTurnInMiniTurn(visit);
        else Run(MoveEnd, canceled: "[MoveEnd] Cancelled safely", failed: "[MoveEnd] Exception: ");
    }

    async Task HandleWrongAnswer(ItemController item, CancellationToken visit)
    {
        DebugPivran.Log(() => "FALSE");
        PlayAudioHelper.PlayAudio(Scene.Wrong);
        await item.Shake().Await(visit);
        item.SetOriginalPos();
        // Opened before the hand appears, so the child can take a word during the help and thereby
        // stop it.
        SetOpen(true);
        if (countFalse.Add()) await GuidingDrag(visit);
    }

    async Task NextTurnInMiniTurn(CancellationToken visit)
    {
        // Pads 0 to 2 fit the first view, so the first scroll comes before the fourth pad, index
        // 3.
        if (currentWordMiniTurn >= PadsInFirstView)
        {
            // Pads stand a little further apart than one step of the view, so a long sentence needs longer steps.
            var overhang = Row.OverhangOf(Row.ListAnswer[currentWordMiniTurn]);
            // Pads are 570 apart (520 wide plus a gap of 50), so steps of 520 fall behind by 50
            // each. If the pad's centre lies 300 beyond the screen's right edge, the overhang is
            // 260 + 50 + 300 = 610, and the view moves 610 instead of 520. The sign is negative
            // because the row moves left.
            await MoveNextAsync(-Math.Max(ScrollPerPad, overhang), ScrollSeconds, visit);
        }

        await InitNext(visit);
    }

    void SetOpen(bool isOpen)
    {
        Board.ListItem.SetOpen(isOpen);
        Scene.LoudSpeakerController.IsOpen = isOpen;
        canGuiding = isOpen;
    }

    /// <summary>Starts from the word's place on the tray, even while the child holds it elsewhere.</summary>
    Task GuidingDrag(CancellationToken visit)
    {
        var item = Board.GetItemCorrect();
        Scene.FadeGuidingController.SetTextGuiding(item.TextItem);
        return guide.Run(
            own => Scene.GuidingController.ShowDrag(
                item.Home, leapCurrent.Owner.Position, seconds: 1.5f, own, Scene.FadeGuidingController.Owner),
            visit);
    }

    /// <summary>The view goes back, pans along the row while the sentence is read, and goes back again.</summary>
    async Task MoveEnd(CancellationToken visit)
    {
        var sentence = Board.Question.Sentence;
        // Word times are in milliseconds: a last word ending at 3200 gives a pan of 3.2 seconds.
        // Without words the clip's length counts, and without a clip the pan takes no time.
        var seconds = sentence.Words is [.., var last] ? last.End / 1000f : sentence.Clip?.Length ?? 0;
        // After scrolling, the left island stands at a negative offset, say -1040; moving by +1040
        // brings it back to its mark.
        await MoveNextAsync(-Row.GetOffsetStart(), ScrollSeconds, visit);

        SoundCommand.Play(SoundChannel.PLAY_SOUND, sentence.Clip);
        // Not awaited yet, so the pan runs alongside the clip and the highlighting.
        var pan = MoveNextAsync(-Row.GetOffsetEnd(), seconds, visit);
        // The word's index is used as the pad's index, so the sentence must not have more timed
        // words than the row has pads.
        await sentence.LightUp(Row.HightLightTextAnswer, visit);
        // Leaves at least half a second after the last word, even if the pan is already over.
        await Task.WhenAll(pan, Wait.Milliseconds(500, visit));

        await MoveNextAsync(-Row.GetOffsetStart(), ScrollSeconds, visit);
        await MoveTurnJump(visit);
    }

    async Task MoveTurnJump(CancellationToken visit)
    {
        var frog = Scene.FrogController;
        var distance = -Row.GetOffsetEnd();
        // One step for each pad and one for the island: 4 pads give 5 × 0.556 = 2.78 seconds.
        var seconds = (Row.CountAnswer + 1) * FrogController.TIME_PER_STEP_JUMP;
        Scene.MapController.MoveNext(distance, seconds);
        // Row and background scroll without being awaited and without the frog, which crosses by
        // its own leaps. As the pads move during a leap, the frog aims beside each of them by a
        // share of the distance.
        Row.MoveNext(distance, seconds);
        await frog.JumListLeap(Row.ListAnswer, Scene.Jump, distance / Row.CountAnswer, visit);
        await frog.JumpEnd(Row.SpaceEndCurrent, visit);
        PlayAudioHelper.PlayAudio(Scene.Jump);
        frog.AnimFrogIdle();
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    /// <summary>Moves row, background and frog sideways by that many of the row's units.</summary>
    Task MoveNextAsync(float x, float seconds, CancellationToken visit)
    {
        Scene.FrogController.MoveNextFrog(x, seconds);
        Scene.MapController.MoveNext(x, seconds);
        return Row.MoveNext(x, seconds).Await(visit);
    }
}
