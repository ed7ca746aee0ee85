using Pivran.Game.Helper;

namespace Pivran.Game.HowMany;

/// <summary>The sign that names what is to be counted.</summary>
public sealed class BarQuestionController : Component
{
    readonly Interruptible asking = new();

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
    public Task Ask(AudioClip opening, AudioClip ending) =>
        asking.Run(cancel => PlayAudioHelper.Say([opening, AudioQuestion, ending], cancel), DestroyToken);

    /// <summary>Leaves out the clips that were still to come. A word that is just being said is heard to its end.</summary>
    public void StopAsking() => asking.Stop();

    protected override void OnWake() => OriginPos = Owner.Position;
}
