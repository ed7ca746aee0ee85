using PivranBase.Observer;

namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>What states and owls share: the counters of a turn, the channels and the sounds of flight.</summary>
public static class BEPS02HandleData
{
    public const int WrongDropsUntilHelp = 3;

    /// <summary>The sounds of an owl's flight home have begun, and it has not landed yet.</summary>
    public static bool IsPlayingEffect { get; set; }

    public static int DragCorrectCount { get; set; }

    /// <summary>Wrong drops since the last right one.</summary>
    public static int DragWrongCount { get; set; }

    public static void TriggerFinishState(BEPS02FlyingOwlsState state, object? data = null) =>
        ObserverManager.TriggerEvent(new BEPS02FlyingOwlsDataChanner(state, data));

    public static void TriggerStateDrag(BEPS02FlyingOwlsUserInput input, BEPS02OwlDrag owl) =>
        ObserverManager.TriggerEvent(new BEPS02FlyingOwlsInputChanner(input, owl));

    /// <summary>Wings and hoots, each twice unless the token fires first.</summary>
    public static void PlayEffectOwl(BEPS02OwlConfig config, CancellationToken cancel)
    {
        PlayTwice(config.sfxOwlFly).Forget();
        PlayTwice(config.sfxOwlHoot).Forget();

        async Task PlayTwice(AudioClip clip)
        {
            await GameSounds.PlayOver(clip, cancel);
            GameSounds.PlayOver(clip);
        }
    }
}
