using Pivran.Game.Helper;

namespace Pivran.Tools.Widgets;

/// <summary>Fruit that stays in the basket when enough of it lies over it. A full basket is emptied again.</summary>
public sealed class DraggingWidgetScene : WidgetScene
{
    const float EnoughPercent = 50, SecondsToAdmire = 2;

    [Scene] List<DraggedFruit> fruits;
    [Scene] SceneObject basket;
    [Scene] Text share;
    [Scene] AudioClip right, missed;

    int gathered;

    protected override void OnStart()
    {
        foreach (var fruit in fruits)
        {
            fruit.Moved += moved => share.Value = $"{PercentInBasket(moved):0} %";
            fruit.Dropped += Judge;
        }
    }

    float PercentInBasket(DraggedFruit fruit) => OverlapAnalyzer.CalculateOverlapPercentage(fruit.Owner, basket);

    void Judge(DraggedFruit fruit)
    {
        var isIn = PercentInBasket(fruit) >= EnoughPercent;
        PlayAudioHelper.PlayAudio(isIn ? right : missed);
        if (isIn) Gather(fruit);
        else fruit.GoHome();
    }

    void Gather(DraggedFruit fruit)
    {
        fruit.Enabled = false;
        fruit.Owner.ScaleTo(0.6f, 0.25f);
        fruit.Owner.MoveTo(basket.ToWorld(new(-90 + 60 * gathered, 60)), 0.25f);
        Celebrate(basket);
        if (++gathered < fruits.Count) return;

        gathered = 0;
        Tweens.After(SecondsToAdmire, () => fruits.ForEach(each => each.GoHome())).For(this);
    }
}
