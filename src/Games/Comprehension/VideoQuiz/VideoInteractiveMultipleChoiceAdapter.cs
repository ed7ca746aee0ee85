/*
 * Turns a launch request into the content of one video quiz. SetData keeps the launch data,
 * PrepareContentAsync checks the address and loads the content, and GetData pairs that content
 * with the scene's settings. The calls must come in that order, as GetData hands on whatever has
 * been loaded so far.
 */
using Pivran.Model.Game.Play;

namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>The sounds and times of both kinds of question. Each time, in seconds, follows on the one before.</summary>
[Scene]
public sealed record VideoInteractiveMultipleChoiceGameConfig(
    AudioClip? GuidingAudio, AudioClip? InlineZurPopSfx, AudioClip? InlineCorrectSfx, AudioClip? InlineWrongSfx,
    AudioClip? InlineCorrectEncouragementAudio,
    float TimeBeforeGuidingAudio = 10, float TimeBeforeGuidingHand = 10, float TimeBeforeAutoAnswer = 10);

public sealed record InitData(RemoteContentData Content, VideoInteractiveMultipleChoiceGameConfig Config)
{
    public bool ShouldPlayBackgroundMusic => Content is { PlayBackgroundMusic: true, BackgroundMusic: not null };
}

public sealed class VideoInteractiveMultipleChoiceAdapter : Adapter
{
    [Scene] VideoInteractiveMultipleChoiceGameConfig gameConfig;

    InteractiveVideoLaunchData? launchData;
    RemoteContentData? remoteContent;

    public override void SetData<T>(T data)
    {
        // Content from an earlier launch must not be served for the new one; until the next load
        // GetMaxTurn gives 0.
        remoteContent = null;
        launchData = data as InteractiveVideoLaunchData;
    }

    public async Task PrepareContentAsync(CancellationToken cancel)
    {
        var path = launchData?.ContentPath ?? "";
        // The prefix test is case-sensitive, so an address that starts with HTTP in capitals is
        // refused.
        if (!path.StartsWith("http", StringComparison.Ordinal) || !HttpCall.TryParseUrl(path, out _, out _))
            throw new InvalidOperationException($"{VideoQuiz.Tag} ContentPath không hợp lệ: '{path}'");
        remoteContent = await RemoteContentLoader.LoadAsync(path, cancel);
    }

    /// <summary>
    /// The turn number is not used: the whole content goes out at once, and the manager steps
    /// through the turns.
    /// </summary>
    public override T GetData<T>(int turn) => Serve<T>(() => new InitData(remoteContent!, gameConfig));

    public override int GetMaxTurn() => remoteContent?.Turns.Count ?? 0;
}
