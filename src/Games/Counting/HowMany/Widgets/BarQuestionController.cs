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

    /// <summary>Says the word between two clips. Only another voice or the end of the game cuts it short.</summary>
    public Task Ask(AudioClip opening, AudioClip ending) => PlayAudioHelper.Say([opening, AudioQuestion, ending], DestroyToken);

    protected override void OnWake() => OriginPos = Owner.Position;
}
