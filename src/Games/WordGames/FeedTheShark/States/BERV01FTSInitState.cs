/*
 * Sets up a turn: it copies a fish for each of the turn's words, shares them out between the
 * screen and the reserve, and gives those on screen a lane, a skin and a direction. Then it
 * readies the shark pool and asks for the intro. It is entered again for each turn and relies on
 * the next-turn state having emptied both fish lists.
 */
using static Pivran.XQ5.BERV01FeedTheShark.BERV01FTSHandleData;

namespace Pivran.XQ5.BERV01FeedTheShark;

public sealed record BERV01FTSInitStateData(List<BERV01FTSFishData> ListData);

public sealed record BERV01FTSInitStateObjectDependency(
    BERV01IntroNameController IntroNameController, SceneObject CountFish, BERV01FTSClickConfig ClickConfig,
    BERV01FTSSharkPooling SharkPooling, List<BERV01FTSFish> SmallFishes, List<BERV01FTSFish> BigFishes,
    List<BERV01FTSFish> FishesPlay, List<BERV01FTSFish> FishesWait, List<BERV01FTSFishSwimmingLane> LaneFishes,
    SceneObject UIFish, BERV01FTSIntroConfig IntroConfig);

/// <summary>Says the game's name, once, and puts a turn's fish at the starts of their lanes.</summary>
public sealed class BERV01FTSInitState : WordGameState<BERV01FTSInitStateObjectDependency, BERV01FTSInitStateData>
{
    const int TitlePause = 200, ShortestLongWord = 6, OfEachKindOnScreen = 2;

    bool isStart;

    protected override async Task Visit(BERV01FTSInitStateData data, CancellationToken visit)
    {
        // The title and the reset of the game-wide count belong to the first turn alone; later
        // turns go straight to SetData.
        if (!isStart)
        {
            isStart = true;
            CurrentIndexFishCorrect = 0;
            await ShowTitle(visit);
        }

        SetData(data);
    }

    async Task ShowTitle(CancellationToken visit)
    {
        await Wait.Milliseconds(TitlePause, visit);
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Scene.IntroConfig.nameGame, visit);
        await Wait.Milliseconds(TitlePause, visit);

        DebugPivran.Log(() => "FADE PANEL1");
        await Scene.IntroNameController.FadeInPanelDark(visit);
        // Not awaited, so the fish are laid out while the panel fades; it takes no visit token, so
        // leaving this state does not cancel the fade.
        Uncover().Forget();
    }

    async Task Uncover()
    {
        await Scene.IntroNameController.FadeOutPanelDark();
        DebugPivran.Log(() => "FADE PANEL2");
    }

    void SetData(BERV01FTSInitStateData turn)
    {
        Scene.CountFish.SetActive(true);
        GameHelper.Instance.EnableTouch();
        GameHelper.SetMultiTouchEnabled(false);
        CurrentIndexFishCorrectEachTurn = 0;
        IsSendEventNextTurn = false;

        foreach (var fish in Chance.Shuffled(Hatch(turn.ListData)))
        {
            // Of three right and seven wrong fish, two of each go on screen; one right and five
            // wrong wait.
            var alike = Scene.FishesPlay.Count(other => other.FishData.isCorrect == fish.FishData.isCorrect);
            var hasRoom = alike < OfEachKindOnScreen;
            (hasRoom ? Scene.FishesPlay : Scene.FishesWait).Add(fish);
            fish.Owner.SetActive(hasRoom);
        }

        AssignFishDirections();
        Scene.SharkPooling.InitData(Scene.FishesPlay, Scene.FishesWait, Scene.ClickConfig.sfxChomp);
        TriggerFinishState(BERV01State.IntroGame);
    }

    IEnumerable<BERV01FTSFish> Hatch(List<BERV01FTSFishData> words)
    {
        Scene.SmallFishes.Shuffle();
        Scene.BigFishes.Shuffle();
        var (small, big) = (0, 0);
        foreach (var word in words)
        {
            // Five characters get a small fish, six a big one, spaces counted. The remainder
            // starts the templates over when there are more words than templates.
            var template = word.text.Length < ShortestLongWord
                ? Scene.SmallFishes[small++ % Scene.SmallFishes.Count]
                : Scene.BigFishes[big++ % Scene.BigFishes.Count];
            var fish = template.Copy(Scene.UIFish);
            fish.InitData(word, Scene.ClickConfig);
            yield return fish;
        }
    }

    /// <summary>Neighbouring lanes run opposite ways.</summary>
    void AssignFishDirections()
    {
        var startBit = Chance.Range(0, 2);
        SkinsFish.Shuffle();
        foreach (var (place, fish) in Scene.FishesPlay.Index())
        {
            Scene.LaneFishes[place].Index = place;
            fish.SkeletonFish.SetSkin(SkinsFish[place % SkinsFish.Length]);
            // The lane must be set before the direction, whose setter moves the lane's ends and
            // places the fish.
            fish.SwimmingLane = Scene.LaneFishes[place];
            // With a startBit of 0, places 0 and 2 swim right, 1 and 3 left.
            fish.FishDirection = place % 2 == startBit ? BERV01FishDirection.Right : BERV01FishDirection.Left;
        }
    }
}
