namespace Pivran.Game.HowMany;

/// <summary>The sign that names what is to be counted.</summary>
public sealed class BarQuestionController : Component
{
    readonly SpokenPrompt prompt = new();

    [Scene] Text question;

    public Vector2 OriginPos { get; private set; }

    public AudioClip? AudioQuestion { get; private set; }

    public void SetQuestion(string text, AudioClip? clip)
    {
        question.Value = text;
        AudioQuestion = clip;
    }

    public void SlideTo(Vector2 position) => Owner.MoveTo(position, 0.5f).Eased(Ease.Linear);

    /// <summary>Says the word between two clips. A change of state does not cut it short.</summary>
    public Task Ask(AudioClip opening, AudioClip ending) => prompt.Say([opening, AudioQuestion, ending], DestroyToken);

    public void StopAsking() => prompt.Cut();

    protected override void OnWake() => OriginPos = Owner.Position;
}
