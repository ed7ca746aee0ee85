namespace Pivran.Game.ShadowMatching;

/// <summary>The prompt over the stage.</summary>
public sealed class QuestionController : Component
{
    [Scene] Text textQuestion;

    public AudioClip? AudioQuestion { get; private set; }

    public void SetData(string text, AudioClip clip)
    {
        textQuestion.Value = text;
        textQuestion.Color = Color.FromBytes(193, 120, 235);
        AudioQuestion = clip;
    }
}
