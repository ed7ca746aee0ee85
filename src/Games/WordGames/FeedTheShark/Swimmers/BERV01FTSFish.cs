using static Pivran.XQ5.BERV01FeedTheShark.BERV01FTSHandleData;

namespace Pivran.XQ5.BERV01FeedTheShark;

public enum BERV01TypeFish { Short, Long }

public enum BERV01FishDirection { Left, Right }

/// <summary>
/// A fish with a word on it. Unturned it faces right, with its pivot on its nose. A press stops it and the release judges it.
/// It does one thing at a time: whatever it begins ends what it was doing. Speeds are world units a second.
/// </summary>
public sealed class BERV01FTSFish : Touchable, IPressHandler, IReleaseHandler
{
    const float fishSpeed = 1.2f, fishSpeedWrong = 12, timeFishScale = 0.2f, vectorScale = 0.8f;
    const float ShortRunOut = 450, LongRunOut = 550, ShakeSeconds = 0.25f, ShakeDecay = 0.05f;

    [Scene] SkeletonGraphic skeletonFish, skeletonStunned;
    [Scene] Text text;
    [Scene] BERV01TypeFish typeFish;

    BERV01FTSClickConfig clickConfig;
    CancellationTokenSource? doing;

    /// <summary>Is being held, judged or sent away, and so is left alone by the guiding.</summary>
    public bool IsPlaying { get; set; }

    public BERV01FTSFishData FishData { get; private set; }
    public BERV01FTSFishSwimmingLane SwimmingLane { get; set; }
    public Text TextFish => text;
    public SkeletonGraphic SkeletonFish => skeletonFish;

    /// <summary>Setting it puts the fish at the start of its lane.</summary>
    public BERV01FishDirection FishDirection
    {
        get;
        set
        {
            field = value;
            var runOut = typeFish == BERV01TypeFish.Short ? ShortRunOut : LongRunOut;
            if (SwimsRight) SwimmingLane.SetPositionRightX(runOut);
            else SwimmingLane.SetPositionLeftX(runOut);
            Owner.Position = StartPoint;

            // Turned a second time, the word reads the right way round.
            Owner.Yaw = text.Owner.Yaw = SwimsRight ? 0 : 180;
        }
    }

    bool SwimsRight => FishDirection == BERV01FishDirection.Right;
    Vector2 StartPoint => (SwimsRight ? SwimmingLane.PointLeft : SwimmingLane.PointRight).Position;
    Vector2 EndPoint => (SwimsRight ? SwimmingLane.PointRight : SwimmingLane.PointLeft).Position;

    public void InitData(BERV01FTSFishData data, BERV01FTSClickConfig config)
    {
        FishData = data;
        clickConfig = config;
        Owner.Name = $"Fish '{data.text}'";
        text.Value = data.text.Replace(' ', '\n');
        skeletonFish.Play(Idle, loop: true);
    }

    public void EnableMovingFish(bool on)
    {
        if (on) MoveFish();
        else Stop();
    }

    /// <summary>Swims lap after lap from where it is.</summary>
    public void MoveFish(float delay = 0) => SwimLaps(delay, Begin()).Forget();

    /// <summary>Swims off for good.</summary>
    public Tween Leave(float speed)
    {
        Stop();
        IsOpen = false;
        IsPlaying = true;
        skeletonFish.Play(Idle, loop: true);
        return SwimToEnd(speed);
    }

    public void OnPress(PointerEvent pointer)
    {
        IsPlaying = true;
        TriggerFinishState(BERV01State.PlayGame, new BERV01FTSPlayStateData(IsSkipGuiding: true, IsReplay: false));
        Stop();
        new Sequence()
            .Then(Owner.ScaleTo(vectorScale, timeFishScale).Eased(Ease.InSine))
            .Then(Owner.ScaleTo(1, timeFishScale).Eased(Ease.OutSine))
            .For(Owner);
        skeletonFish.Play("user tap", loop: true);
    }

    public void OnRelease(PointerEvent pointer)
    {
        if (!IsOpen) return;
        if (IsSharkFull || pointer.IsCancelled)
        {
            skeletonFish.Play(Idle, loop: true);
            MoveFish();
            if (IsSharkFull) return;
            IsPlaying = false;
            TriggerFinishState(BERV01State.PlayGame);
            return;
        }

        IsOpen = false;
        IsChosen = true;
        (FishData.isCorrect ? OnCorrect() : OnWrong(Begin())).Forget();
    }

    protected override void OnDisable() => Stop();

    /// <summary>The word is spoken even if the fish has been eaten by then.</summary>
    async Task OnCorrect()
    {
        DebugPivran.Log(() => "Call OnCorrect");
        TriggerFinishState(BERV01State.ClickCorrect, FishData);
        TriggerStateFish(BERV01FishState.SharkBite, this);
        skeletonFish.Play("user Untap");
        skeletonFish.Queue(Idle, loop: true);
        skeletonStunned.Owner.Scale = Vector2.One;
        skeletonStunned.Play("star fly", loop: true);

        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, clickConfig.sfxCorrect, DestroyToken);
        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, FishData.audio);
    }

    async Task OnWrong(CancellationToken cancel)
    {
        DebugPivran.Log(() => "Call OnWrong");
        TriggerFinishState(BERV01State.ClickWrong, FishData);
        var sound = SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, clickConfig.sfxWrong, cancel);
        await Owner.Jolt(ShakeSeconds, Owner.Height / 10, ShakeDecay).Await(cancel);
        await sound;

        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, FishData.audio);
        skeletonFish.Play(Idle, loop: true);
        await SwimToEnd(fishSpeedWrong).Await(cancel);

        MoveFish();
        IsOpen = true;
        IsPlaying = false;
        TriggerFinishState(BERV01State.PlayGame);
    }

    async Task SwimLaps(float delay, CancellationToken cancel)
    {
        for (; IsLive; delay = 0)
        {
            await SwimToEnd(fishSpeed).Delayed(delay).Await(cancel);
            Owner.Position = Owner.Position with { X = StartPoint.X };
            if (!FishData.isCorrect) TriggerStateFish(BERV01FishState.SwimToPlace, this);
        }
    }

    Tween SwimToEnd(float speed) => Owner.MoveXTo(EndPoint.X, speed).BySpeed().Eased(Ease.Linear);

    CancellationToken Begin()
    {
        Stop();
        doing = new();
        return doing.Token;
    }

    void Stop() => doing?.Cancel();
}
