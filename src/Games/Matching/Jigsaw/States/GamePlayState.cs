/*
 * Lets the child drag pieces and decides what each drop means. On entry it listens for touches as
 * long as the visit lasts; a pick-up closes all pieces, and each outcome of a drop opens them
 * again. The state ends with PlayFinish once all pieces are placed, or with GuidingStart after too
 * many wrong drops or too long without a drag.
 */
using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.PuzzleFun;

public sealed record GamePlayStateDependency(
    ListBoardController ListBoad, GamePlayConfig GamePlayConfig, FireworkController Firework);

/// <summary>Judges each drop. Wrong drops and the reminder's time are counted across the turns.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    const int LIMITWRONG = 3;
    const float ReturnSeconds = 0.3f, ShakeSeconds = 0.5f, ShakeStrength = 30, ReturnSpeed = 3000;

    static readonly DropRule OnSlot = DropRule.MoreThan(25, ShareOf.Piece);

    readonly WrongCount countWrong = new(LIMITWRONG);

    /// <summary>A touch does not start it again: it only rests while a piece is held.</summary>
    readonly IdleTimer timer = new(seconds: 15);

    readonly DragIdleTimer undragged = new(seconds: 15);

    GamePlayConfig Config => Scene.GamePlayConfig;

    List<ChildItemController> Pieces => Scene.ListBoad.CurrentBoard.ListChildItem;

    public override void OnUpdate()
    {
        if (DragPiece.Held is null && timer.Tick()) PlayAudioHelper.PlayAudio(Config.AudioGuiding, isShareAudioSource: true);
        if (undragged.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        if (eventType.TypeEvent == AnswerChannel.Type.PointerDown) Take();
        // Judging waits for the piece's movement, so it runs as a task under the visit's token,
        // while a pick-up is handled at once.
        if (eventType.TypeEvent == AnswerChannel.Type.PointerUp) Run(visit => Judge(eventType.Data, visit));
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        // A touch handed over by the hint is treated as if it had just arrived: a pick-up closes
        // the pieces, whereas null opens them.
        if (data is AnswerChannel touch) OnMMEvent(touch);
        else Pieces.SetOpen(true);
        return Task.CompletedTask;
    }

    void Take()
    {
        // Stopping comes first, so that it cannot cut off the tap sound.
        SoundCommand.Play(SoundChannel.STOP_SOUND, null);
        PlayAudioHelper.PlayAudio(Config.SfxTap);
        Pieces.SetOpen(false);
    }

    async Task Judge(ChildItemController piece, CancellationToken visit)
    {
        if (OnSlot.Best(piece, Scene.ListBoad.CurrentBoard.ListTargetAnswer) is not { } slot)
        {
            // A miss opens the pieces before the way home, so the child need not wait; a wrong
            // slot opens them only after the shake and the return.
            Pieces.SetOpen(true);
            await piece.ReturnHome(ReturnSeconds, visit);
        }
        else if (slot.Index != piece.Index || slot.IsUsed)
        {
            PlayAudioHelper.PlayAudio(Config.SfxWrong);
            // The return takes longer from farther away: a distance of 1500 at a speed of 3000
            // gives 0.5 seconds.
            await piece.ShakeAndReturn(ShakeSeconds, new(ShakeStrength, 0), piece.DistanceFromHome / ReturnSpeed, visit);
            Pieces.SetOpen(true);
            if (countWrong.Add()) Raise(new StateChannel(StateName.Status.GuidingStart));
        }
        else
        {
            Place(piece, slot);
        }
    }

    void Place(ChildItemController piece, TargetAnswerController slot)
    {
        PlayAudioHelper.PlayAudio(Config.SfxCorrect);
        slot.Fill(piece.Sprite);
        // Must be set before the test at the end, or the last piece would not finish the turn.
        piece.IsRight = true;
        // The slot now shows the picture. Hiding the piece also keeps it out of reach when all
        // pieces are opened again below.
        piece.SetActiveItem(false);
        Scene.Firework.Burst(slot.Owner);
        Pieces.SetOpen(true);
        if (Pieces.TrueForAll(each => each.IsRight)) Raise(new StateChannel(StateName.Status.PlayFinish));
    }
}
