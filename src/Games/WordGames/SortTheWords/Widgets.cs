namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed class BESTW01Button : SkipHintButton
{
    [Scene] BESTW01UserInput userInput;

    public override void OnClick() => BESTW01HandleData.TriggerStateInput(userInput, Owner);
}

[Requires(typeof(CanvasGroup))]
public sealed class BESTW01LogoGame : Component
{
    public void Fade(float alpha, float seconds) =>
        Owner.Require<CanvasGroup>().FadeTo(alpha, seconds).Eased(Ease.Linear).OnComplete(() => Owner.SetActive(alpha > 0));
}
