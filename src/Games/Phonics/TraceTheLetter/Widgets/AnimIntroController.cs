using PivranBase.Observer;

namespace Pivran.Game.DivozUdiVovedi;

/// <summary>Zur, who strolls past the easel before each letter.</summary>
public sealed class AnimIntroController : Component
{
    [Scene] SkeletonGraphic animZur;
    [Scene] AnimationReference intro;

    public async Task StartAnim(CancellationToken cancel)
    {
        SetActiceAnimIntro(true);
        if (animZur.Play(intro) is { } walk) walk.Event += (_, cue) => Announce(cue.Name);
        else DebugPivran.Log(() => "NOT FOND");
        await Wait.Seconds(animZur.DurationOf(intro), cancel);
        SetActiceAnimIntro(false);
    }

    public void SetActiceAnimIntro(bool isShown) => Owner.SetActive(isShown);

    static void Announce(string name)
    {
        switch (name)
        {
            case "Foot step 01A": ObserverManager.TriggerEvent(new SoundFoodChannel(SoundFoodChannel.Type.Food1)); break;
            case "Foot step 01B": ObserverManager.TriggerEvent(new SoundFoodChannel(SoundFoodChannel.Type.Food2)); break;
        }
    }
}
