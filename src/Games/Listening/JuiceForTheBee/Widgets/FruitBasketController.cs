namespace Pivran.Game.RidozAzo;

public sealed class FruitBasketController : Component
{
    [Scene] SkeletonGraphic fruitBasket;
    [Scene] AnimationReference click;

    [Scene] public FruitType FruitType { get; set; }

    [Scene] public Text Word { get; set; }

    public void PlayAnimClick() => fruitBasket.Act(click.Name);

    public void FadeFruitBasket(float alpha, float seconds)
    {
        fruitBasket.FadeTo(alpha, seconds).Eased(Ease.Linear);
        Word.FadeTo(alpha, seconds).Eased(Ease.Linear);
    }
}
