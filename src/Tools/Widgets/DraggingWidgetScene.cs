using Pivran.Game.Helper;
using PivranBase.Guiding;

namespace Pivran.Tools.Widgets;

/// <summary>The games' drag and drop: each fruit belongs on its own plate, and the hand helps whoever waits or errs.</summary>
public sealed class DraggingWidgetScene : WidgetScene
{
    const float FlightSeconds = 0.3f, HintSeconds = 1.2f, SecondsToAdmire = 2;

    static readonly DropRule Rule = DropRule.AtLeast(40, ShareOf.Piece);

    readonly IdleTimer idle = new(seconds: 5);
    readonly WrongCount wrongDrops = new(untilHelp: 2);

    [Scene] List<DraggedFruit> fruits;
    [Scene] List<DropTarget> plates;
    [Scene] GuidingController hand;
    [Scene] Text share;
    [Scene] AudioClip right, wrong;

    CancellationTokenSource? hint;

    protected override void OnStart()
    {
        foreach (var fruit in fruits)
        {
            fruit.PickedUp += EndHint;
            fruit.Dropped += () => Judge(fruit).Forget();
        }
    }

    protected override void OnFrame()
    {
        if (DragPiece.Held is { } held) share.Value = $"{plates.Max(plate => DropRule.Percent(held, plate, ShareOf.Piece)):0} %";
        else if (idle.Tick()) ShowHint();
    }

    protected override void OnDestroy() => EndHint();

    DropTarget PlateOf(DraggedFruit fruit) => plates.First(plate => plate.Owner.GetInChildren<Image>()!.Sprite == fruit.Picture);

    async Task Judge(DraggedFruit fruit)
    {
        var plate = Rule.Best(fruit, plates.Where(plate => !plate.IsUsed));
        if (plate is null) await fruit.ReturnHome(FlightSeconds, DestroyToken, Ease.OutBack);
        else if (plate == PlateOf(fruit)) await Serve(fruit, plate);
        else await Refuse(fruit);
    }

    async Task Refuse(DraggedFruit fruit)
    {
        PlayAudioHelper.PlayAudio(wrong);
        ZurDoes("shake");
        if (await fruit.ShakeAndReturn(0.4f, new(24, 0), FlightSeconds, DestroyToken) && wrongDrops.Add()) ShowHint();
    }

    async Task Serve(DraggedFruit fruit, DropTarget plate)
    {
        PlayAudioHelper.PlayAudio(right);
        Celebrate(plate.Owner);
        var snap = fruit.SnapTo(plate, FlightSeconds / 2, DestroyToken);
        if (plates.Exists(other => !other.IsUsed)) return;

        await snap;
        await Wait.Seconds(SecondsToAdmire, DestroyToken);
        plates.ForEach(other => other.IsUsed = false);
        fruits.SetOpen(true);
        await Task.WhenAll(fruits.Select(each => each.ReturnHome(FlightSeconds, DestroyToken, Ease.OutBack)));
    }

    void ShowHint()
    {
        EndHint();
        if (DragPiece.Held is not null || fruits.Find(fruit => fruit.IsOpen) is not { } next) return;
        hint = new();
        hand.ShowDrag(next.Owner, PlateOf(next).Owner, HintSeconds, hint.Token).Forget();
    }

    void EndHint()
    {
        idle.Reset();
        hint?.Cancel();
    }
}
