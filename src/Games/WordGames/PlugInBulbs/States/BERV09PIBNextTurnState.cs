using static Pivran.XQ5.BERV09PlugInBulds.BERV09PIBHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BERV09PlugInBulds;

public sealed record BERV09PIBNextTurnStateObjectDependency(
    BERV09PIBNextTurnConfig NextTurnConfig, List<BERV09PIBPicture> Pictures, List<BERV09PIBPowerOutlet> PowerOutlets,
    Image BackCover);

/// <summary>Praises, draws the curtain, and pulls all plugs behind it.</summary>
public sealed class BERV09PIBNextTurnState : WordGameState<BERV09PIBNextTurnStateObjectDependency>
{
    const float CurtainSeconds = 0.5f, timePopup = 0.5f;

    protected override async Task Visit(CancellationToken visit)
    {
        var (praise, delay) = Scene.NextTurnConfig;
        SoundManager.Instance.StopFxOneShot();

        // A tap on a card asks for play, which would cancel the change of turns with no plug left to ask for it again.
        EnablePicTures(Scene.Pictures, false);
        await Wait.Milliseconds(delay, visit);
        await PlayOver(praise, visit);
        Scene.BackCover.FadeTo(1, CurtainSeconds).Eased(Ease.Linear);
        await Wait.Milliseconds(delay, visit);

        foreach (var picture in Scene.Pictures.Where(picture => picture.Owner.ActiveSelf))
        {
            var plug = picture.PowerPlug;
            plug.ResetPivotPlug();
            plug.ActiveHeadPlugs(true);
            plug.OnShrinkingRope(isFailedDrop: false);
            plug.Isplugged = false;
            picture.StopBlinkLights();
        }

        await Wait.Milliseconds(delay / 2, visit);
        Scene.PowerOutlets.ForEach(outlet => outlet.AnswerBox.Owner.ScaleTo(0, timePopup).Eased(Ease.Linear));
        await Wait.Milliseconds(2 * delay, visit);
        TriggerFinishState(BERV09PIBState.InitData);
    }
}
