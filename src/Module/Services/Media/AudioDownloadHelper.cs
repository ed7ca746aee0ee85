namespace Pivran.Game.Helper;

public enum AudioType { MPEG, WAV, OGGVORBIS }

/// <summary>Loads a remote sound straight into memory.</summary>
public static class AudioDownloadHelper
{
    /// <summary>The clip belongs to the caller. Every failure is an error of the task.</summary>
    public static async Task<AudioClip> GetAudioClipAsync(string url, CancellationToken token = default)
    {
        var answer = await WebGet.Fetch(url, token);
        if (!answer.IsSuccess)
            throw new IOException($"[AudioDownloadHelper] Lỗi tải audio '{url}': {answer.Error}");

        try
        {
            // The engine knows a sound by its content, so an address with a query or without an extension plays too.
            return await Worker.Run(() => AudioClip.Decode(answer.Bytes, Path.GetFileNameWithoutExtension(url)), token);
        }
        catch (InvalidDataException error)
        {
            throw new InvalidDataException($"[AudioDownloadHelper] Không decode được audio '{url}'.", error);
        }
    }

    /// <summary>What the end of the address promises.</summary>
    public static AudioType GuessAudioType(string url) => Path.GetExtension(url).ToLowerInvariant() switch
    {
        ".wav" => AudioType.WAV,
        ".ogg" => AudioType.OGGVORBIS,
        _ => AudioType.MPEG,
    };
}
