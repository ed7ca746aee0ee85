namespace Pivran.Manager.Story.Shared;

/// <summary>How the star answers the scores from <see cref="MinScore"/> upwards.</summary>
[Scene]
public sealed class ScoreFeedback
{
    public float MinScore { get; set; }

    /// <summary>Played once when the score arrives.</summary>
    public AnimationReference? FeedbackAnimation { get; set; }

    /// <summary>Looped afterwards.</summary>
    public AnimationReference? DoneStateAnimation { get; set; }

    public AudioClip? FeedbackSfx { get; set; }

    /// <summary>One of them, picked by chance, follows the effect.</summary>
    public List<AudioClip> MotivationAudios { get; set; } = [];
}
