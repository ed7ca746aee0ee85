/*
 * Lets the child drag an answer card to the gap in the train and judges the drop. A press silences
 * the sound and closes the cards; a release runs CheckOverlap, which sends the card home, shakes
 * it back or accepts it. Too many wrong drops or too long without a drag ask for guidance, and a
 * right drop reports PlayFinish. Visit returns at once, so the work is then driven by touch
 * messages and OnUpdate.
 */
using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.WhatHappenNext;

public sealed record GamePlayStateDependency(
    List<ButtonAnswerController> ListButtonAnswer, GamePlayConfig GamePlayConfig, TrainController TrainController,
    FireworkController Firework);

/// <summary>Judges each drop. Wrong drops, idle time and the cheers are counted across the turns.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    const int LIMITWRONG = 3, Cheers = 3;
    const float ReturnSeconds = 0.3f, ShakeSeconds = 0.5f, ShakeStrength = 30, ReturnSpeed = 3000;

    static readonly DropRule OnGap = DropRule.MoreThan(25, ShareOf.Piece);

    readonly WrongCount countWrong = new(LIMITWRONG);
    readonly IdleTimer timer = new(seconds: 15);
    readonly DragIdleTimer undragged = new(seconds: 15);

    /// <summary>The reminder counts only from a release on, so it never comes before the first one.</summary>
    bool isPointerUp;

    /// <summary>The index of the cheer that was last heard.</summary>
    int index;

    GamePlayConfig Config => Scene.GamePlayConfig;

    DropTarget Gap => Scene.TrainController.GetOverlapTargetAnswer();

    public override void OnUpdate()
    {
        if (isPointerUp && timer.Tick()) PlayAudioHelper.PlayAudio(Config.AudioGuiding2, isShareAudioSource: true);
        // This timer runs only while some card is open, so time spent judging a drop does not
        // count as idle.
        if (Scene.ListButtonAnswer.Exists(card => card.IsOpen) && undragged.Tick())
            Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        if (eventType.TypeEvent == AnswerChannel.Type.PointerDown) HandleClickDown();
        if (eventType.TypeEvent == AnswerChannel.Type.PointerUp) Run(visit => CheckOverlap(eventType.Data, visit));
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        // A touch handed over on entry is handled as if it had been made here, so the child need
        // not repeat it. Without one, the cards are opened for a new try.
        if (data is AnswerChannel touch) OnMMEvent(touch);
        else HandleEnableButtonAnswer(true);
        return Task.CompletedTask;
    }

    void HandleEnableButtonAnswer(bool isEnabled) => Scene.ListButtonAnswer.SetOpen(isEnabled);

    void HandleClickDown()
    {
        SoundCommand.Play(SoundChannel.STOP_SOUND, null);
        PlayAudioHelper.PlayAudio(Config.SfxTap);
        timer.Reset();
        isPointerUp = false;
        // The cards stay closed until the drop is judged, so that no second card is taken
        // meanwhile. A right drop leaves them closed.
        HandleEnableButtonAnswer(false);
    }

    async Task CheckOverlap(ButtonAnswerController card, CancellationToken visit)
    {
        isPointerUp = true;
        if (!OnGap.Accepts(card, Gap))
        {
            await card.ReturnHome(ReturnSeconds, visit);
            HandleEnableButtonAnswer(true);
        }
        else if (!card.IsCorrect)
        {
            PlayAudioHelper.PlayAudio(Config.SfxWrong);
            // The way back takes time in proportion to its length: 1500 units at a speed of 3000
            // take 0.5 seconds.
            await card.ShakeAndReturn(ShakeSeconds, new(ShakeStrength, 0), card.DistanceFromHome / ReturnSpeed, visit);
            HandleEnableButtonAnswer(true);
            if (countWrong.Add()) Raise(new StateChannel(StateName.Status.GuidingStart));
        }
        else
        {
            Load(card);
        }
    }

    void Load(ButtonAnswerController card)
    {
        // Counting up comes first, so the cheers are heard in the order 1, 2, 0, and then again
        // from 1.
        index = (index + 1) % Cheers;
        PlayAudioHelper.PlayAudio(Config.SfxCorrect);
        PlayAudioHelper.PlayAudio(Config.ListCheer[index]);
        card.Owner.SetActive(false);
        Scene.TrainController.SetActiveAnswerCorrect(false);
        Scene.TrainController.SetActiveBoxAnswer(true);
        Scene.Firework.Burst(Gap.Owner);
        // Puts the hidden card back at its home and shrinks it, ready for the Popup(1) of the next
        // intro.
        card.JumpHome();
        card.Popup(0, seconds: 1);
        Raise(new StateChannel(StateName.Status.PlayFinish));
    }
}
