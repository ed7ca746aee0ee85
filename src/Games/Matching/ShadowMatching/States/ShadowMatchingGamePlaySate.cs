/*
 * Runs the dragging part of a turn. Pictures report through AnswerChannel, and each finished drag
 * goes to CheckOverlap, which sends the picture home, matches it or treats it as wrong. Idle time
 * and repeated mistakes both lead to InGuiding, which shows a drag for the first uncovered shadow.
 * When the last shadow is covered and its word has been played, FinishTurnStart is raised.
 */
using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.ShadowMatching;

public sealed record GamePlayDependency(
    ShadowSystemController ShadowSystemController, ItemSystemController ItemSystemController, Audio Audio,
    GamePlayConfig GamePlayConfig, GuidingController GuidingController, QuestionController QuestionController);

/// <summary>Judges each drop against the shadow that it covers most, until every shadow has its picture.</summary>
public sealed class ShadowMatchingGamePlaySate : GameState<GamePlayDependency>, EventListener<AnswerChannel>
{
    const float PercentOvelap = 30;
    const float ShakeSeconds = 0.3f, ShakeStrength = 50, ReturnSeconds = 0.3f, HintSeconds = 2;

    /// <summary>
    /// Measured on the shadow, not the picture: a drop counts when it covers more than 30 percent
    /// of the shadow.
    /// </summary>
    static readonly DropRule OnShadow = DropRule.MoreThan(PercentOvelap, ShareOf.Target);

    /// <summary>
    /// Kept as a field so that the start of a drag can stop a hint that is still showing.
    /// </summary>
    readonly Interruptible hint = new();

    DragIdleTimer idle;
    /// <summary>
    /// Wrong drops since the last match or the last full count; clickCount serves just to alternate
    /// the tap sounds.
    /// </summary>
    int amountWrongCount, clickCount;

    ShadowController? FirstUncovered => Scene.ShadowSystemController.CurrentShadowList.Find(shadow => !shadow.IsUsed);

    /// <summary>
    /// A picture that is held but not yet carried does not count as dragged.
    /// </summary>
    static bool IsDragging => DragPiece.Held is { WasCarried: true };

    public override void OnUpdate()
    {
        if (idle.Tick()) InGuiding();
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        switch (eventType.AnswerStatus)
        {
            case AnswerStatus.BeginDrag:
                hint.Stop();
                PlayAudioHelper.PlayAudio(Scene.Audio.SfxTap1AudioClip);
                break;
            case AnswerStatus.EndDrag:
                // Relies on EndDrag bringing its picture; only a tap on a shadow comes without
                // one.
                Run(visit => CheckOverlap(eventType.Data!, visit), canceled: null, failed: "[CheckOverlap] Exception: ");
                break;
            case AnswerStatus.Click:
                // Counted before the test, so the first tap gives 1 and SfxTap1AudioClip, the
                // second 2 and SfxTap2AudioClip.
                PlayAudioHelper.PlayAudio(++clickCount % 2 == 1 ? Scene.Audio.SfxTap1AudioClip : Scene.Audio.SfxTap2AudioClip);
                break;
        }
    }

    protected override Task Visit(CancellationToken visit)
    {
        ListenDuring(visit, this);
        idle = new DragIdleTimer(Scene.GamePlayConfig.TimeGuiding);
        // Opened after listening has begun, so that no drop goes unheard.
        Scene.ItemSystemController.ListItemControllerCurrent.SetOpen(true);
        PlayCTA();
        return Task.CompletedTask;
    }

    static void StopCTA() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));

    void PlayCTA() => SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.QuestionController.AudioQuestion);

    async Task CheckOverlap(ItemController item, CancellationToken visit)
    {
        var shadow = OnShadow.Best(item, Scene.ShadowSystemController.CurrentShadowList);

        // Of two pictures of one word, the second must not land on the first: the other shadow could never be covered.
        if (shadow is null || (shadow.IsUsed && shadow.ID == item.ID))
        {
            await item.ReturnHome(ReturnSeconds, visit);
            return;
        }

        // Silences the question before the verdict is heard. A picture that just goes home leaves
        // it playing.
        StopCTA();
        await (shadow.ID == item.ID ? Match(item, shadow, visit) : HandleWrongButton(item, visit));
    }

    async Task Match(ItemController item, ShadowController shadow, CancellationToken visit)
    {
        // Must come before FirstUncovered is read, or this shadow would still count as open.
        shadow.Cover(Scene.GamePlayConfig.DurationFade);
        item.Right(shadow.Owner.Position);
        Scene.ItemSystemController.CreateFirework(shadow.Owner.Position);
        // Read before the wait, as another picture may be matched while this word plays. With two
        // shadows left, the first match notes false and the second true, so the turn ends once;
        // read afterwards, both could find none left.
        var isLast = FirstUncovered is null;
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxRightAudioClip);
        await PlayAudioHelper.PlayAudio(item.AudioItem, visit);
        amountWrongCount = 0;
        if (isLast) Raise(new StateChannel(StateStatus.FinishTurnStart));
    }

    async Task HandleWrongButton(ItemController item, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(++amountWrongCount % 2 == 1 ? Scene.Audio.SfxWrong1AudioClip : Scene.Audio.SfxWrong2AudioClip);
        await item.ShakeAndReturn(ShakeSeconds, new(ShakeStrength), ReturnSeconds, visit);
        // With a maximum of 3, the third wrong drop passes this line, clears the count and may
        // bring the hint.
        if (amountWrongCount < Scene.GamePlayConfig.AmountWrongCountMax) return;
        amountWrongCount = 0;
        // The child may have picked up another picture during the shake, and a hint would get in
        // the way of that drag.
        if (!IsDragging) InGuiding();
    }

    void InGuiding()
    {
        // Nothing is left to show while the last word is still playing.
        if (FirstUncovered is not { } shadow) return;
        var item = Scene.ItemSystemController.GetAnswerController(shadow.ID);
        // A picture in flight has no settled place for the hint to start from.
        if (!item.IsFlying) Run(visit => hint.Run(Show, visit), canceled: null, failed: "[InGuiding] Exception: ");

        Task Show(CancellationToken shown) => Scene.GuidingController.ShowDrag(item.Owner, shadow.Owner, HintSeconds, shown);
    }
}
