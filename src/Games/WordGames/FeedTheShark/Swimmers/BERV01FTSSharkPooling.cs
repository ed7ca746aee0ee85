using static Pivran.XQ5.BERV01FeedTheShark.BERV01FTSHandleData;

namespace Pivran.XQ5.BERV01FeedTheShark;

/// <summary>
/// The parent of a turn's fish and sharks. It sends a shark at every right fish, counts the bites, and keeps the lanes filled.
/// Unturned, a shark faces left, with its pivot in its mouth.
/// </summary>
public sealed class BERV01FTSSharkPooling : ChannelListener<BERV01FTSFishChanner>
{
    const float sharkSpeedIn = 50, sharkSpeedOut = 20;
    const int SharksAtFirst = 2, GulpMilliseconds = 400;

    readonly Queue<SceneObject> freeSharks = [];

    [Scene] SceneObject sharkObject, pointLeft, pointRight;
    [Scene] Camera? cameraGame;
    [Scene] Text TextCountFish;

    List<BERV01FTSFish> fishesPlay, fishesWait;
    AudioClip sfxChomp;
    BERV01FTSFish? beforeFishChange;

    /// <summary>How many right fish are owed to the screen.</summary>
    int indexChangeFish;

    public List<SceneObject> ListAllShark { get; } = [];

    public void InitData(List<BERV01FTSFish> onScreen, List<BERV01FTSFish> waiting, AudioClip chomp)
    {
        SetTextCountFish();
        (fishesPlay, fishesWait, sfxChomp) = (onScreen, waiting, chomp);
        ListAllShark.Clear();
        freeSharks.Clear();
        for (var i = 0; i < SharksAtFirst; i++) ReturnToPool(NewShark());
    }

    public void ResetIndexChangeFish() => indexChangeFish = 0;

    public override void OnMMEvent(BERV01FTSFishChanner eventType)
    {
        var fish = eventType.Data;
        if (eventType.UserInput == BERV01FishState.SharkBite) Bite(fish).Forget();
        else if (indexChangeFish > 0 && fish != beforeFishChange) ChangeFishWrongToCorrect(fish);
    }

    void SetTextCountFish() => TextCountFish.Value = $"{CurrentIndexFishCorrect}/{MaxCountFish}";

    SceneObject NewShark()
    {
        ListAllShark.Add(sharkObject.Copy(Owner));
        return ListAllShark[^1];
    }

    SceneObject GetFromPool()
    {
        var shark = freeSharks.TryDequeue(out var free) ? free : NewShark();
        shark.SetActive(true);
        return shark;
    }

    void ReturnToPool(SceneObject shark)
    {
        shark.SetActive(false);
        freeSharks.Enqueue(shark);
    }

    async Task Bite(BERV01FTSFish fish)
    {
        SetPivot(fish.Owner, 0.5f, 0.5f);
        var (shark, prey, goesLeft) = (GetFromPool(), fish.Owner.Position, IsCloserToLeftEdge(cameraGame, fish.Owner));
        var (start, exit) = goesLeft ? (pointRight, pointLeft) : (pointLeft, pointRight);
        var skeleton = shark.GetInChildren<SkeletonGraphic>()!;
        shark.MoveToFront();
        shark.Yaw = goesLeft ? 0 : 180;
        shark.Position = prey with { X = start.Position.X };
        SetAnimation(skeleton, Idle, loop: true);
        await shark.MoveXTo(prey.X, sharkSpeedIn).BySpeed().Eased(Ease.OutQuad).Await(DestroyToken);
        if (shark.IsMissing()) return;

        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, sfxChomp);
        SetAnimation(skeleton, "shark bite", loop: false, () =>
        {
            SetAnimation(skeleton, Idle, loop: true);
            shark.MoveXTo(exit.Position.X, sharkSpeedOut).BySpeed().Eased(Ease.Linear).OnComplete(() => OnSharkBack(shark));
        });
        fish.Owner.ScaleTo(0.3f, GulpMilliseconds / 1000f).Eased(Ease.InQuad);
        await Wait.Milliseconds(GulpMilliseconds, DestroyToken);
        Swallow(fish);
    }

    void Swallow(BERV01FTSFish fish)
    {
        if (!IsSharkFull)
        {
            CurrentIndexFishCorrect++;
            CurrentIndexFishCorrectEachTurn++;
            SetTextCountFish();
        }

        if (fishesWait.Exists(waiting => !waiting.FishData.isCorrect)) SpawnNextFishFromCorrect(fish);
        else DebugPivran.LogWarning(() => " not has fish false to continue spwan");
        fish.Owner.SetActive(false);
    }

    void OnSharkBack(SceneObject shark)
    {
        ReturnToPool(shark);

        // Asking for play now would cancel the change of turns, with no right fish left to ask for it again.
        if (IsSendEventNextTurn) return;
        IsSendEventNextTurn = IsSharkFull && !ListAllShark.Exists(other => other.ActiveSelf);
        TriggerFinishState(IsSendEventNextTurn ? BERV01State.NextTurn : BERV01State.PlayGame);
    }

    /// <summary>A wrong fish follows the eaten one, so that nobody can tell in which lane the right one comes.</summary>
    void SpawnNextFishFromCorrect(BERV01FTSFish eaten)
    {
        indexChangeFish++;
        HandLaneOver(eaten, toRightFish: false);
    }

    void ChangeFishWrongToCorrect(BERV01FTSFish wrong)
    {
        DebugPivran.Log(() => "thay ca sai thanh ca dung");
        beforeFishChange = wrong;
        indexChangeFish--;
        if (HandLaneOver(wrong, toRightFish: true)) wrong.Owner.SetActive(false);
    }

    /// <summary>False when no such fish is waiting.</summary>
    bool HandLaneOver(BERV01FTSFish leaving, bool toRightFish)
    {
        fishesPlay.Remove(leaving);
        fishesWait.Shuffle();
        if (fishesWait.Find(waiting => waiting.FishData.isCorrect == toRightFish) is not { } next) return false;

        fishesWait.Remove(next);
        fishesPlay.Add(next);
        next.Owner.SetActive(true);
        next.SwimmingLane = leaving.SwimmingLane;
        next.FishDirection = leaving.FishDirection;
        next.IsEnable = true;
        SetSkin(next.SkeletonFish, GetSkin(fishesPlay));
        next.MoveFish();
        return true;
    }
}
