using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed record BERS01GameControllStateObjectDependecy(
    BERS01Pivran Pivran, List<BERS01Layer> Layers, BERS01AnswerList ListAnswer, AudioClip AudioPivranHurray,
    AudioClip AudioOpening, SceneObject ObjectSync, SkeletonGraphic SkeletonSmash, BERS01Guide Guide);

/// <summary>Is entered anew for each report of wall, bricks and Zur, and acts on it.</summary>
public sealed class BERS01GameControllState : GameState<BERS01GameControllStateObjectDependecy, BERS01GameControllStateData>
{
    protected override async Task Visit(BERS01GameControllStateData data, CancellationToken visit)
    {
        var (turn, name, payload) = data;
        var layer = Scene.Layers[turn % 2];
        switch (name)
        {
            case PlayEvent.SyncEnd: await AfterReading(layer, (BERS01Status)payload!, visit); break;
            case PlayEvent.SyncBegin: Replay(layer); break;
            case PlayEvent.SyncStop: StopReading(layer); break;
            case PlayEvent.GapStart or PlayEvent.GapEnd: MarkGap(layer, name == PlayEvent.GapStart); break;
            case PlayEvent.DisableTouch: Scene.ListAnswer.DisableTouch(); break;
            case PlayEvent.EnableTouch: EnableTouch(layer); break;
            case PlayEvent.ItemDoneAppear: Scene.Guide.StartGuide(turn == 0 ? Scene.AudioOpening : null); break;
            case PlayEvent.GuideReset: Scene.Guide.CheckGuide(); break;
            case PlayEvent.GuideCatch: Scene.ListAnswer.ShakeRightAnswer(); break;
            case PlayEvent.DoneMoving: await WalkToGap(layer, visit); break;
            case PlayEvent.ItemSmashed: Scene.ListAnswer.Smash(layer.GetAnswerBrickPos()); break;
            case PlayEvent.SmashDone: await Break(layer, (Vector2)payload!, visit); break;
        }
    }

    protected override void OnLeftEarly(OperationCanceledException reason) => DebugPivran.Log(() => "Timeout");

    Task AfterReading(BERS01Layer layer, BERS01Status status, CancellationToken visit)
    {
        Scene.Guide.StopGuide();
        if (status == BERS01Status.end) return EndTurn(layer, visit);
        if (status == BERS01Status.begin)
        {
            OfferAnswers(layer); // the wall opens with the bricks: what is said then would cut its sentence off
            return Task.CompletedTask;
        }

        layer.SetSyncTextCanClick(true);
        Scene.Guide.CheckGuide();
        return Task.CompletedTask;
    }

    void OfferAnswers(BERS01Layer layer)
    {
        PlayAudioHelper.PlayAudio(Scene.AudioPivranHurray);
        BERS01Event.Command(PivranCommand.Happy);
        Scene.ListAnswer.Appear(layer.GetAnswerPos(), layer.GetAnswerFly()).Forget();
    }

    void Replay(BERS01Layer layer)
    {
        // The wall can have been opened again during a replay, by a brick that came home.
        StopReading(layer);
        layer.SetSyncTextCanClick(false);
        layer.SyncText(BERS01Status.in_game);
    }

    void StopReading(BERS01Layer layer)
    {
        Scene.Guide.StopGuide();
        SoundManager.Instance.StopFxOneShot();
        layer.StopSyncText();
    }

    void MarkGap(BERS01Layer layer, bool isMarked)
    {
        Scene.ObjectSync.Position = layer.GetAnswerBrickPos();
        Scene.ObjectSync.SetActive(isMarked);
    }

    void EnableTouch(BERS01Layer layer)
    {
        layer.SetSyncTextCanClick(true);
        Scene.ListAnswer.EnableTouch();
    }

    async Task WalkToGap(BERS01Layer layer, CancellationToken visit)
    {
        Scene.Guide.StopGuide();
        await Scene.Pivran.TraverseX(layer.GetMovingPosition(layer.GetIndexBrickPivranSmash()).X, visit);
        BERS01Event.Command(PivranCommand.Smash);
    }

    async Task Break(BERS01Layer layer, Vector2 gap, CancellationToken visit)
    {
        Scene.SkeletonSmash.Owner.Position = gap;
        Scene.SkeletonSmash.Owner.SetActive(true);
        Scene.SkeletonSmash.Play("Smoke 1");
        layer.SetStateLearnBrickAndText(true);
        layer.SetBrickLeftAndRightImage(isGapOpen: false);
        Scene.Pivran.SetState(BERS01PivranState.IDLE);
        await Wait.Milliseconds(250, visit);
        layer.MoveText(seconds: 1);
        await Wait.Milliseconds(1500, visit);
        layer.SyncText(BERS01Status.end);
    }

    async Task EndTurn(BERS01Layer layer, CancellationToken visit)
    {
        Scene.ListAnswer.Clear();
        await Wait.Milliseconds(500, visit);
        layer.FadeText(0.25f);
        Raise(new BERS01Event(BERS01Event.EndTurn));
    }
}
