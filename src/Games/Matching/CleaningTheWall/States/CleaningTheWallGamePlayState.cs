using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.CleaningTheWall;

/// <param name="Mural">Holds the word's picture, plate and text.</param>
public sealed record GamePlayStateDependency(
    CanvasGroup Mural, Image ImgWord, Image BtnWord, Text TxtWord, List<DustCtrl> DustCtrls, ZurCharacterCtrl ZurCharacterCtrl,
    AudioClip AudioClipWaterSpray, AudioClip AudioClipCTADragGuiding, AudioClip AudioClipAppearWord,
    GuidingController GuidingCtrl, BoardCtrl BoardCtrl);

/// <summary>The child washes the dust off the word. It is revealed when the finger is lifted from a clean wall.</summary>
public sealed class CleaningTheWallGamePlayState : GameState<GamePlayStateDependency, GamePlayStateData>, EventListener<StateDragChannel>
{
    const float BounceScale = 1.5f, BounceSeconds = 0.3f, FadeSeconds = 0.3f;

    readonly DragIdleTimer idle = new(seconds: 15);
    readonly IdleTimer untold = new(seconds: 15);
    readonly Interruptible hint = new();

    AudioClip? wordClip;

    DustCtrl? FirstDust => Scene.DustCtrls.Find(dust => !dust.IsClear);

    public override void OnUpdate()
    {
        if (FirstDust is not { } dust) return;

        // Rubbing puts it off, a finger that lies still does not: it may only hold the tablet.
        var isHandDue = idle.Tick();

        // To a child who goes on tapping, the hand comes back every second. The line with it would never be over.
        if (untold.Tick(isHeld: !isHandDue)) PlayAudioHelper.PlayAudio(Scene.AudioClipCTADragGuiding);
        if (isHandDue)
            Run(visit => hint.Run(shown => Scene.GuidingCtrl.ShowHold(dust.Owner.Position, shown, rubbing: 2), visit));
    }

    public void OnMMEvent(StateDragChannel eventType)
    {
        if (eventType.Status is not (StateDragStatus.OnClickDown or StateDragStatus.EndDrag)) return;
        var isSpraying = eventType.Status == StateDragStatus.OnClickDown;
        hint.Stop();
        SoundCommand.Play(isSpraying ? SoundChannel.PLAY_SOUND : SoundChannel.STOP_SOUND, Scene.AudioClipWaterSpray, loop: true);
        if (isSpraying || FirstDust is not null) return;
        Run(PlayAudioText, new("CleaningTheWallGamePlayState", "PlayAudioText"));
    }

    protected override Task Visit(GamePlayStateData turn, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.BoardCtrl.Owner.SetActive(true);
        wordClip = turn.AudioClips[turn.Turn];
        Scene.TxtWord.Value = turn.LstWord[turn.Turn];
        Scene.ImgWord.Sprite = turn.SpritesWord[turn.Turn];
        Scene.Mural.Alpha = 1;
        Scene.ZurCharacterCtrl.SetAnimIdle();
        Scene.DustCtrls.ForEach(dust => dust.SetUpDustAppear());
        Raise(new StateDragChannel(StateDragStatus.StartDrag));
        return Task.CompletedTask;
    }

    async Task PlayAudioText(CancellationToken visit)
    {
        Raise(new StateDragChannel(StateDragStatus.BlockDrag));
        await PlayAudioHelper.PlayAudio(Scene.AudioClipAppearWord, visit);
        var bounce = Scene.BtnWord.Owner.ScaleTo(BounceScale, BounceSeconds).Eased(Ease.Linear).Looped(2, LoopMode.ThereAndBack);
        await Task.WhenAll(bounce.Await(visit), PlayAudioHelper.PlayAudio(wordClip, visit));
        await Scene.Mural.FadeTo(0, FadeSeconds).Eased(Ease.Linear).Await(visit);
        Scene.BoardCtrl.Owner.SetActive(false);
        Raise(new StateChannel(StateStatus.GamePlayImgStart));
    }
}
