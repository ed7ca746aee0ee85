using static Pivran.XQ5.BERV09PlugInBulds.BERV09PIBHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BERV09PlugInBulds;

public sealed record BERV09PIBOutroStateObjectDependency(
    BERV09PIBOutroConfig OutroConfig, List<BERV09PIBPicture> Pictures, ParticleEffect EffectOutro);

public sealed class BERV09PIBOutroState : WordGameState<BERV09PIBOutroStateObjectDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        var (cheer, delay) = Scene.OutroConfig;
        SoundManager.Instance.StopFxOneShot();
        EnablePicTures(Scene.Pictures, false);
        EnablePowerPlugs(Scene.Pictures, false);
        Scene.EffectOutro.Play();
        await Wait.Milliseconds(delay, visit);
        await PlayOver(cheer, visit);
        await Wait.Milliseconds(5 * delay, visit);
        GameEnd.Announce(celebrate: false);
    }
}
