using Pivran.Game.Helper;

namespace Pivran.Tools.Widgets;

/// <summary>A row, a column and a grid that grow and shrink with the fruit in them.</summary>
public sealed class LayoutsWidgetScene : WidgetScene
{
    const int AtFirst = 5, Most = 6;

    [Scene] List<SceneObject> groups;
    [Scene] List<Sprite> fruits;
    [Scene] Image fruit;
    [Scene] AudioClip sound;

    int count;

    protected override void OnStart()
    {
        while (count < AtFirst) Grow();
    }

    void AddOne()
    {
        if (Allow(count < Most)) Grow();
    }

    void TakeOne()
    {
        if (!Allow(count > 1)) return;
        foreach (var group in groups) group.Children[^1].DestroyNow();
        count--;
    }

    bool Allow(bool possible)
    {
        if (possible) PlayAudioHelper.PlayAudio(sound);
        else ZurDoes("wrong");
        return possible;
    }

    void Grow()
    {
        foreach (var group in groups)
        {
            var added = fruit.Copy(group);
            added.Sprite = fruits[count % fruits.Count];
            added.Owner.Scale = Vector2.Zero;
            added.Owner.SetActive(true);
            added.Owner.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        }

        count++;
    }
}
