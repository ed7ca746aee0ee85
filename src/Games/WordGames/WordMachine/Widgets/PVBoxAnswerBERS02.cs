namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>A word on a card that is as wide as it needs.</summary>
public sealed class PVBoxAnswerBERS02 : Component
{
    const float Padding = 200;

    [Scene] Text word;
    [Scene] SceneObject card;

    public void SetData(string content)
    {
        word.Value = content;
        Owner.Width = word.PreferredWidth + Padding;
        card.SetActive(true);
    }

    public void HideCard() => card.SetActive(false);
}
