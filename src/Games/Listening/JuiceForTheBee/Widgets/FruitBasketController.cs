namespace Pivran.Game.RidozAzo;

public sealed class FruitBasketController : Component
{
    [Scene] SkeletonGraphic fruitBasket;
    [Scene] AnimationReference click;
    [Scene] Text word;

    [Scene] public FruitType FruitType { get; set; }

    public void SetWord(string? text) => word.Value = text ?? "";

    public void PlayAnimClick() => fruitBasket.Act(click.Name);

    public void FadeFruitBasket(float alpha, float seconds)
    {
        fruitBasket.FadeTo(alpha, seconds).Eased(Ease.Linear);
        word.FadeTo(alpha, seconds).Eased(Ease.Linear);
    }
}
