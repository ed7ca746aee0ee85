using Pivran.Game.Helper;

namespace Pivran.Game.HowMany;

/// <summary>The sign that names what is to be counted.</summary>
public sealed class BarQuestionController : Component
{
    [Scene] Text question;

    public Vector2 OriginPos { get; private set; }

    public AudioClip? AudioQuestion { get; private set; }

    public void SetQuestion(string text, AudioClip? clip)
    {
        question.Value = text;
        AudioQuestion = clip;
    }

    public void SlideTo(Vector2 position) => Owner.MoveTo(position, 0.5f).Eased(Ease.Linear);

    /// <summary>Says the word between two clips. Only the end of the game cuts it short.</summary>
    public async Task Ask(AudioClip opening, AudioClip ending)
    {
        foreach (var clip in (AudioClip?[])[opening, AudioQuestion, ending]) await PlayAudioHelper.PlayAudio(clip, DestroyToken);
    }

    protected override void OnWake() => OriginPos = Owner.Position;
}
