using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.LeapingFrog;

public sealed record GamePlayDependency(
    Pond Pond, BoardQuestionController Board, LoudSpeakerController LoudSpeaker, FadeGuidingController Guide, SoundConfig Sounds);

/// <summary>The child fills the pads from left to right; then the sentence is read and the frog leaps across.</summary>
public sealed class LeapingFrogGamePlayState
    : GameState<GamePlayDependency>, EventListener<AnswerChannel>, EventListener<ButtonLoudChannel>
{
    const float TIME_DELAY_FOR_GUIDING = 10, ScrollSeconds = 0.5f, ScrollPerPad = 520, TapDistance = 0.01f;
    const int PadsInFirstView = 3;

    static readonly DropRule Rule = DropRule.MoreThan(25, ShareOf.Piece);

    readonly IdleTimer idle = new(TIME_DELAY_FOR_GUIDING);
    readonly WrongCount countFalse = new(untilHelp: 3);
    readonly Interruptible guide = new();
    readonly SpokenPrompt replay = new();

    LeapController leapCurrent;
    bool canGuiding;

    ListObjectAnswerController Row => Scene.Pond.Row;

    public override void OnUpdate()
    {
        if (canGuiding && !guide.IsRunning && idle.Tick()) Run(GuidingDrag);
    }

    public void OnMMEvent(ButtonLoudChannel eventType) => Run(visit => replay.Say([Scene.Board.Question.Sentence.Clip], visit));

    public void OnMMEvent(AnswerChannel eventType)
    {
        replay.Cut();
        guide.Stop();
        idle.Reset();
        if (eventType.TypeEvent == AnswerChannel.Type.DragStart) PlayAudioHelper.PlayAudio(Scene.Sounds.Drag);
        else Run(visit => Judge(eventType.Data, visit));
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring<AnswerChannel>(visit, this);
        ListenDuring<ButtonLoudChannel>(visit, this);
        foreach (var (index, pad) in Row.ListAnswer.Index())
        {
            if (index >= PadsInFirstView) await Scene.Pond.MoveNext(-ScrollTo(pad), ScrollSeconds, visit);
            await Fill(pad, Scene.Board.Question.ListListAnswer[index], visit);
        }

        await MoveEnd(visit);
        await MoveTurnJump(visit);
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    /// <summary>Pads stand a little further apart than one step of the view, so a long sentence needs longer steps.</summary>
    float ScrollTo(LeapController pad) => Math.Max(ScrollPerPad, Row.OverhangOf(pad));

    async Task Fill(LeapController pad, List<ButtonAnswer> offered, CancellationToken visit)
    {
        leapCurrent = pad;
        countFalse.Reset();
        pad.HintLeap();
        Scene.Board.SetListItem(offered);
        PlayAudioHelper.PlayAudio(Scene.Sounds.Slide);
        await Scene.Board.MoveInBoard().Await(visit);
        SetOpen(true);

        await Wait.Until(() => pad.Target.IsUsed, visit);
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, pad.AudioAnswer, visit);
        await Scene.Board.MoveOutBoard().Await(visit);
    }

    async Task Judge(ItemController item, CancellationToken visit)
    {
        var isTap = Vector2.Distance(item.Home, item.Owner.Position) <= TapDistance;
        if (isTap && item.AudioItem is { } word) PlayAudioHelper.PlayAudio(word);
        if (!Rule.Accepts(item, leapCurrent.Target))
        {
            item.SetOriginalPos();
            return;
        }

        SetOpen(false);
        if (item.IsCorrect) HandleCorrectAnswer(item);
        else await HandleWrongAnswer(item, visit);
    }

    void HandleCorrectAnswer(ItemController item)
    {
        DebugPivran.Log(() => "CORRECT");
        PlayAudioHelper.PlayAudio(Scene.Sounds.Correct);
        leapCurrent.MatchLeap();
        item.SetActiveFalseItem();
    }

    async Task HandleWrongAnswer(ItemController item, CancellationToken visit)
    {
        DebugPivran.Log(() => "FALSE");
        PlayAudioHelper.PlayAudio(Scene.Sounds.Wrong);
        await item.Shake().Await(visit);
        item.SetOriginalPos();
        SetOpen(true);
        if (countFalse.Add()) await GuidingDrag(visit);
    }

    void SetOpen(bool isOpen)
    {
        Scene.Board.ListItem.SetOpen(isOpen);
        Scene.LoudSpeaker.IsOpen = isOpen;
        canGuiding = isOpen;
        idle.Reset();
    }

    Task GuidingDrag(CancellationToken visit) =>
        guide.Run(own => Scene.Guide.Carry(Scene.Board.GetItemCorrect(), leapCurrent.Owner.Position, seconds: 1.5f, own), visit);

    /// <summary>The view goes back, pans along the row while the sentence is read, and goes back again.</summary>
    async Task MoveEnd(CancellationToken visit)
    {
        var sentence = Scene.Board.Question.Sentence;
        var seconds = sentence.Words is [.., var last] ? last.End / 1000f : sentence.Clip?.Length ?? 0;
        await Scene.Pond.MoveNext(-Row.GetOffsetStart(), ScrollSeconds, visit);

        SoundCommand.Play(SoundChannel.PLAY_SOUND, sentence.Clip);
        var pan = Scene.Pond.MoveNext(-Row.GetOffsetEnd(), seconds, visit);
        await sentence.LightUp((word, isLit) => Row.ListAnswer[word].HightLightText(isLit), visit);
        await Task.WhenAll(pan, Wait.Milliseconds(500, visit));

        await Scene.Pond.MoveNext(-Row.GetOffsetStart(), ScrollSeconds, visit);
    }

    async Task MoveTurnJump(CancellationToken visit)
    {
        var frog = Scene.Pond.Frog;
        var distance = -Row.GetOffsetEnd();
        var pads = Row.ListAnswer;
        Scene.Pond.MoveWithoutFrog(distance, (pads.Count + 1) * FrogController.TIME_PER_STEP_JUMP);
        await frog.JumListLeap(pads, Scene.Sounds.Jump, distance / pads.Count, visit);
        await frog.JumpEnd(Row.SpaceEndCurrent, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.Jump);
        frog.AnimFrogIdle();
    }
}
