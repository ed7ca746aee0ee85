namespace Pivran.Manager.Story.AIStory;

/// <summary>What the child hears after having spoken.</summary>
[Scene]
public sealed class ReadingFeedback
{
    public List<AudioClip> CongratulationAudios { get; set; } = [];
    public AudioClip? EncourageAudio { get; set; }

    /// <summary>A chime before the praise.</summary>
    public AudioClip? CorrectAudio { get; set; }

    /// <param name="idle">The state in which Zur waits afterwards.</param>
    public async Task PlayFeedbackAsync(bool isCorrect, ZurAnimationState idle, ActivityVisit visit)
    {
        if (isCorrect) await visit.Hear(CorrectAudio);
        await Task.WhenAll(PlayFeedbackAnimationAsync(isCorrect, idle, visit), PlayFeedbackAudioAsync(isCorrect, visit));
        await visit.GoOn();
    }

    static Task PlayFeedbackAnimationAsync(bool isCorrect, ZurAnimationState idle, ActivityVisit visit) =>
        visit.Watch(isCorrect ? ZurAnimationState.Right : ZurAnimationState.Wrong, then: idle);

    Task PlayFeedbackAudioAsync(bool isCorrect, ActivityVisit visit)
    {
        if (!isCorrect) return visit.Hear(EncourageAudio);
        return visit.Hear(CongratulationAudios is [] ? null : Chance.Pick(CongratulationAudios));
    }
}
