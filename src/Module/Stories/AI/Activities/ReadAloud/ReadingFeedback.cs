namespace Pivran.Manager.Story.AIStory;

/// <summary>What the child hears after having spoken.</summary>
[Scene]
public sealed class ReadingFeedback
{
    public List<AudioClip> CongratulationAudios { get; set; } = [];
    public AudioClip? EncourageAudio { get; set; }

    /// <summary>A chime before the praise.</summary>
    public AudioClip? CorrectAudio { get; set; }

    public async Task PlayFeedbackAsync(bool isCorrect, ActivityVisit visit)
    {
        if (isCorrect) await visit.Hear(CorrectAudio);
        var feeling = isCorrect ? ZurAnimationState.Right : ZurAnimationState.Wrong;
        await Task.WhenAll(visit.React(feeling), PlayFeedbackAudioAsync(isCorrect, visit));
        await visit.GoOn();
    }

    Task PlayFeedbackAudioAsync(bool isCorrect, ActivityVisit visit)
    {
        if (!isCorrect) return visit.Hear(EncourageAudio);
        return visit.Hear(CongratulationAudios is [] ? null : Chance.Pick(CongratulationAudios));
    }
}
