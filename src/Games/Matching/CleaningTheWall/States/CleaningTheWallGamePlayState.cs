using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.CleaningTheWall;

/// <param name="Mural">Holds the word's picture, plate and text.</param>
public sealed record GamePlayStateDependency(
    CanvasGroup Mural, Image ImgWord, Image BtnWord, Text TxtWord, ZurCharacterCtrl ZurCharacterCtrl, AudioClipConfig Audio,
    GuidingController GuidingCtrl, BoardCtrl BoardCtrl);

/// <summary>The child washes the dust off the word. It is revealed when the finger is lifted from a clean wall.</summary>
public sealed class CleaningTheWallGamePlayState : GameState<GamePlayStateDependency>, EventListener<StateDragChannel>
{
    const float BounceScale = 1.5f, BounceSeconds = 0.3f, FadeSeconds = 0.3f;

    readonly IdleTimer idle = new(seconds: 15);
    readonly Interruptible hint = new();

    Lesson word;
    bool isSpraying;

    protected override string LeftEarlyWarning => "CleaningTheWallGamePlayState.PlayAudioText Canceled.";

    public override void OnUpdate()
    {
        if (!isSpraying && !hint.IsRunning && idle.Tick() && Scene.BoardCtrl.FirstDust is { } dust)
            Run(visit => hint.Run(shown => ShowHint(dust, shown), visit));
    }

    public void OnMMEvent(StateDragChannel eventType)
    {
        if (eventType.Status is not (StateDragStatus.OnClickDown or StateDragStatus.EndDrag)) return;
        isSpraying = eventType.Status == StateDragStatus.OnClickDown;
        idle.Reset();
        hint.Stop();
        SoundCommand.Play(isSpraying ? SoundChannel.PLAY_SOUND : SoundChannel.STOP_SOUND, Scene.Audio.SfxSprayWater, loop: true);
        if (!isSpraying && Scene.BoardCtrl.FirstDust is null) Run(PlayAudioText);
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        word = ((GamePlayStateData)data!).Right;
        idle.Reset();
        Scene.TxtWord.Value = word.Word;
        Scene.ImgWord.Sprite = word.SpriteWord;
        Scene.Mural.Alpha = 1;
        Scene.ZurCharacterCtrl.SetAnimIdle();
        Scene.BoardCtrl.SetUpDustAppear();
        Raise(new StateDragChannel(StateDragStatus.StartDrag));
        return Task.CompletedTask;
    }

    Task ShowHint(DustCtrl dust, CancellationToken shown)
    {
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxCTADragOnTheStain);
        return Scene.GuidingCtrl.ShowTap(dust.Owner.Position, shown, Tween.Forever);
    }

    async Task PlayAudioText(CancellationToken visit)
    {
        Raise(new StateDragChannel(StateDragStatus.BlockDrag));
        await PlayAudioHelper.PlayAudio(Scene.Audio.SfxAppearWord, visit);
        var bounce = Scene.BtnWord.Owner.ScaleTo(BounceScale, BounceSeconds).Eased(Ease.Linear).Looped(2, LoopMode.ThereAndBack);
        await Task.WhenAll(bounce.Await(visit), PlayAudioHelper.PlayAudio(word.AudioClip, visit));
        await Scene.Mural.FadeTo(0, FadeSeconds).Eased(Ease.Linear).Await(visit);
        Raise(new StateChannel(StateStatus.GamePlayImgStart));
    }
}
