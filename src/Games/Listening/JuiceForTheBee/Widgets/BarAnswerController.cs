namespace Pivran.Game.RidozAzo;

/// <summary>The sign that shows a new word.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class BarAnswerController : Component
{
    [Scene] Text answer;
    [Scene] SceneObject backCover;

    public AudioClip? AudioWord { get; private set; }

    public void InitData(string? text, AudioClip? clip)
    {
        answer.Value = text ?? "";
        AudioWord = clip;
    }

    public void Fade(float alpha, float seconds) => Owner.Require<CanvasGroup>().FadeTo(alpha, seconds).Eased(Ease.Linear);

    public void SetActiveBackCover(bool isActive) => backCover.SetActive(isActive);
}
