namespace Pivran.Game.ZaradorIvovez;

/// <summary>Keeps the word of the turn.</summary>
public sealed class AudioQuestionController : Component
{
    public AudioClip? AudioQuestion { get; set; }
}
