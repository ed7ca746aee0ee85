using static Pivran.XQ5.BERV01FeedTheShark.BERV01FTSHandleData;

namespace Pivran.XQ5.BERV01FeedTheShark;

public enum BERV01TypeFish { Short, Long }

public enum BERV01FishDirection { Left, Right }

/// <summary>
/// A fish with a word on it. Unturned it faces right, with its pivot on its nose. A press stops it and the release judges it.
/// Speeds are world units a second.
/// </summary>
public sealed class BERV01FTSFish : Component, IPressHandler, IReleaseHandler
{
    const float fishSpeed = 1.2f, fishSpeedWrong = 12, timeFishScale = 0.2f, vectorScale = 0.8f;
    const float ShortRunOut = 450, LongRunOut = 550, ShakeSeconds = 0.25f;

    static readonly float[] ShakeAngles = [123, 250, 42, 193, 302];

    [Scene] SkeletonGraphic skeletonFish, skeletonStunned;
    [Scene] Text text;
    [Scene] TouchArea touchArea;
    [Scene] BERV01TypeFish typeFish;

    BERV01FTSClickConfig clickConfig;
    Tween? swim;

    /// <summary>Takes taps. While it does not, they reach the water behind it.</summary>
    public bool IsEnable
    {
        get => touchArea.TakesTouches;
        set => touchArea.TakesTouches = value;
    }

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
        (FishData, clickConfig) = (data, config);
        Owner.Name = $"Fish '{data.text}'";
        text.Value = data.text.Replace(' ', '\n');
        SetAnimation(skeletonFish, Idle, loop: true);
    }

    public void EnableMovingFish(bool on, float delay = 0)
    {
        if (on) MoveFish(delay);
        else Owner.KillTweens();
    }

    /// <summary>Swims lap after lap from where it is, in place of the lap that was under way.</summary>
    public void MoveFish(float delay = 0)
    {
        if (!Owner.ActiveInHierarchy) return;
        SwimToEnd(fishSpeed).Delayed(delay).OnComplete(() =>
        {
            Owner.Position = Owner.Position with { X = StartPoint.X };
            if (!FishData.isCorrect) TriggerStateFish(BERV01FishState.SwimToPlace, this);
            MoveFish();
        });
    }

    public void MoveFishWithSpeed(float speed, Action? arrived = null)
    {
        Owner.KillTweens();
        SwimToEnd(speed).OnComplete(arrived);
    }

    /// <summary>Drops whatever it was doing and swims off for good.</summary>
    public void Leave(float speed, Action? arrived = null)
    {
        (IsEnable, IsPlaying) = (false, true);
        StopAllRoutines();
        SetAnimation(skeletonFish, Idle, loop: true);
        MoveFishWithSpeed(speed, arrived);
    }

    public void OnPress(PointerEvent pointer)
    {
        IsPlaying = true;
        TriggerFinishState(BERV01State.PlayGame, (IsSkipGuiding: true, IsReplay: false));
        Owner.KillTweens();
        Owner.ScaleTo(vectorScale, timeFishScale).Eased(Ease.InSine)
            .OnComplete(() => Owner.ScaleTo(1, timeFishScale).Eased(Ease.OutSine));
        SetAnimation(skeletonFish, "user tap", loop: true);
    }

    public void OnRelease(PointerEvent pointer)
    {
        if (!IsEnable) return;
        if (IsSharkFull)
        {
            SetAnimation(skeletonFish, Idle, loop: true);
            MoveFish();
        }
        else if (FishData.isCorrect)
        {
            DebugPivran.Log(() => "Call OnCorrect");
            OnCorrect().Forget();
        }
        else
        {
            DebugPivran.Log(() => "Call OnWrong");
            StartRoutine(OnWrong());
        }
    }

    async Task OnCorrect()
    {
        IsEnable = false;
        TriggerFinishState(BERV01State.ClickCorrect, FishData);
        TriggerStateFish(BERV01FishState.SharkBite, this);
        SetAnimation(skeletonFish, "user Untap", loop: true, () => SetAnimation(skeletonFish, Idle, loop: true));
        skeletonStunned.Owner.Scale = Vector2.One;
        SetAnimation(skeletonStunned, "star fly", loop: true);

        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, clickConfig.sfxCorrect, DestroyToken);
        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, FishData.audio);
    }

    IEnumerator<Yield> OnWrong()
    {
        IsEnable = false;
        TriggerFinishState(BERV01State.ClickWrong, FishData);
        var shake = IEEffectWrong(ShakeSeconds);
        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, clickConfig.sfxWrong);
        yield return Yield.Seconds(clickConfig.sfxWrong.Length);
        yield return Yield.Until(() => !shake.IsActive);

        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, FishData.audio);
        SetAnimation(skeletonFish, Idle, loop: true);
        MoveFishWithSpeed(fishSpeedWrong, () =>
        {
            MoveFish();
            (IsEnable, IsPlaying) = (true, false);
            TriggerFinishState(BERV01State.PlayGame);
        });
    }

    Tween IEEffectWrong(float duration)
    {
        var (home, amplitude, step) = (Owner.LocalPosition, Owner.Height / 10, duration / (ShakeAngles.Length + 1));
        var shake = new Sequence();
        foreach (var (jolt, angle) in ShakeAngles.Index())
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            shake.Then(Owner.MoveLocalTo(home + amplitude * (1 - 0.05f * jolt) * new Vector2(cos, sin), step));
        }

        return shake.Then(Owner.MoveLocalTo(home, step)).For(Owner);
    }

    Tween SwimToEnd(float speed)
    {
        swim?.Kill();
        return swim = Owner.MoveXTo(EndPoint.X, speed).BySpeed().Eased(Ease.Linear);
    }
}
