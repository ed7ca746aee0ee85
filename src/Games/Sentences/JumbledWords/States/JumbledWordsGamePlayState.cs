using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.JumbledWords;

public sealed record GamePlayDependency(
    SentenceController SentenceController, FireworkController FireworkController, FadeGuidingController FadeGuidingController,
    AudioClip AudioWrong, AudioClip AudioCorrect, AudioClip CTA);

/// <summary>The child carries the words back, in any order.</summary>
public sealed class JumbledWordsGamePlayState : GameState<GamePlayDependency>, EventListener<WordChannel>
{
    const float pecentWrap = 60;
    const int countmaxGuiding = 3;

    static readonly DropRule Rule = DropRule.AtLeast(pecentWrap, ShareOf.Piece);

    readonly IdleTimer timeGuiding = new(seconds: 7);
    readonly DragIdleTimer undragged = new(seconds: 15);
    readonly WrongCount countFalse = new(countmaxGuiding);
    readonly Interruptible guide = new();

    SentenceController Sentence => Scene.SentenceController;

    IEnumerable<WordColorController> LooseTiles => Sentence.ListWordColor.Where(tile => !tile.IsMatch);

    IEnumerable<WordNoneColorController> FreeSlots => Sentence.ListWordNoneColor.Where(slot => !slot.IsUsed);

    public override void OnUpdate()
    {
        if (!Sentence.ListWordColor.Exists(tile => tile.IsScale) && timeGuiding.Tick()) GuidingScale();
        if (LooseTiles.Any(tile => tile.IsOpen) && undragged.Tick())
            Run(visit => guide.Run(GuidingDrag, visit));
    }

    public void OnMMEvent(WordChannel eventType)
    {
        if (eventType.TypeEvent == WordChannel.Type.DragStart) HandleDragStart(eventType.Data);
        else Run(visit => HandleDragEnd(eventType.Data, visit));
    }

    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring(visit, this);
        PlayAudioHelper.PlayAudio(Scene.CTA, isShareAudioSource: true);
        countFalse.Reset();
        SetInteractiveTextColor();
        return Task.CompletedTask;
    }

    void GuidingScale()
    {
        foreach (var tile in LooseTiles.Where(tile => !tile.IsHeld)) tile.StartScaleAnimation();
    }

    void StopGuidingScale()
    {
        timeGuiding.Reset();
        foreach (var tile in LooseTiles) tile.StopScaleAnimation();
    }

    void SetInteractiveTextColor() => LooseTiles.SetOpen(true);

    void SetUnInteractiveTextColor(WordColorController held) => LooseTiles.Where(tile => tile != held).SetOpen(false);

    /// <summary>The slot under the finger or, where there is none, the one that the tile covers.</summary>
    WordNoneColorController? FindMatchingAnswer(WordColorController tile) =>
        FreeSlots.FirstOrDefault(slot => !tile.WasCancelled && slot.Owner.WorldBounds.Contains(tile.Finger))
        ?? Rule.Best(tile, FreeSlots);

    void HandleDragStart(WordColorController held)
    {
        SetUnInteractiveTextColor(held);
        SoundCommand.Play(SoundChannel.STOP_SOUND, null);
        guide.Stop();
        StopGuidingScale();
    }

    async Task HandleDragEnd(WordColorController tile, CancellationToken visit)
    {
        var slot = FindMatchingAnswer(tile);
        DebugPivran.Log(() => slot is null ? "NOT MATCH" : "MATCH");
        if (slot is null)
        {
            if (await tile.ResetPosition(visit)) SetInteractiveTextColor();
        }
        else if (slot.GetText() != tile.GetTextWord()) await HandleWrongAnswer(tile, visit);
        else if (slot.IsCorrect) await HandleMainCorrectAnswer(tile, slot, visit);
        else await HandleCorrectAnswer(tile, slot, visit);
    }

    async Task HandleCorrectAnswer(WordColorController tile, WordNoneColorController slot, CancellationToken visit)
    {
        await Place(tile, slot, visit);
        SetInteractiveTextColor();
        DebugPivran.Log(() => "HandleCorrectAnswer1");
        CheckNextTurn();
    }

    /// <summary>A key word gets its picture, and becomes the caption below it.</summary>
    async Task HandleMainCorrectAnswer(WordColorController tile, WordNoneColorController slot, CancellationToken visit)
    {
        await Place(tile, slot, visit);
        Sentence.SetImageCorrectPos(tile.Owner.Position, slot.GetText());
        await tile.ShrinkToCaption().Await(visit);
        SetInteractiveTextColor();
        DebugPivran.Log(() => "HandleCorrectAnswer2");
        CheckNextTurn();
    }

    Task Place(WordColorController tile, WordNoneColorController slot, CancellationToken visit)
    {
        DebugPivran.Log(() => "CORRECT");
        PlayAudioHelper.PlayAudio(Scene.AudioCorrect);
        slot.IsUsed = true;
        slot.SetActiveAnswer(false);
        tile.HangAt(slot.Owner.Position);
        return Scene.FireworkController.Burst(slot.Owner, visit);
    }

    void CheckNextTurn()
    {
        if (FreeSlots.Any()) return;
        DebugPivran.Log(() => "NextTurn");
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    async Task HandleWrongAnswer(WordColorController tile, CancellationToken visit)
    {
        DebugPivran.Log(() => $"FALSE {countFalse.Count + 1}");
        var needsHelp = countFalse.Add();
        tile.IsOpen = false;
        PlayAudioHelper.PlayAudio(Scene.AudioWrong);
        await tile.ResetPosition(visit);
        SetInteractiveTextColor();
        if (needsHelp) await guide.Run(GuidingDrag, visit);
    }

    Task GuidingDrag(CancellationToken cancel)
    {
        var tile = LooseTiles.First();
        var slot = FreeSlots.Last(slot => slot.GetText() == tile.GetTextWord());
        return Scene.FadeGuidingController.Carry(tile, slot, cancel);
    }
}
