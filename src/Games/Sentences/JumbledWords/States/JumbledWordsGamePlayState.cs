using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.JumbledWords;

public sealed record GamePlayDependency(
    SentenceController Sentence, FireworkController Firework, FadeGuidingController Guide, SoundConfig Sounds);

/// <summary>The child carries the words back, in any order.</summary>
public sealed class JumbledWordsGamePlayState : GameState<GamePlayDependency>, EventListener<WordChannel>
{
    static readonly DropRule Rule = DropRule.AtLeast(60, ShareOf.Piece);

    readonly IdleTimer idle = new(seconds: 7);
    readonly WrongCount countFalse = new(untilHelp: 3);
    readonly Interruptible guide = new();

    IEnumerable<WordColorController> LooseTiles => Scene.Sentence.ListWordColor.Where(tile => !tile.IsMatch);

    IEnumerable<WordNoneColorController> FreeSlots => Scene.Sentence.ListWordNoneColor.Where(slot => !slot.IsUsed);

    public override void OnUpdate()
    {
        if (Scene.Sentence.ListWordColor.Exists(tile => tile.IsScale) || !idle.Tick()) return;
        foreach (var tile in LooseTiles.Where(tile => !tile.IsHeld)) tile.StartScaleAnimation();
    }

    public void OnMMEvent(WordChannel eventType)
    {
        if (eventType.TypeEvent == WordChannel.Type.DragStart) HandleDragStart(eventType.Data);
        else Run(visit => HandleDragEnd(eventType.Data, visit));
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring(visit, this);
        PlayAudioHelper.PlayAudio(Scene.Sounds.CTA, isShareAudioSource: true);
        countFalse.Reset();
        LooseTiles.SetOpen(true);
        return Task.CompletedTask;
    }

    void HandleDragStart(WordColorController held)
    {
        LooseTiles.Where(tile => tile != held).SetOpen(false);
        SoundCommand.Play(SoundChannel.STOP_SOUND, null);
        guide.Stop();
        idle.Reset();
        foreach (var tile in LooseTiles) tile.StopScaleAnimation();
    }

    async Task HandleDragEnd(WordColorController tile, CancellationToken visit)
    {
        var slot = Rule.Best(tile, FreeSlots);
        DebugPivran.Log(() => slot is null ? "NOT MATCH" : "MATCH");
        if (slot is null)
        {
            if (await tile.ResetPosition(visit)) LooseTiles.SetOpen(true);
        }
        else if (slot.Word == tile.Word) await HandleCorrectAnswer(tile, slot, visit);
        else await HandleWrongAnswer(tile, visit);
    }

    async Task HandleCorrectAnswer(WordColorController tile, WordNoneColorController slot, CancellationToken visit)
    {
        DebugPivran.Log(() => "CORRECT");
        PlayAudioHelper.PlayAudio(Scene.Sounds.Correct);
        Scene.Sentence.Place(tile, slot);
        await Scene.Firework.Burst(slot.Owner, visit);
        if (slot.KeyWord is { } keyWord)
        {
            Scene.Sentence.SetImageCorrectPos(tile, keyWord);
            await tile.ShrinkToCaption().Await(visit);
        }

        LooseTiles.SetOpen(true);
        if (!FreeSlots.Any()) Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    async Task HandleWrongAnswer(WordColorController tile, CancellationToken visit)
    {
        tile.IsOpen = false;
        PlayAudioHelper.PlayAudio(Scene.Sounds.Wrong);
        await tile.ResetPosition(visit);
        LooseTiles.SetOpen(true);
        if (countFalse.Add()) await guide.Run(GuidingDrag, visit);
    }

    Task GuidingDrag(CancellationToken cancel)
    {
        var tile = LooseTiles.First();
        return Scene.Guide.Carry(tile, FreeSlots.Last(slot => slot.Word == tile.Word), cancel);
    }
}
