using static Pivran.XQ5.BERV09PlugInBulds.BERV09PIBHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BERV09PlugInBulds;

/// <summary>Skipping puts the hand away; with a replay it comes back after the usual time.</summary>
public sealed record BERV09PIBPlayStateData(bool IsSkipGuiding, bool IsReplay);

public sealed record BERV09PIBPlayStateObjectDependency(
    BERV09PIBGuidingConfig GuidingConfig, PictureHand UiGuiding, SkipHintButton ButtonSkipGuiding,
    List<BERV09PIBPowerOutlet> PowerOutlets, List<BERV09PIBPicture> Pictures);

/// <summary>Every touch of the child enters it anew. It only decides when the hand comes.</summary>
public sealed class BERV09PIBPlayState : WordGameState<BERV09PIBPlayStateObjectDependency, BERV09PIBPlayStateData>
{
    const float AppearSeconds = 0.2f, MoveSeconds = 0.6f, VanishSeconds = 0.5f;
    const int FailedDropsUntilHelp = 3;

    DragIdleTimer Idle => field ??= new(Scene.GuidingConfig.timeWaitStartGuiding / 1000f);

    PictureHand Hand => Scene.UiGuiding;

    public override void OnExit()
    {
        base.OnExit();
        ResetGuiding();
    }

    protected override async Task Visit(BERV09PIBPlayStateData playStateData, CancellationToken visit)
    {
        var pictures = Scene.Pictures.FindAll(picture => picture.Owner.ActiveSelf);
        var isHandWanted = playStateData.IsSkipGuiding
            ? playStateData.IsReplay
            : !pictures.Exists(picture => picture.PowerPlug.IsPlaying);
        if (!isHandWanted || pictures.Find(picture => !picture.PowerPlug.Isplugged) is not { PowerPlug: var plug }) return;

        var currentPowerOutlet = Scene.PowerOutlets.First(outlet => !outlet.IsUsed && outlet.Index == plug.Index);
        if (!playStateData.IsSkipGuiding && CurrentIndexWrong >= FailedDropsUntilHelp) CurrentIndexWrong = 0;
        else await Idle.Due(visit);
        while (true)
        {
            await Demonstrate(plug, currentPowerOutlet, visit);
            await Wait.Milliseconds(Scene.GuidingConfig.timeWaitStartGuiding, visit);
        }
    }

    async Task Demonstrate(BERV09PIBPowerPlug plug, BERV09PIBPowerOutlet outlet, CancellationToken visit)
    {
        var config = Scene.GuidingConfig;
        Hand.PointAt(plug.Owner.Position);
        PlayAlone(config.sfxAppear);
        await Hand.FadeTo(1, AppearSeconds).Await(visit);
        Scene.ButtonSkipGuiding.Show(true);
        await Wait.Milliseconds(config.timeDelay, visit);

        PlayAlone(config.sfxClick);
        Hand.Press(true);
        var ghost = Ghost.Of(plug.Owner, behind: Hand.Owner);
        try
        {
            ghost.SetPivot(BERV09PIBPowerPlug.PluggedPivot);
            var grip = Hand.Owner.Position - ghost.Position;
            await Hand.Drag(ghost, outlet.CenterGap.Position + grip, MoveSeconds, Ease.InOutQuad).Await(visit);
            await Wait.Milliseconds(config.timeDelay, visit);

            PlayAlone(config.sfxUnClick);
            Hand.Press(false);
            await Wait.Milliseconds(config.timeDelay, visit);
            ghost.Require<CanvasGroup>().FadeTo(0, VanishSeconds);
            await Hand.FadeTo(0, VanishSeconds).Await(visit);
        }
        finally
        {
            ghost.Destroy();
        }

        Scene.ButtonSkipGuiding.Show(false);
    }

    void ResetGuiding()
    {
        SoundManager.Instance.StopFx();
        Scene.ButtonSkipGuiding.Show(false);
        Hand.Hide();
    }
}
