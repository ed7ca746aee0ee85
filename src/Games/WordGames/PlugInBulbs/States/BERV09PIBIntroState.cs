using static Pivran.XQ5.BERV09PlugInBulds.BERV09PIBHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BERV09PlugInBulds;

public sealed record IntroData(AudioClip? AudioCTA, int CurrentTurn);

public sealed record BERV09PIBIntroStateObjectDependency(
    BERV09PIBIntroConfig IntroConfig, List<BERV09PIBPowerOutlet> PowerOutlets, List<BERV09PIBPicture> Pictures);

/// <summary>The boxes pop up, and the first turn says what to do. A touch cuts that short.</summary>
public sealed class BERV09PIBIntroState : WordGameState<BERV09PIBIntroStateObjectDependency, IntroData>
{
    const float timePopup = 0.3f;

    public override void OnExit()
    {
        base.OnExit();
        SoundManager.Instance.StopFx();
    }

    protected override async Task Visit(IntroData dataIntro, CancellationToken visit)
    {
        var (pops, delay) = Scene.IntroConfig;
        await Wait.Milliseconds(6 * delay, visit);
        foreach (var (outlet, pop) in Scene.PowerOutlets.Zip(pops))
        {
            if (!outlet.Owner.ActiveSelf) continue;
            outlet.AnswerBox.Owner.ScaleTo(1, timePopup).Eased(Ease.OutBack);
            PlayOver(pop);
            await Wait.Milliseconds(delay, visit);
        }

        await Wait.Milliseconds(delay, visit);
        EnablePowerPlugs(Scene.Pictures, true);
        EnablePicTures(Scene.Pictures, true);
        if (dataIntro.CurrentTurn == 0) await PlayAlone(dataIntro.AudioCTA, visit);
        TriggerFinishState(BERV09PIBState.PlayGame);
    }
}
