/*
 * Waits while the child plays and, after a quiet spell, mimes taps on a right fish near the
 * centre, again and again until the visit is cancelled. StartGuiding finds the fish; Demonstrate
 * stops the swimmers, shows the hand and sets them going again. ResetGuiding undoes a
 * demonstration broken off halfway, so it runs on exit as well as on a skip.
 */
using static Pivran.XQ5.BERV01FeedTheShark.BERV01FTSHandleData;

namespace Pivran.XQ5.BERV01FeedTheShark;

/// <summary>Skipping puts the hand away; with a replay it comes back after the usual time.</summary>
public sealed record BERV01FTSPlayStateData(bool IsSkipGuiding, bool IsReplay) : BERV01FTSPayload;

public sealed record BERV01FTSPlayStateObjectDependency(
    BERV01FTSGuidingConfig GuidingConfig, PictureHand UiGuiding, BaseButton ButtonSkipGuiding, List<BERV01FTSFish> FishesPlay,
    Camera? CameraGame);

/// <summary>
/// Where the game rests while the child plays; every touch enters it anew. It judges nothing: it shows an idle child the hand.
/// </summary>
public sealed class BERV01FTSPlayGuidingState : WordGameState<BERV01FTSPlayStateObjectDependency, BERV01FTSPlayStateData>
{
    const float SlowFade = 0.5f, QuickFade = 0.1f, SkipButtonAlpha = 0.75f;
    const int Taps = 3;

    PictureHand Hand => Scene.UiGuiding;

    public override void OnExit()
    {
        ResetGuiding();
        base.OnExit();
    }

    protected override async Task Visit(BERV01FTSPlayStateData entry, CancellationToken visit)
    {
        if (entry.IsSkipGuiding) ResetGuiding();
        // A press skips without replay, so the hand only goes away; a plain request only starts
        // the wait; a skip with replay does both.
        if (!entry.IsSkipGuiding || entry.IsReplay) await StartGuiding(visit);
    }

    async Task StartGuiding(CancellationToken visit)
    {
        // A held or judged fish needs no hand. The request for play that comes once it is dealt
        // with starts the wait anew.
        if (Scene.FishesPlay.Exists(fish => fish.IsPlaying)) return;
        while (true)
        {
            await Wait.Milliseconds(Scene.GuidingConfig.timeWaitStartGuiding, visit);
            BERV01FTSFish? fishGuiding = null;
            // With no right fish near the centre this goes on waiting; the test itself keeps the
            // fish it found.
            await Wait.Until(() => (fishGuiding = RightFishNearCenter()) is not null, visit);
            await Demonstrate(fishGuiding!, visit);
        }
    }

    BERV01FTSFish? RightFishNearCenter() =>
        Scene.FishesPlay.Find(fish => fish.FishData.isCorrect && fish.Owner.IsClosestToCenter(Scene.CameraGame));

    async Task Demonstrate(BERV01FTSFish fish, CancellationToken visit)
    {
        var config = Scene.GuidingConfig;
        ShowSkipButton(true, SlowFade);
        // Stopped before the hand takes aim, so the fish stays under it.
        EnableMovingFish(false);
        Hand.PointAt(fish.TextFish.Owner.Position, mirrored: fish.FishDirection == BERV01FishDirection.Right);
        await Beats(3);

        SoundCommand.Play(SoundChannel.PLAY_SOUND, config.sfxAppear);
        await Hand.FadeTo(1, SlowFade).Await(visit);
        await Beats(2);
        for (var tap = 0; tap < Taps; tap++)
        {
            SoundCommand.Play(SoundChannel.PLAY_SOUND, config.sfxClick);
            Hand.Press(true);
            await Beats(2);
            SoundCommand.Play(SoundChannel.PLAY_SOUND, config.sfxUnClick);
            Hand.Press(false);
            await Beats(2);
        }

        await Beats(1);
        Hand.FadeTo(0, SlowFade);
        EnableMovingFish(true);
        ShowSkipButton(false, SlowFade);

        // The demonstration takes 18 beats and one slow fade: with a timeDelay of 200 that is 3.6
        // plus 0.5 seconds.
        Task Beats(int count) => Wait.Milliseconds(count * config.timeDelay, visit);
    }

    void ResetGuiding()
    {
        SoundManager.Instance.StopFx();
        if (!IsSharkFull) EnableMovingFish(true);
        ShowSkipButton(false, QuickFade);
        Hand.Hide();
    }

    void EnableMovingFish(bool on)
    {
        // Passes over fish that are held, judged or leaving, so that a pressed one stays still.
        foreach (var fish in Scene.FishesPlay.Where(fish => !fish.IsPlaying)) fish.EnableMovingFish(on);
    }

    void ShowSkipButton(bool shown, float seconds)
    {
        Scene.ButtonSkipGuiding.Enable(shown);
        var group = Scene.ButtonSkipGuiding.Owner.Require<CanvasGroup>();
        group.BlocksTouches = shown;
        // Ends a fade still running before the new one begins.
        group.KillTweens();
        group.FadeTo(shown ? SkipButtonAlpha : 0, seconds);
    }
}
