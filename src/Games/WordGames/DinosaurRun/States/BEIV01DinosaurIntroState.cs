/*
 * Leads from the title to the first hint. The title leaves while the opening scene starts, a black
 * screen hides the change to the running scene, and Zur runs in. The first group is then sent, the
 * world stops before it, and its hand goes out with the finish event so that the navigator can
 * start the hint.
 */
using Pivran.Game.Helper;
using Pivran.XQ5;

namespace Pivran.Game.BEIV01Dinosaur;

public sealed record BEIV01DinosaurIntroStateDataObjectDependecy(
    BEIV01DinosaurIntroConfig Config, IntroNameGame IntroNameGame, SceneObject Intro, SkeletonGraphic PhoneSkeleton,
    Image MaskBlack, SceneObject CanvasBG, GameMusic Music, LoopBackGround LoopBackGround, BEIV01UserInput Zur,
    SceneObject PointZurPlay, ItemPool ObjListItem);

/// <summary>Title, opening scene and Zur's run-in, until the world stops before the first word.</summary>
public sealed class BEIV01DinosaurIntroState : GameState<BEIV01DinosaurIntroStateDataObjectDependecy>
{
    const float TitlePause = 0.2f, OpeningSeconds = 9.8f, FadeSeconds = 0.5f, DarkSeconds = 1.3f, RunInSeconds = 2.1f;

    protected override string LeftEarlyWarning => "Intro OnEnter was cancelled.";

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Go To Intro");
        await TitlePanel.Read(Scene.Config.NameGame, TitlePause, visit);
        DebugPivran.Log(() => "FADE PANEL1");
        // Runs beside the opening, which does not wait for the title to fade.
        Run(LeaveTitle);
        await PlayOpening(visit);

        DebugPivran.Log(() => "Play Music");
        Scene.Music.Play();
        // The world must be moving before ItemAppear is awaited, since that waits for a distance:
        // 1850 units at 820 a second take about 2.3 seconds.
        Scene.LoopBackGround.SetSpeed = LoopBackGround.RunningSpeed;
        Scene.Zur.Run();
        await Scene.Zur.Owner.MoveXTo(Scene.PointZurPlay.Position.X, RunInSeconds).Eased(Ease.Linear).Await(visit);

        // Not null here, as the adapter refuses a game without words and init has filled the pool.
        // ItemAppear measures from the moment it is called, so it follows at once.
        var itemGuiding = Scene.ObjListItem.SendInto(Scene.LoopBackGround)!;
        await Scene.LoopBackGround.ItemAppear(visit);
        // Goes before the event, because the guiding state ends its hint as soon as IsEndGuiding
        // is false.
        Scene.Zur.AwaitTouch();
        Raise(new BEIV01DinosaurEvent(GameEvent.IntroFinish, itemGuiding.Hand));
    }

    async Task LeaveTitle(CancellationToken visit)
    {
        await Scene.IntroNameGame.FadeInPanelDark(visit);
        await Scene.IntroNameGame.FadeOutPanelDark();
        DebugPivran.Log(() => "FADE PANEL2");
    }

    async Task PlayOpening(CancellationToken visit)
    {
        Scene.PhoneSkeleton.Owner.SetActive(true);
        Scene.PhoneSkeleton.Play(Scene.Config.AnimationPhone);
        PlayAudioHelper.PlayAudio(Scene.Config.AudioIntro, isShareAudioSource: true);
        // A fixed time, not the end of the clip or animation: with the dark pause the opening
        // takes 11.1 seconds, so longer media need a new value.
        await Wait.Seconds(OpeningSeconds, visit);
        Scene.MaskBlack.FadeTo(1, FadeSeconds).Eased(Ease.Linear);
        await Wait.Seconds(DarkSeconds, visit);

        SoundCommand.Play(SoundChannel.STOP_SOUND, null);
        Scene.Intro.SetActive(false);
        Scene.CanvasBG.SetActive(true);
        // Not awaited, so music and running begin while the picture is still clearing.
        Scene.MaskBlack.FadeTo(0, FadeSeconds).Eased(Ease.Linear);
    }
}
