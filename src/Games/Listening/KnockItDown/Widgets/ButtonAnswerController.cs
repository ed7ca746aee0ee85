using PivranBase.Observer;

namespace Pivran.Game.BuildingDemolition;

/// <summary>A window: boarded up, or with a word until it is broken.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    [Scene] Text answer;
    [Scene] SceneObject wood, broken, brokenGlass;

    /// <summary>From 1 at the bottom left to 9 at the top right.</summary>
    [Scene] public int SmashPosition { get; private set; }

    /// <summary>None behind boards.</summary>
    public Answer? Answer { get; private set; }

    public bool IsClicked { get; private set; }

    public Text Label => answer;

    public void SetAnswer(Answer? word)
    {
        Answer = word;
        answer.Value = word?.Word ?? "";
        wood.SetActive(word is null);
    }

    public void FadeAnswer(float alpha, float seconds) => answer.FadeTo(alpha, seconds).Eased(Ease.Linear);

    public void Crack()
    {
        IsClicked = IsChosen = true;
        answer.Owner.SetActive(false);
        broken.SetActive(true);
    }

    public void Shatter() => brokenGlass.SetActive(true);

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Status.Answer, this));
}
