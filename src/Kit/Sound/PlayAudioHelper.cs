using PivranBase.Observer;

namespace Pivran.Game.Helper;

/// <summary>
/// Plays clips through the bus and awaits their length. On the shared source a clip cuts the one before; otherwise they
/// overlap, except that speech always ends other speech.
/// Cancelling ends the waiting, never the sound.
/// </summary>
public static class PlayAudioHelper
{
    public static async Task PlayAudio(AudioClip? audioClip, CancellationToken cancellationToken, bool isShareAudioSource = false)
    {
        if (audioClip.IsMissing())
        {
            DebugPivran.LogWarning(() => "PlaySingleAudioAsync: AudioClip bị null.");
            return;
        }

        await SoundCommand.PlayAndWait(CommandFor(isShareAudioSource), audioClip, cancellationToken);
    }

    /// <summary>
    /// One after another. A cancellation skips the rest and <paramref name="onComplete"/>, and does not reach the caller.
    /// </summary>
    public static async Task PlayAudio(
        IReadOnlyList<AudioClip?>? listAudio, CancellationToken cancellationToken,
        bool isShareAudioSource = true, Action? onComplete = null)
    {
        if (listAudio is null or []) DebugPivran.Log(() => "PlayAudioSequenceAsync: Danh sách audio rỗng hoặc null.");
        try
        {
            foreach (var clip in listAudio?.ToArray() ?? [])
            {
                cancellationToken.ThrowIfCancellationRequested();
                if (clip.IsMissing()) DebugPivran.Log(() => "PlayAudioSequenceAsync: Bỏ qua AudioClip bị null trong danh sách.");
                else await PlayAudio(clip, cancellationToken, isShareAudioSource);
            }
        }
        catch (OperationCanceledException)
        {
            DebugPivran.LogWarning(() => "PlayAudioSequenceAsync: Chuỗi phát audio đã bị hủy.");
            return;
        }

        onComplete?.Invoke();
    }

    /// <summary>Says a line that consists of several clips. A voice that begins meanwhile ends it.</summary>
    public static async Task Say(IEnumerable<AudioClip?> line, CancellationToken cancel, bool isShareAudioSource = false)
    {
        foreach (var clip in line)
        {
            await PlayAudio(clip, cancel, isShareAudioSource);
            if (clip is { Speech: not null } && SoundManager.Existing?.LastSpoken != clip) return;
        }
    }

    /// <summary>Without waiting.</summary>
    public static void PlayAudio(AudioClip? audioClip, bool isShareAudioSource = false)
    {
        if (audioClip.IsMissing()) DebugPivran.LogWarning(() => "AudioClip bị null.");
        else SoundCommand.Play(CommandFor(isShareAudioSource), audioClip);
    }

    public static void PauseAllAudio(bool isPause = true) =>
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PAUSE_ALL_AUDIO) { IsPausing = isPause });

    public static void ResumeAllAudio() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.RESUME_ALL_AUDIO));

    /// <summary>On one of the three shared sources; clips on objects of their own do not count.</summary>
    public static bool IsAnyAudioPlaying() =>
        SoundManager.Existing is { } sound && (sound.isMusicPlaying() || sound.isFxPlaying() || sound.isFxOneShotPlaying());

    static string CommandFor(bool shared) => shared ? SoundChannel.PLAY_SOUND : SoundChannel.PLAY_SOUND_NEW_OBJECT;
}
