using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.StoryElement;

public sealed record GameplayStateDependency(
    GameplayConfig GameplayConfig, ListTargetAnswerController ListTargetAnswer, ListAnswerController ListAnswer);

/// <summary>Judges each drop. A card that only grazes an empty slot from outside, even its own, is a wrong drop.</summary>
public sealed class GameplayState : GameState<GameplayStateDependency, AnswerChanel?>, EventListener<AnswerChanel>
{
    const float ReturnSeconds = 0.3f, ShakeSeconds = 0.1f, ShakeStrength = 20;

    static readonly DropRule Touching = DropRule.MoreThan(0, ShareOf.Either), Covering = DropRule.AtLeast(40, ShareOf.Either);

    /// <summary>Runs in silence only: who listens to one card after another is still thinking.</summary>
    readonly IdleTimer timer = new(seconds: 3);

    /// <summary>For who goes on tapping.</summary>
    readonly DragIdleTimer undragged = new(seconds: 15);

    readonly Interruptible speech = new();
    readonly WrongCount countWrong = new(untilHelp: 3);

    IEnumerable<TargeAnswerController> EmptySlots => Scene.ListTargetAnswer.CurrentTargetAnswers.Where(slot => !slot.IsUsed);

    public override void OnUpdate()
    {
        var isSilent = DragPiece.Held is null && !speech.IsRunning;
        if (undragged.Tick() | (isSilent && timer.Tick())) Raise(new StateChanel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        timer.Reset();
        if (eventType.Data is not ButtonAnswerController card) return;
        if (eventType.TypeEvent == AnswerChanel.Type.PointerDown) HandlePointerDown(card);
        if (eventType.TypeEvent == AnswerChanel.Type.PointerUp) Run(visit => HandlePointerUp(card, visit));
    }

    protected override Task Visit(AnswerChanel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        if (data is AnswerChanel touch) OnMMEvent(touch);
        return Task.CompletedTask;
    }

    void HandlePointerDown(ButtonAnswerController card)
    {
        Scene.ListAnswer.HandleIsEnableButtonAnswer(false, except: card);
        card.HandelClick(isDown: true);
        speech.Stop();
        Run(visit => speech.Run(
            heard => PlayAudioHelper.PlayAudio(card.Answer.AudioAnswer, heard, isShareAudioSource: true), visit));
        PlayAudioHelper.PlayAudio(Scene.GameplayConfig.Sfx_click);
    }

    async Task HandlePointerUp(ButtonAnswerController card, CancellationToken visit)
    {
        Scene.ListAnswer.HandleIsEnableButtonAnswer(true);
        card.HandelClick(isDown: false);
        if (!card.WasCarried) return;

        if (Touching.Best(card, EmptySlots) is not { } slot) await card.ReturnHome(ReturnSeconds, visit);
        else if (slot.Index == card.Answer.Index && LiesOn(card, slot)) Place(card, slot);
        else await HandelWrongDrag(card, visit);
    }

    /// <summary>In a corner of the slot, a card covers less than it must elsewhere.</summary>
    static bool LiesOn(ButtonAnswerController card, TargeAnswerController slot) =>
        Covering.Accepts(card, slot) || DropRule.UnderFinger.Accepts(card, slot);

    void Place(ButtonAnswerController card, TargeAnswerController slot)
    {
        card.Owner.SetActive(false);
        card.IsDragged = true;
        slot.Fill(card.Answer.ImageAnswer);
        PlayAudioHelper.PlayAudio(Scene.GameplayConfig.Sfx_correct);
        if (!EmptySlots.Any()) Raise(new StateChanel(StateName.Status.PlayFinish));
    }

    async Task HandelWrongDrag(ButtonAnswerController card, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GameplayConfig.Sfx_wrong);
        await card.ShakeAndReturn(ShakeSeconds, new(ShakeStrength), ReturnSeconds, visit);
        if (countWrong.Add()) Raise(new StateChanel(StateName.Status.GuidingStart));
    }
}
