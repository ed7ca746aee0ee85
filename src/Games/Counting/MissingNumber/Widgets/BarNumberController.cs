namespace Pivran.Game.NumberChallenge;

/// <summary>The load of one wagon: a number of the row, or the gap in its place.</summary>
public sealed class BarNumberController : Component
{
    [Scene] SceneObject block;
    [Scene] DropTarget imageHidden;

    [Scene] public Text Answer { get; set; }

    public DropTarget Gap => imageHidden;

    /// <summary>It is the gap of this turn.</summary>
    public bool IsHidden { get; set; }

    /// <summary>It has been the gap in this game.</summary>
    public bool IsUsed { get; set; }

    public string GetAnswer() => Answer.Value;

    public void SetAnswer(string text) => Answer.Value = text;

    /// <summary>Shows or hides the block that carries the number.</summary>
    public void SetActiveAnswer(bool isActive) => block.SetActive(isActive);

    public void SetActiveImageHidden(bool isActive) => imageHidden.Owner.SetActive(isActive);

    public void FadeNumber(float alpha) => Answer.FadeTo(alpha, 0.3f).Eased(Ease.Linear);
}
