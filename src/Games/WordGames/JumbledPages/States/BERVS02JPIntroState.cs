using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed record BERVS02JPIntroStateObjectDependency(
    BERVS02JPFlight SkeletonZur, BERVS02JPFlight SkeletonZur2, List<RowLayout> LayoutGroups, BERVS02JPIntroConfig IntroConfig,
    List<BERVS02JPCardShadow> ListCardShadow, List<BERVS02JPCardItem> ListCardItem, List<SceneObject> ListPointCard,
    List<SceneObject> ListPointZurDrop, IntroNameGame IntroNameGame);

/// <summary>After the title, Zur flies by twice and drops the pages; then the slots pop up.</summary>
public sealed class BERVS02JPIntroState : GameState<BERVS02JPIntroStateObjectDependency, BERVS02JPIntroStateData>
{
    const float LandedScale = 2, TabletScale = 0.7f, HomeSeconds = 1, PopSeconds = 0.5f;
    const int AroundTitleMilliseconds = 200;

    bool isTitleOver;

    protected override string LeftEarlyWarning => isTitleOver ? "Timeout" : "Intro OnEnter was cancelled.";

    BERVS02JPIntroConfig Config => Scene.IntroConfig;

    protected override async Task Visit(BERVS02JPIntroStateData data, CancellationToken visit)
    {
        await ShowTitle(visit);
        isTitleOver = true;
        var narration = PlayAudioHelper.PlayAudio(Config.AudioTopic, visit);
        await FlyPagesIn(data, visit);
        await narration;

        foreach (var slot in Scene.ListCardShadow.Dealt())
        {
            PlayAudioHelper.PlayAudio(Config.SfxPop);
            await slot.Owner.ScaleTo(1, PopSeconds).Eased(Ease.Linear).Await(visit);
        }

        await Wait.Milliseconds(Config.MiliscecondDelay, visit);
        foreach (var row in Scene.LayoutGroups) row.Enabled = false;
        BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.PlayGame);
    }

    async Task ShowTitle(CancellationToken visit)
    {
        await Wait.Milliseconds(AroundTitleMilliseconds, visit);
        await PlayAudioHelper.PlayAudio(Config.NameGame, visit, isShareAudioSource: true);
        await Wait.Milliseconds(AroundTitleMilliseconds, visit);
        DebugPivran.Log(() => "FADE PANEL1");
        await Scene.IntroNameGame.FadeInPanelDark(visit);
        RevealSky().Forget();
    }

    async Task RevealSky()
    {
        await Scene.IntroNameGame.FadeOutPanelDark();
        DebugPivran.Log(() => "FADE PANEL2");
    }

    async Task FlyPagesIn(BERVS02JPIntroStateData intro, CancellationToken visit)
    {
        var hasFour = intro.ListData.Count == 4;
        var zur = hasFour ? Scene.SkeletonZur : Scene.SkeletonZur2;
        var scale = intro.AspectRatio > BERVS02JPHandleData.SCENCE_RESOLUTION ? 1 : TabletScale;

        await Fly(zur.AnimationFirstTurn, towed: [0, 1]);
        await Land([0, 1], pauses: 8, visit);

        // He comes back from the right, so the page that he drops first lands on the right.
        await Fly(zur.AnimationSecondTurn, towed: hasFour ? [3, 2] : [2]);
        await Land(hasFour ? [2, 3] : [2], pauses: 5, visit);

        Task Fly(string animation, int[] towed)
        {
            PlayAudioHelper.PlayAudio(Config.SfxAirphane);
            return zur.Fly(animation, towed.Select(k => intro.ListData[k].Image), scale, visit);
        }
    }

    /// <summary>Cards take the place of the dropped pages and go home. A single one lands on the second point.</summary>
    async Task Land(int[] cards, int pauses, CancellationToken visit)
    {
        foreach (var (k, point) in cards.Zip(Scene.ListPointZurDrop.TakeLast(cards.Length)))
        {
            var card = Scene.ListCardItem[k];
            card.Home = Scene.ListPointCard[k].Position;
            card.Owner.Position = point.Position;
            card.Owner.Scale = new(LandedScale);
        }

        await Wait.Milliseconds(Config.MiliscecondDelay, visit);
        foreach (var card in cards.Select(k => Scene.ListCardItem[k])) card.Glide(card.Home, HomeSeconds);
        await Wait.Milliseconds(pauses * Config.MiliscecondDelay, visit);
    }
}
