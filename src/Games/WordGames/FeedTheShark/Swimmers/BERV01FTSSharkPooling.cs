/*
 * Answers the two messages of the fish. SharkBite sends a shark through Bite, which has the fish
 * swallowed, counted and followed in its lane by a waiting wrong one. SwimToPlace lets a wrong
 * fish at the end of its lap give way to a waiting right one, if one is owed. InitData must run
 * each turn before a fish can be released, since it hands over the fish lists and makes the
 * sharks.
 */
using Pivran.Game.Helper;
using static Pivran.XQ5.BERV01FeedTheShark.BERV01FTSHandleData;

namespace Pivran.XQ5.BERV01FeedTheShark;

/// <summary>
/// The parent of a turn's fish and sharks. It sends a shark at every right fish, counts the bites, and keeps the lanes filled.
/// Unturned, a shark faces left, with its pivot in its mouth.
/// </summary>
public sealed class BERV01FTSSharkPooling : ChannelListener<BERV01FTSFishChanner>
{
    const float sharkSpeedIn = 50, sharkSpeedOut = 20, GulpSeconds = 0.4f, SwallowedScale = 0.3f;
    const int SharksAtFirst = 2;

    readonly Queue<SceneObject> freeSharks = [];

    [Scene] SceneObject sharkObject, pointLeft, pointRight;
    [Scene] Camera? cameraGame;
    [Scene] Text TextCountFish;

    List<BERV01FTSFish> fishesPlay, fishesWait;
    AudioClip sfxChomp;
    /// <summary>
    /// The wrong fish last asked to give way; it is not asked twice running.
    /// </summary>
    BERV01FTSFish? beforeFishChange;

    /// <summary>How many right fish are owed to the screen.</summary>
    int indexChangeFish;

    public List<SceneObject> ListAllShark { get; } = [];

    public void InitData(List<BERV01FTSFish> onScreen, List<BERV01FTSFish> waiting, AudioClip chomp)
    {
        SetTextCountFish();
        fishesPlay = onScreen;
        fishesWait = waiting;
        sfxChomp = chomp;
        // The old sharks went with the other children when the last turn was cleared, so both
        // collections are emptied and two new sharks are made.
        ListAllShark.Clear();
        freeSharks.Clear();
        for (var i = 0; i < SharksAtFirst; i++) ReturnToPool(NewShark());
    }

    public void ResetIndexChangeFish() => indexChangeFish = 0;

    public override void OnMMEvent(BERV01FTSFishChanner eventType)
    {
        var fish = eventType.Data;
        if (eventType.UserInput == BERV01FishState.SharkBite) Bite(fish, DestroyToken).Forget();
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
        // A third bite while two sharks are out makes another shark, which joins the pool when it
        // is back.
        var shark = freeSharks.TryDequeue(out var free) ? free : NewShark();
        shark.SetActive(true);
        return shark;
    }

    void ReturnToPool(SceneObject shark)
    {
        shark.SetActive(false);
        freeSharks.Enqueue(shark);
    }

    async Task Bite(BERV01FTSFish fish, CancellationToken cancel)
    {
        // Moved from the nose to the middle before Position is read, so that the shark aims at the
        // body.
        fish.Owner.SetPivot(new(0.5f));
        var prey = fish.Owner.Position;
        var goesLeft = fish.Owner.IsCloserToLeftEdge(cameraGame);
        // A fish on the left is met by a shark from the right that swims on out to the left, and
        // the other way round.
        var (start, exit) = goesLeft ? (pointRight, pointLeft) : (pointLeft, pointRight);
        var shark = GetFromPool();
        var skeleton = shark.GetInChildren<SkeletonGraphic>()!;
        shark.MoveToFront();
        shark.Yaw = goesLeft ? 0 : 180;
        shark.Position = prey with { X = start.Position.X };
        skeleton.Play(Idle, loop: true);
        await shark.MoveXTo(prey.X, sharkSpeedIn).BySpeed().Eased(Ease.OutQuad).Await(cancel);

        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, sfxChomp);
        // Not awaited: the fish shrinks while the bite plays.
        Swallow(fish, cancel).Forget();
        await SpineAnimationHelper.PlayAnimationAsync(skeleton, "shark bite", cancellationToken: cancel);

        skeleton.Play(Idle, loop: true);
        await shark.MoveXTo(exit.Position.X, sharkSpeedOut).BySpeed().Eased(Ease.Linear).Await(cancel);
        OnSharkBack(shark);
    }

    async Task Swallow(BERV01FTSFish fish, CancellationToken cancel)
    {
        await fish.Owner.ScaleTo(SwallowedScale, GulpSeconds).Eased(Ease.InQuad).Await(cancel);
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
        // Needs the shark just returned to be inactive already. If the turn is full but another
        // shark is out, play is asked for, and the last shark back changes the turn.
        IsSendEventNextTurn = IsSharkFull && !ListAllShark.Exists(other => other.ActiveSelf);
        TriggerFinishState(IsSendEventNextTurn ? BERV01State.NextTurn : BERV01State.PlayGame);
    }

    /// <summary>A wrong fish follows the eaten one, so that nobody can tell in which lane the right one comes.</summary>
    void SpawnNextFishFromCorrect(BERV01FTSFish eaten)
    {
        // At a turn's first bite one right and five wrong fish wait: a wrong one takes the lane
        // and the debt becomes 1; the next wrong fish to end a lap brings it to 0 and lets the
        // right one in.
        indexChangeFish++;
        HandLaneOver(eaten, toRightFish: false);
    }

    void ChangeFishWrongToCorrect(BERV01FTSFish wrong)
    {
        DebugPivran.Log(() => "thay ca sai thanh ca dung");
        beforeFishChange = wrong;
        indexChangeFish--;
        // Without a waiting right fish, the wrong one swims on.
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
        // Set after the lane, as the setter places the fish at that lane's start.
        next.FishDirection = leaving.FishDirection;
        next.IsOpen = true;
        next.SkeletonFish.SetSkin(GetSkin(fishesPlay));
        next.MoveFish();
        return true;
    }
}
