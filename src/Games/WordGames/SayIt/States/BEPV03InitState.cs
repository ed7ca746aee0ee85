namespace Pivran.Game.BEPV03;

/// <param name="IsFirstTurnVideo">False for a second try, which does without the item's video.</param>
public sealed record BEPV03InitStateData(BEPV03ItemData ItemData, bool IsFirstTurnVideo);

public sealed record BEPV03InitStateDependency(
    BEPV03VideoController VideoController, BEPV03IntroController IntroController, BEPV03InitStateConfig Config, ItemBoard Board,
    BEPV03RobotAnim RobotAnim);

/// <summary>Plays the title once, and then shows each item, after its video if it has one.</summary>
public sealed class BEPV03InitState : GameState<BEPV03InitStateDependency, BEPV03InitStateData>
{
    const float TitlePause = 0.2f;

    bool isIntro;
    string? leftEarlyWarning;

    protected override string? LeftEarlyWarning => leftEarlyWarning;

    protected override async Task Visit(BEPV03InitStateData data, CancellationToken visit)
    {
        var (item, withVideo) = data;
        if (!isIntro) await PlayOpening(visit);
        if (withVideo && item.Video is { } video)
        {
            leftEarlyWarning = "Intro OnEnter was cancelled.";
            await Scene.VideoController.PlayVideo(video, visit);
        }

        leftEarlyWarning = null;
        Scene.RobotAnim.SetState(BEPV03RobotState.NORMAL);
        Scene.Board.SetItem(item);
        await Wait.Milliseconds(Scene.Config.Delay500Milisecond, visit);
        Scene.Board.Show();
        await Wait.Milliseconds(Scene.Config.Delay500Milisecond, visit);
        Raise(new BEPV03Event(GameEvent.Intro));
    }

    async Task PlayOpening(CancellationToken visit)
    {
        isIntro = true;
        leftEarlyWarning = "Init OnEnter was cancelled.";
        await TitlePanel.Read(Scene.Config.NameGame, TitlePause, visit);
        await Scene.IntroController.FadeInPanelDark(visit);
        Reveal().Forget();
    }

    async Task Reveal()
    {
        Scene.IntroController.IsActiveObject();
        await Scene.IntroController.FadeOutPanelDark();
        DebugPivran.Log(() => "FADE PANEL2");
    }
}
