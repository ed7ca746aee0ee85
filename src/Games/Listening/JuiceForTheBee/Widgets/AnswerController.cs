using PivranBase.Observer;

namespace Pivran.Game.RidozAzo;

/// <summary>A slot: a fruit in a basket that carries a word. It wakes off the screen, and returns there.</summary>
public sealed class AnswerController : AnswerButton
{
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 30, SCALE_FRUIT = 0.5f;
    const int SHAKE_VIBRATO = 10;

    [Scene] Image fruit;
    [Scene] List<FruitBasketController> fruitBaskets;

    /// <summary>Named by the scene that includes the slot; a slot on its own stays where it is.</summary>
    [Scene] SceneObject? pointMoveIn;

    Vector2 originPosOutScene, originPositionFruit;

    /// <summary>The basket for this turn's kind of fruit.</summary>
    public FruitBasketController CurrentFruitBasket { get; private set; }

    /// <summary>It was chosen wrongly, and takes no more taps until it is filled again.</summary>
    public bool IsFade { get; private set; }

    public void ChooseFruitBasket(FruitType kind)
    {
        CurrentFruitBasket = fruitBaskets.Last(basket => basket.FruitType == kind);
        CurrentFruitBasket.Owner.SetActive(true);
    }

    public void SetFruit(Sprite picture)
    {
        fruit.Sprite = picture;
        fruit.SetNativeSize();
    }

    public void MoveIn(float seconds) => Owner.MoveTo((pointMoveIn ?? Owner).Position, seconds).Eased(Ease.InOutBack);

    public void MoveBack(float seconds) => Owner.MoveLocalTo(originPosOutScene, seconds).Eased(Ease.InBack);

    /// <summary>Throws the fruit in an arc, whose height is in world units. It is hidden when it arrives.</summary>
    public Tween MoveFruit(Vector2 end, float height, float seconds, Ease ease, Action? halfway = null)
    {
        var thing = fruit.Owner;
        var peak = (thing.Position + end) / 2 + Vector2.UnitY * height;
        return new Sequence()
            .Then(thing.MoveAlong([peak, end], seconds).Eased(ease))
            .With(thing.ScaleTo(SCALE_FRUIT, seconds).Eased(Ease.InCubic))
            .At(seconds / 2, halfway)
            .For(Owner)
            .OnComplete(() =>
            {
                thing.SetActive(false);
                thing.Scale = Vector2.One;
                thing.LocalPosition = originPositionFruit;
            });
    }

    public void Refuse()
    {
        IsFade = true;
        Owner.Shake(SHAKE_DURATION, new Vector2(SHAKE_STRENGTH, 0), SHAKE_VIBRATO, randomness: 0, fadeOut: false);
    }

    public void ResetDataAnswer()
    {
        IsCorrect = IsChosen = IsFade = false;
        fruit.Owner.SetActive(true);
        CurrentFruitBasket.FadeFruitBasket(1, seconds: 0.1f);
        CurrentFruitBasket.Owner.SetActive(false);
    }

    protected override void OnWake()
    {
        base.OnWake();
        originPosOutScene = Owner.LocalPosition;
        originPositionFruit = fruit.Owner.LocalPosition;
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Answer, this));
}
